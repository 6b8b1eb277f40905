import { Pipe, PipeTransform } from '@angular/core';

import { escapeHtml } from 'corvane/core/utils/html.utils';

/** Marks the searched text. The result is markup, in which everything else is escaped. */
@Pipe({ name: 'highlight' })
export class HighlightSearch implements PipeTransform {
  transform(text: string | null | undefined, search: string | null | undefined): string {
    if (!text) return '';
    const match = search ? new RegExp(search.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'i').exec(text) : null;
    if (!match) return escapeHtml(text);

    const end = match.index + match[0].length;
    return `${escapeHtml(text.slice(0, match.index))}<mark>${escapeHtml(match[0])}</mark>${escapeHtml(text.slice(end))}`;
  }
}

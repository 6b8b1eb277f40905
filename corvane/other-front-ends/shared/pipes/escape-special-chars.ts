/*
 * Makes the shared `escapeHtml` function usable in templates, handing it the text as it comes,
 * null included.
 */
import { Pipe, PipeTransform } from '@angular/core';

import { escapeHtml } from 'corvane/core/utils/html.utils';

@Pipe({ name: 'escapeHtml' })
export class EscapeSpecialChars implements PipeTransform {
  transform(text: string | null | undefined): string {
    return escapeHtml(text);
  }
}

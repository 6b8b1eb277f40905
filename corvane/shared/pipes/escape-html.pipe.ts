import { Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';

import { cleanHtml } from './clean-html';

/** Markup of a server for `[innerHTML]`, with the inline styles that the framework's own cleaning would drop. */
@Pipe({ name: 'sanitizeHtml' })
export class EscapeHtmlPipe implements PipeTransform {
  constructor(private readonly _sanitizer: DomSanitizer) {}

  /** A name or another short text has no pictures. */
  transform(html: string | null | undefined, hasPictures = true): SafeHtml {
    // Most texts have no markup, and to read it costs a document.
    if (!html?.includes('<')) return html ?? '';
    return this._sanitizer.bypassSecurityTrustHtml(cleanHtml(html, hasPictures));
  }
}

import { Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';

import { cleanHtml } from './clean-html';

/** Prepares a server's markup for `[innerHTML]`. Unlike Angular's own sanitiser it keeps inline styles. */
@Pipe({ name: 'sanitizeHtml' })
export class EscapeHtmlPipe implements PipeTransform {
  constructor(private readonly _sanitizer: DomSanitizer) {}

  /** Use `hasPictures` false for names and other short texts. */
  transform(html: string | null | undefined, hasPictures = true): SafeHtml {
    // Most texts have no markup, and parsing is slow.
    if (!html?.includes('<')) return html ?? '';
    return this._sanitizer.bypassSecurityTrustHtml(cleanHtml(html, hasPictures));
  }
}

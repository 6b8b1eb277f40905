import { Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';

import { cleanHtml } from './clean-html';

/** Prepares a server's markup for `[innerHTML]`. Unlike Angular's own sanitiser it keeps inline styles. */
@Pipe({ name: 'sanitizeHtml' })
export class EscapeHtmlPipe implements PipeTransform {
  constructor(private readonly _sanitizer: DomSanitizer) {}

  /** Use `hasPictures` false for names and other short texts. */
  transform(html: string | number | null | undefined, hasPictures = true): SafeHtml {
    const text = String(html ?? '');
    if (!text) return '';
    // Most texts have no markup, and parsing is slow. Angular's own sanitiser would parse them, too.
    return this._sanitizer.bypassSecurityTrustHtml(text.includes('<') ? cleanHtml(text, hasPictures) : text);
  }
}

import { SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** A text of the bank or of a user that will be shown as markup: its own markup stays, and so do the line breaks of a plain text. */
export function toMarkup(text: string | null | undefined): string {
  const markup = text ?? '';
  return /<[a-z!/]/i.test(markup) ? markup : markup.replace(/\r?\n/g, '<br>');
}

/** For dialogs of the interface kit, which Angular doesn't sanitise. Cut a text before, never after. */
export function toSafeMarkup(sanitizer: DomSanitizer, text: string | null | undefined): string {
  return sanitizer.sanitize(SecurityContext.HTML, toMarkup(text)) ?? '';
}

import { SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

import { dropForeignClasses } from 'corvane/core/utils/html.utils';

/** A text of the bank or of a user that will be shown as markup: its own markup stays, and so do the line breaks of a plain text. */
export function toMarkup(text: string | null | undefined): string {
  const markup = text ?? '';
  if (!/<[a-z!/]/i.test(markup)) return markup.replace(/\r?\n/g, '<br>');
  // Most markup has no classes, and to read it costs a document.
  if (!/class/i.test(markup)) return markup;
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  body.querySelectorAll('[class]').forEach(dropForeignClasses);
  return body.innerHTML;
}

/** For dialogs of the interface kit, which Angular doesn't sanitise. Cut a text before, never after. */
export function toSafeMarkup(sanitizer: DomSanitizer, text: string | null | undefined): string {
  return sanitizer.sanitize(SecurityContext.HTML, toMarkup(text)) ?? '';
}

import { SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

import { dropForeignClasses } from 'corvane/core/utils/html.utils';

/** What shapes a message. It may repeat what others have typed: pictures and links have no place in it. */
const shapes = ['b', 'strong', 'i', 'em', 'u', 'small', 'br', 'p', 'div', 'span', 'ul', 'ol', 'li', 'h1', 'h2', 'h3'];
const anythingElse = new RegExp(`<(?!/?(${shapes.join('|')})\\s*/?>)`, 'i');

/** A text of the bank or of a user that will be shown as markup: its shape stays, and so do the line breaks of a plain text. */
export function toMarkup(text: string | null | undefined): string {
  const markup = text ?? '';
  if (!/<[a-z!/]/i.test(markup)) return markup.replace(/\r?\n/g, '<br>');
  // Most markup is as simple as that, and to read it costs a document.
  if (!anythingElse.test(markup)) return markup;
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  body.querySelectorAll('script, style, title').forEach((element) => element.remove());
  body.querySelectorAll(`:not(${shapes.join()})`).forEach((element) => element.replaceWith(...element.childNodes));
  body.querySelectorAll('[class]').forEach(dropForeignClasses);
  return body.innerHTML;
}

/** For dialogs of the interface kit, which Angular doesn't sanitise. Cut a text before, never after. */
export function toSafeMarkup(sanitizer: DomSanitizer, text: string | null | undefined): string {
  return sanitizer.sanitize(SecurityContext.HTML, toMarkup(text)) ?? '';
}

import { SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

import { dropForeignClasses } from 'corvane/core/utils/html.utils';

/** The tags that a message may contain. Pictures and links are removed, as the message may repeat what others have typed. */
const shapes = ['b', 'strong', 'i', 'em', 'u', 'small', 'br', 'p', 'div', 'span', 'ul', 'ol', 'li', 'h1', 'h2', 'h3'];
const anythingElse = new RegExp(`<(?!/?(${shapes.join('|')})\\s*/?>)`, 'i');

/** Prepares a text of the bank or of a user for being shown as markup: it keeps its formatting, and a plain text its line breaks. */
export function toMarkup(text: string | null | undefined): string {
  const markup = text ?? '';
  if (!/<[a-z!/]/i.test(markup)) return markup.replace(/\r?\n/g, '<br>');
  // Most texts have only simple tags, so they needn't be parsed.
  if (!anythingElse.test(markup)) return markup;
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  body.querySelectorAll('script, style, title').forEach((element) => element.remove());
  body.querySelectorAll(`:not(${shapes.join()})`).forEach((element) => element.replaceWith(...element.childNodes));
  body.querySelectorAll('[class]').forEach(dropForeignClasses);
  return body.innerHTML;
}

/** For dialogs of the interface kit, which Angular doesn't sanitise. Shorten a text before this call, not after it. */
export function toSafeMarkup(sanitizer: DomSanitizer, text: string | null | undefined): string {
  return sanitizer.sanitize(SecurityContext.HTML, toMarkup(text)) ?? '';
}

import { Masks } from 'corvane/core/utils/masks';

/** A field's text with the caret in it. */
export interface TextEdit {
  text: string;
  caret: number;
}

/**
 * Makes one line of a copied text, drops forbidden characters and what exceeds the length. The new characters give way, not the old ones behind the caret:
 * a paste into a full field must not push out its end.
 */
export function cleanEdit({ text, caret }: TextEdit, forbidden?: string | RegExp | null, maxLength?: number | null): TextEdit {
  const pattern = forbidden && new RegExp(forbidden, 'g' + (forbidden instanceof RegExp ? forbidden.flags.replace(/[gy]/g, '') : ''));
  const clean = (part: string) => {
    const line = part.replace(/\s*[\r\n]+\s*/g, ' ');
    return pattern ? line.replace(pattern, '') : line;
  };
  const tail = clean(text.slice(caret));
  const head = clean(text.slice(0, caret)).slice(0, maxLength ? Math.max(0, maxLength - tail.length) : undefined);
  return { text: (head + tail).slice(0, maxLength || undefined), caret: head.length };
}

/** The number of an account, a bank or a document: one word with digits. */
export const isCode = (text: string) => /^[a-z]*\d[a-z\d]*$/i.test(text);

/** Dates and times, whose parts people shorten and correct one by one. */
export const isClockOrCalendar = (mask = '') => /^99[.:]/.test(mask);

/**
 * A day, a month or an hour that was typed with one digit gets its zero: "9:" is 09:, whatever sign the keyboard has in place of
 * the colon, and so is 9 where only an hour can begin. A date that was copied from a program begins with its year.
 */
export function completeParts({ text, caret }: TextEdit, mask = ''): TextEdit {
  let head = text.slice(0, caret);
  if (mask === Masks.date) head = head.replace(/^\s*(\d{4})\D(\d\d?)\D(\d\d?)(?!\d).*/s, '$3.$2.$1');
  if (isClockOrCalendar(mask)) head = head.replace(/\b\d(?=\W)/g, '0$&');
  if (mask.startsWith('99:')) head = head.replace(/^[3-9]/, '0$&');
  return { text: head + text.slice(caret), caret: head.length };
}

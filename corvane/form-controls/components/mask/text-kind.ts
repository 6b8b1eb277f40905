import { ValidationErrors } from '@angular/forms';

import { Masks } from 'corvane/core/utils/masks';
import { isForeignPhone, isFreePhone } from 'corvane/core/utils/written-phone';
import { countPlaces, keepAccepted, MaskPosition } from './mask';

/** What a mask is for. People write a phone, a day or an account in ways that the pattern alone doesn't know. */
export interface TextKind {
  /** The text as the pattern takes it. The caret stands between `head` and `tail`. */
  read(head: string, tail?: string): string;
  /** Why the field doesn't take a pasted text. */
  refuse?(text: string): ValidationErrors | undefined;
  /** What is meant by a typed text that the pattern alone reads wrongly. `first` is the character with which the user has begun. */
  correct?(typed: string, first: string): string | undefined;
  /** Whether a text that is typed into the empty field is left as it is. The pattern would print another beginning for it. */
  leaves?(typed: string): boolean;
  /** Whether the field shows a stored text as it is, because the pattern has no place for it. */
  keeps?(text: string): boolean;
  /** A digit that is typed into the complete text replaces the next one. */
  overwrites?: boolean;
  /** With this the form's value begins, in place of what the pattern prints. */
  valueStart?: string;
}

export function findTextKind(mask: string, positions: MaskPosition[]): TextKind {
  if (/^99[.:]/.test(mask)) return createClockOrCalendar(mask);
  if (/^\+7|^[78](\D*9){10}\D*$/.test(mask)) return createRussianPhone(mask);
  return createCode(positions);
}

/** The parts of a day or a time may be shortened and corrected one by one. After a date often follows the time, which is cut. */
function createClockOrCalendar(mask: string): TextKind {
  return {
    overwrites: true,
    read(head, tail = '') {
      // A pasted date may also begin with its year.
      if (mask === Masks.date) head = head.replace(/^\s*(\d{4})\D(\d\d?)\D(\d\d?)(?!\d).*/s, '$3.$2.$1');
      // "9:" becomes "09:", with any sign instead of the colon. 3 to 9 get the zero at once, as no hour begins so.
      head = head.replace(/\b\d(?=\W)/g, '0$&');
      if (mask.startsWith('99:')) head = head.replace(/^[3-9]/, '0$&');
      return head + tail;
    },
  };
}

/** The pattern prints 7 or 8 before the ten digits; the form always gets 7. After a phone often follows its extension, which is cut. */
function createRussianPhone(mask: string): TextKind {
  const code = mask.replace(/^\+/, '')[0];
  const codeTwice = new RegExp(`^${code}[78](9\\d{9})$`);
  return {
    valueStart: '7',
    keeps: isFreePhone,
    // A foreign number isn't cut to the length of a Russian one, as it would be somebody else's.
    refuse: (text) => (isForeignPhone(text) ? { foreignPhone: { message: 'Можно указать только российский номер' } } : undefined),
    leaves: (typed) => typed === '+' || isForeignPhone(typed),
    // "+7 (849) 512-34-567": only the last digit tells that the user has begun with the 8 of "8 495 …".
    correct(typed, first) {
      const [, number] = /^78([3-9]\d{9})$/.exec(typed.replace(/\D/g, '')) ?? [];
      return first === '8' && number ? code + number : undefined;
    },
    read(head, tail = '') {
      const text = takeFirst(head + tail, 10);
      if (isForeignPhone(text)) return '';
      const digits = text.replace(/\D/g, '');
      // People write the number with 7 or with 8, and also type it after the one that the pattern has printed.
      const [, number] = codeTwice.exec(digits) ?? /^8(\d{10})/.exec(digits) ?? [];
      return number ? code + number : text.replace(/^\D*7/, code);
    },
  };
}

/** An account, an INN or a card: cut off, it could be somebody else's. */
function createCode(positions: MaskPosition[]): TextKind {
  const requiredLength = countPlaces(positions);
  const read = (head: string, tail = '') => takeFirst(head + tail, requiredLength);
  return {
    read,
    refuse: (text) => (keepAccepted(read(text), positions).length > requiredLength ? { maxlength: { requiredLength } } : undefined),
  };
}

/**
 * An INN is often copied together with the KPP: "7736050003/773601001". The slash inside "к/с" parts the numbers only if the first one fills
 * the field and is the account: "Счёт 407… к/с 301…", but not "к/с 401…, р/с 031…" or "л/с 408…, р/с 407…".
 */
function takeFirst(text: string, places: number): string {
  const isFull = new RegExp(String.raw`^\D*(?!30101|40102)(\d[\s.-]*){${places}}(?!\d)`).test(text);
  const isWhole = isFull && text.search(/р\.?\/с/i) < text.search(/\d/);
  const parted = isWhole ? text : text.replace(/\p{L}\.?\/\p{L}/gu, ' ');
  const pieces = parted.split('/').filter((piece) => /\d/.test(piece));
  return pieces.length > 1 && text.replace(/\D/g, '').length > places ? pieces[0] : text;
}

/*
 * Verifies the control digits of INN and OGRN numbers. A field's text is split into digits,
 * weighted sums are taken, and the remainders are compared with the digits at the end.
 * checkValidInn picks the INN rule by length, and the exported validators wrap these checks with
 * their own exceptions for empty, zero and foreign values.
 */
import { ValidatorFn } from '@angular/forms';

import { regexpStorage } from './validation.settings';
import { isBlank, textOf } from './validation.utils';

const keysInn10 = [2, 4, 10, 3, 5, 9, 4, 6, 8];
const keys1Inn12 = [7, 2, 4, 10, 3, 5, 9, 4, 6, 8];
const keys2Inn12 = [3, 7, 2, 4, 10, 3, 5, 9, 4, 6, 8];

const wrongInn = { innCheckSum: true };

/**
 * A character that isn't a digit becomes NaN, which spoils the sum and so never equals a control
 * digit.
 */
const toDigits = (text: string) => Array.from(text, (character) => parseInt(character, 10));
/**
 * For 7707083893 the sum is 267, and 267 % 11 = 3, the last digit. The final % 10 turns a
 * remainder of 10 into 0.
 */
const checkDigit = (digits: number[], weights: number[]) =>
  (weights.reduce((sum, weight, index) => sum + weight * digits[index], 0) % 11) % 10;

export function chekInn10(digits: number[]): boolean {
  return digits[9] === checkDigit(digits, keysInn10);
}

export function chekInn12(digits: number[]): boolean {
  // The second sum has eleven weights because it also covers the first control digit.
  return digits[10] === checkDigit(digits, keys1Inn12) && digits[11] === checkDigit(digits, keys2Inn12);
}

/** An empty text, "0" (no INN) and the five-character code of a foreign organisation are valid, too. */
export function checkValidInn(text: string): boolean {
  if (text.length === 12) return chekInn12(toDigits(text));
  if (text.length === 10) return chekInn10(toDigits(text));
  return text === '' || text === '0' || text.length === 5;
}

export const innValidator: ValidatorFn = ({ value }) => (checkValidInn(textOf(value)) ? null : wrongInn);

export const bankInnValidator: ValidatorFn = ({ value }) => {
  const text = textOf(value);
  return !text || (regexpStorage.inn10.test(text) && chekInn10(toDigits(text))) ? null : wrongInn;
};

export function innValidatorType1(ignoreCheckForForeingOrganization = false): ValidatorFn {
  return ({ value }) => {
    const text = textOf(value);
    // Ten zeros have a matching sum and five zeros an accepted length, so both must be refused
    // before checkValidInn.
    if (text === '0000000000' || text === '00000') return wrongInn;
    const isForeign = text.length === 10 && text.startsWith('9909');
    if (isForeign && !ignoreCheckForForeingOrganization) return wrongInn;
    return checkValidInn(text) ? null : wrongInn;
  };
}

export function inn12Validator(checkZero = false): ValidatorFn {
  return (control) => {
    const text = textOf(control?.value);
    if (!text || (checkZero && text === '0')) return null;
    return text.length >= 12 && text !== '000000000000' && chekInn12(toDigits(text)) ? null : wrongInn;
  };
}

/** An empty field fails, too, even when it is optional. */
export function ogrnValidator(): ValidatorFn {
  return ({ value }) => {
    const message = isBlank(value) && value !== '' ? 'ОГРН должен состоять из 13 или 15 цифр' : getOgrnError(textOf(value));
    return message ? { ogrn: { message } } : null;
  };
}

function getOgrnError(text: string): string | undefined {
  if (!text) return 'Поле ОГРН не заполнено';
  if (text.length !== 13 && text.length !== 15) return 'ОГРН должен состоять из 13 или 15 цифр';

  // A company's number is divided by 11, a sole proprietor's by 13.
  const number = Number(text.slice(0, -1));
  // The length minus 2 gives the divisor, 11 or 13: 102770013219 % 11 = 5, the last digit of
  // 1027700132195. Fourteen digits still fit a number exactly.
  const isRight = /^\d+$/.test(text) && (number % (text.length - 2)) % 10 === Number(text.slice(-1));
  return isRight ? undefined : 'Поле ОГРН некорректено';
}

/*
 * Builds Angular validators that judge a field by its text: length, characters, words or shape. A
 * factory takes limits and messages once; the function it returns gets the control at each run and
 * answers null or an error object. Two rules look beyond the field: one reads a sibling control,
 * the other calls back for the length of a prefill.
 */
import { ValidatorFn } from '@angular/forms';

import { isBlank, matches, textOf } from './validation.utils';

const wrongFormat = 'Неверный формат';

/** Also works as a required rule: an empty field fails, too. */
export function notOnlySpaces(): ValidatorFn {
  return ({ value }) => (textOf(value).trim() ? null : { notOnlySpaces: { message: 'Заполните поле' } });
}

export function minMaxLength(minLength?: number | null, maxLength?: number | null): ValidatorFn {
  return ({ value }) => checkLength(textOf(value).length, minLength, maxLength);
}

/** Adds the length of the text that the form puts before the user's own. */
export function minMaxLengthForPrefillControl(
  minLength: number | null | undefined,
  maxLength: number | null | undefined,
  getPrefillLength: () => number | null | undefined,
): ValidatorFn {
  // The callback is asked at each run, so the current prefill counts. With a prefill of 4 and a
  // maximum of 5, 'ab' makes 6 and fails.
  return ({ value }) => checkLength(textOf(value).length + (getPrefillLength() ?? 0), minLength, maxLength);
}

function checkLength(length: number, minLength?: number | null, maxLength?: number | null) {
  // A missing minimum counts as 0 and a missing maximum as no limit, while a maximum of 0 stays a
  // limit. An empty text fails once the minimum is 1.
  const fits = length >= (minLength ?? 0) && length <= (maxLength ?? Infinity);
  return fits ? null : { invalidMinMaxLength: { minLength, maxLength } };
}

export function minLengthWithMessage(
  minLength: number,
  messageOrFn: string | ((length: number, minLength: number) => string),
): ValidatorFn {
  return ({ value }) => {
    const { length } = textOf(value);
    if (!length || length >= minLength) return null;
    return { minLengthWithMessage: { message: typeof messageOrFn === 'string' ? messageOrFn : messageOrFn(length, minLength) } };
  };
}

/** The two controls together may hold `maxLength` characters. */
export function maxLengthInTwoControl(anotherControlName: string, message: string, maxLength: number): ValidatorFn {
  return (control) => {
    const own = textOf(control.value);
    // The array makes the name a single path step, even with a dot in it. A control outside a form
    // has no parent, so the rule passes there.
    const other = textOf(control.parent?.get([anotherControlName])?.value);
    return own && other && own.length + other.length > maxLength ? { error: { message } } : null;
  };
}

/**
 * The first call fixes the forbidden characters, the second makes the validator. The patterns
 * carry no g flag, because test would then remember its position between runs.
 */
const withoutCharacters =
  (characters: RegExp) =>
  (): ValidatorFn =>
  ({ value }) =>
    characters.test(textOf(value)) ? { text: { message: wrongFormat } } : null;

export const onlyRuWidthoutDigits = withoutCharacters(/[a-z0-9`!#$%&'*+/=?^_{|}~.,]/i);
/**
 * Rules out letters and the listed signs instead of asking for digits, so '12-3 (4)' passes. ё is
 * named because it lies outside а-я.
 */
export const onlyDigits = withoutCharacters(/[a-zа-яё`!#$%&'*+/=?^_{|}~.,]/i);
/**
 * Lets a slash through, unlike the next rule.
 */
export const flatDisallowSpecialChars = withoutCharacters(/[`!#$%&'*+=?^_{|}~.,]/);
export const disallowSpecialChars = withoutCharacters(/[`!#$%&'*+/=?^_{|}~.,]/);

/** For texts that go abroad. */
export function checkWithoutRu(message = 'Ввод кириллицы недопустим'): ValidatorFn {
  return ({ value }) => {
    const text = textOf(value);
    if (/[а-яё]/i.test(text)) return { text: { message } };
    // A letter outside the Latin script fails, so 'ü' passes and 'ї' doesn't. Emoji_Presentation
    // spares plain digits, which Unicode counts as Emoji.
    return /(?!\p{Script=Latin})\p{L}|\p{Emoji_Presentation}/u.test(text)
      ? { text: { message: 'Уберите символы, которых не бывает в платежах: смайлы, иероглифы' } }
      : null;
  };
}

/** Compares the text in lower case. The pattern decides whether an empty field passes. */
export function validRegExp(regexp: string, message: string, flags = '', valuePropertyName?: string): ValidatorFn {
  // RegExp throws on a repeated flag, so the Set turns 'gg' into 'g'.
  const pattern = new RegExp(regexp, [...new Set(`g${flags}`)].join(''));
  return ({ value }) => {
    const text = valuePropertyName && !isBlank(value) ? value[valuePropertyName] : value;
    return matches(String(text ?? '').toLowerCase(), pattern) ? null : { validRegExp: { message } };
  };
}

export function regexpSelectItem(regexp: RegExp | string): ValidatorFn {
  return ({ value }) => {
    // Text typed by hand counts as empty here and passes; a chosen item is judged.
    const text = typeof value === 'object' ? textOf(value) : '';
    return !text || matches(text, regexp) ? null : { pattern: true };
  };
}

export function validFirstCapitalLetter(): ValidatorFn {
  const message = 'Неверный формат. Значение ФИО должно содержать заглавную букву в начале. Пример: Иванов Иван Иванович';
  return ({ value }) => {
    const first = textOf(value).charAt(0);
    return first === first.toUpperCase() ? null : { error: { message } };
  };
}

export function validOnlyCapitalWithDigitsAndSigns(): ValidatorFn {
  const allowed = /^[А-ЯЁA-Z0-9!#$%&()*+,\-./:;<=>?@[\\\]^_№]{0,64}$/;
  return ({ value }) => (allowed.test(textOf(value)) ? null : { error: { message: 'Использованы недопустимые символы' } });
}

/** A full name of `fioLength` words. When fewer than three are asked for, more are allowed. */
export function checkFio(fioLength = 3): ValidatorFn {
  return ({ value }) => {
    // An absent value fails, whereas an empty or blank string passes below.
    if (value === null || value === undefined) return { error: { message: 'required' } };
    const text = textOf(value).trim();
    if (!text) return null;
    const words = text.split(' ');
    const isComplete = fioLength < 3 ? words.length >= fioLength : words.length === fioLength;
    // Two blanks in a row leave an empty word, which every(Boolean) refuses.
    return isComplete && words.every(Boolean) ? null : { error: { message: wrongFormat } };
  };
}

export function checkFioInternational(minFioLength = 2): ValidatorFn {
  return ({ value }) => {
    const text = textOf(value);
    // Without a trim, a blank at either end leaves an empty word and fails.
    const words = text.split(' ');
    return !text || (words.length >= minFioLength && words.every(Boolean)) ? null : { error: { message: wrongFormat } };
  };
}

export function checkDocNumber(): ValidatorFn {
  return ({ value }) => (/^0+$/.test(textOf(value)) ? { docNum: { message: 'Номер документа не может быть равен нулю' } } : null);
}

const url = /^(?:(?:https:\/\/)?(?:www\.)?)(?:[A-Za-z0-9А-Яа-я-]{2,}\.)+[A-Za-zА-Яа-я]{2,}(?:\/\S*)?$/;

export const urlValidator: ValidatorFn = ({ value }) => (url.test(textOf(value)) ? null : { invalidUrl: true });

export const KwIdpClientId: ValidatorFn = ({ value }) =>
  /^[\w.-]{0,50}$/.test(textOf(value)) ? null : { kwidpclient: { message: 'допустимо 0-50 латинских символов' } };

import { ValidatorFn } from '@angular/forms';

import { isFreePhone } from 'corvane/core/utils/written-phone';
import { passwordAllowedCharacters, passwordDefaultMinimumLength, passwordMaximumLength } from './validation.settings';
import { isBlank, textOf } from './validation.utils';

const digitsIn = (text: string) => text.replace(/\D/g, '');

/** Eleven digits. A Russian number without its country code gets the 7, which is also written into the field. */
export function validatePhone(onlyRussian?: boolean, initialCharacters?: number | string | null, kwMask?: string | null): ValidatorFn {
  const start = isBlank(initialCharacters) ? (onlyRussian ? '7' : '') : String(initialCharacters);
  const pattern = start ? new RegExp(`^${start}\\d{${Math.max(0, 11 - start.length)}}`) : /^\d{11}$/;
  const ending = isBlank(initialCharacters) ? ` и начинаться с ${start}` : ` и начинаться с "${start}"`;
  const message = `Телефон должен состоять из 11 цифр${start && ending}`;

  return (control) => {
    if (isBlank(control.value)) return null;
    const value = textOf(control.value);
    // No phone field takes such a text from its user. A stored one may stay where any phone is accepted.
    if (isBlank(initialCharacters) && isFreePhone(value)) return null;
    // The field may hold the number with or without the digits that its mask prints.
    const phone = value.length < 11 ? digitsIn(kwMask ?? '') + value : value;
    if (onlyRussian && isBlank(initialCharacters) && /^[0-689]\d{9}$/.test(phone)) {
      control.setValue(`7${phone}`);
      return null;
    }
    return phone.length >= 11 && pattern.test(phone.replace(/^\+/, '')) ? null : { phone: { message } };
  };
}

/** The parts of an address; with Cyrillic letters only where the caller allows them. */
function getEmailPattern(allowCyrillic = false, lastLabelMayBeShort = false): string {
  const letters = allowCyrillic ? 'a-zа-яё' : 'a-z';
  const local = `[${letters}0-9!#$%&'*+/=?^_{|}~\`-]+`;
  const first = `[${letters}0-9]`;
  const rest = `[${letters}0-9-]*${first}`;
  const label = `${first}(?:${rest})?`;
  const lastLabel = lastLabelMayBeShort ? label : first + rest;
  return `${local}(?:\\.${local})*@(?:${label}\\.)+${lastLabel}`;
}

export function denyEmailLogin(allowCyrillic?: boolean): ValidatorFn {
  const pattern = new RegExp(getEmailPattern(allowCyrillic, true), 'i');
  return ({ value }) => (pattern.test(textOf(value)) ? { denyEmailLogin: true } : null);
}

export function getEmailValidatorFunction(message = 'Проверьте правильность ввода Email', allowCyrillic?: boolean): ValidatorFn {
  const pattern = new RegExp(`^${getEmailPattern(allowCyrillic)}$`, 'i');
  return ({ value }) => (isBlank(value) || pattern.test(textOf(value)) ? null : { invalidEmailAddress: { message } });
}

export const emailValidator: ValidatorFn = getEmailValidatorFunction();

const mailbox = '[a-zA-Z0-9]([-_.]?[a-zA-Z0-9])*_?';
const latinDomain = '[a-zA-Z0-9]([-_.]?[a-zA-Z0-9])*[.][a-zA-Z]{2,63}';
const cyrillicDomain = '[а-яА-Я0-9]([-_.]?[а-яА-Я0-9])*[.][а-яА-Я]{2,63}';

export function getEmailValidatorForChangeEmail(message?: string, onlyLatinDomain?: boolean): ValidatorFn {
  const pattern = new RegExp(`^${mailbox}@${onlyLatinDomain ? latinDomain : `((${latinDomain})|(${cyrillicDomain}))`}$`);
  const wrongAddress = message ?? (onlyLatinDomain ? 'ChangeEmail.ValidateEmailMessage' : 'EmailValidator.IncorrectEmail');
  return ({ value }) => {
    const email = textOf(value);
    if (!email) return null;
    if (email.length < 6 || email.length > 255) return { invalidEmailAddress: { message: 'EmailValidator.IncorrectEmailLength' } };
    return pattern.test(email) ? null : { invalidEmailAddress: { message: wrongAddress } };
  };
}

const password = new RegExp(
  `^(?=.*[A-Za-z])(?=.*\\d)[${passwordAllowedCharacters}]{${passwordDefaultMinimumLength},${passwordMaximumLength}}$`,
);

export const passwordValidator: ValidatorFn = ({ value }) =>
  isBlank(value) || password.test(textOf(value)) ? null : { invalidPasswordDefault: true };

/** Refuses PINs that are easy to guess: three equal digits in a row, or four at the end that go up or down. */
export const pinCodeValidator: ValidatorFn = ({ value }) => {
  const digits = Array.from(textOf(value), Number);
  let equal = 1;
  let ascending = 1;
  let descending = 1;
  let isEasy = false;
  for (let index = 1; index < digits.length; index++) {
    const step = digits[index] - digits[index - 1];
    equal = step === 0 ? equal + 1 : 1;
    ascending = step === 1 ? ascending + 1 : 1;
    descending = step === -1 ? descending + 1 : 1;
    isEasy ||= equal === 3;
  }
  isEasy ||= ascending === 4 || descending === 4;
  return isEasy ? { invalidPinCode: { message: 'Введенный ПИН-код не соответствует требованиям безопасности' } } : null;
};

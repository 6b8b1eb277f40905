/*
 * Judges a UIP and a customs KBK as field rules, and lends its texts and the UIP sum to
 * UinUipValidator. In checkUip, checkCommonParams either settles the value or hands it on to the
 * checks of length, digits and sum, in that order.
 */
import { ValidationErrors, ValidatorFn } from '@angular/forms';

import { isBlank, textOf } from './validation.utils';

export const uinTexts = {
  onlyZeros: 'Все знаки УИН в поле "Код" не могут одновременно принимать значение"0".',
  uipLength: 'Длина УИП в поле "Код" должна быть 25 символов',
  uipDigits: 'Значение УИП в поле "Код" должно содержать цифры в разрядах 1 - 16',
};

const uipWeights = Array.from('3713737137371373', Number);

/** True for a value that is right already, errors for a wrong one, undefined when the caller has to check further. */
export function checkCommonParams(value: unknown, includeZero = true): true | ValidationErrors | undefined {
  const text = textOf(value);
  if (!text || (includeZero && text === '0')) return true;
  return /^00+$/.test(text) ? { uin: { message: uinTexts.onlyZeros } } : undefined;
}

export function checkUipHashSum(uip: string): boolean {
  // Needs 16 leading digits, since a letter makes the sum NaN and the answer false. '11' and
  // fourteen zeros give 3 + 7 = 10, which passes.
  return uipWeights.reduce((sum, weight, index) => sum + weight * parseInt(uip[index], 10), 0) % 10 === 0;
}

export function checkUip(): ValidatorFn {
  return ({ value }) => {
    const common = checkCommonParams(value, false);
    // An error object is truthy as well, hence the comparison with true.
    if (common) return common === true ? null : common;

    const message = getUipError(textOf(value));
    return message ? { uin: { message } } : null;
  };
}

function getUipError(uip: string): string | undefined {
  if (uip.length !== 25) return uinTexts.uipLength;
  if (!/^\d{16}/.test(uip)) return uinTexts.uipDigits;
  return checkUipHashSum(uip) ? undefined : 'Проверьте правильность значения УИП в поле "Код".';
}

export function kbkTamozhValue(): ValidatorFn {
  const message =
    'КБК (поле 104) таможенного платежа должен начинаться на 153 и должен содержать только цифры. Для иных КБК перейдите на форму бюджетного платежа.';
  // After 153 the pattern rules out Latin and Cyrillic letters; an empty field and "0" pass.
  return ({ value }) => (isBlank(value) || textOf(value) === '0' || /^153[^a-zа-яё]*$/i.test(textOf(value)) ? null : { kbk: { message } });
}

import { ValidationErrors } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';

import { htmlToPlaintext } from 'corvane/core/utils/html.utils';
import { moneyFormatValue } from 'corvane/mobile/money-format/money-format.pipe';

/** A text of the dictionary with its parameters. */
export interface ErrorText {
  text: string;
  params?: object;
}

/** The texts for errors that have none of their own. */
const texts: Record<string, string> = {
  required: 'required',
  minValue: 'minValue',
  maxValue: 'maxValue',
  pattern: 'Неправильный формат поля',
  minlength: 'Минимальное количество символов: {{requiredLength}}',
  maxlength: 'Максимальное количество символов: {{requiredLength}}',
  minNumber: 'Значение должно быть не меньше {{requiredLength}}',
  maxNumber: 'Значение должно быть не больше {{requiredLength}}',
  minValidator: 'Начальное значение больше конечного',
  maxValidator: 'Начальное значение больше конечного',
  innCheckSum: 'Проверьте ИНН: в одной из цифр ошибка',
  bikacc: 'Ошибка контрольной суммы расчётного счёта и БИКа',
  bikExist: 'БИК не найден',
  P2PcheckLuhn: 'Проверьте номер карты: в одной из цифр ошибка',
  accCorrCardAcc: 'Карта привязана к счёту списания',
  checkForTrue: 'Необходимо подтверждение',
  denyEmailLogin: 'Логин не может быть адресом Email',
  invalidPasswordDefault: 'Пароль должен содержать не меньше 8 символов, латинские буквы и цифры',
  invalidUrl: 'Проверьте адрес сайта',
  invalidDate: 'Неправильный формат даты',
  isIncorrectDateStringFormat: 'Неправильный формат даты',
  isNotBetweenMinAmdMax: 'Дата вне допустимого периода',
  workingDates: 'Выберите рабочий день',
};

/**
 * The messages for a control's errors. An unreadable text is reported alone, although it also counts as no value. An empty required field
 * is reported alone, too. The general message "wrong format" is left out when there is a more precise one.
 */
export function getErrorTexts(errors: ValidationErrors): ErrorText[] {
  if (errors['unreadable']) return [getErrorText('unreadable', errors)];
  if (errors['required']) return [{ text: texts['required'] }];

  const keys = Object.keys(errors).filter((key) => key !== 'message');
  const precise = keys.filter((key) => key !== 'pattern');
  const found = (precise.length ? precise : keys).map((key) => getErrorText(key, errors)).filter(({ text }) => text);
  return found.filter(({ text }, index) => found.findIndex((other) => other.text === text) === index);
}

/** A field's name as messages have it. A checkbox's label may hold markup. */
export function quoteLabel(label: string | null | undefined, translate: TranslateService): string {
  const name = htmlToPlaintext(translate.instant(label || ' ')).trim();
  return name && translate.instant('«{{name}}»', { name });
}

function getErrorText(key: string, errors: ValidationErrors): ErrorText {
  const error = errors[key];
  const own = typeof error === 'string' ? error : error?.message;
  if (typeof own === 'string') return { text: own };
  if (error === true && typeof errors['message'] === 'string') return { text: errors['message'] };
  if (key === 'invalidMinMaxLength') return { text: getLengthText(error), params: error };
  if (key.startsWith('optionsvalidator_')) return { text: 'Нет доступных значений' };
  return { text: texts[key] ?? texts['pattern'], params: typeof error === 'object' ? writeLimit(error) : undefined };
}

/** Formats the number as the field does. */
function writeLimit(error: { value?: unknown }): object {
  const { value } = error;
  return typeof value === 'number' ? { ...error, value: moneyFormatValue(value, Number.isInteger(value) ? 0 : 2) } : error;
}

function getLengthText({ minLength, maxLength }: { minLength?: number; maxLength?: number }): string {
  if (!minLength) return 'Максимальное количество символов: {{maxLength}}';
  return maxLength ? 'Количество символов: от {{minLength}} до {{maxLength}}' : 'Минимальное количество символов: {{minLength}}';
}

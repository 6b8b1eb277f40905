/*
 * Turns a field's value into a date and tests it against limits, giving Angular's null for a pass
 * and an error object for a failure. Most of the validators share one path: readDate unwraps and
 * parses the value, readLimit resolves the limits, and isWithin or isBefore compares whole days.
 * Limits passed as functions are resolved during the check, not when the validator is built. How
 * an empty value is judged differs from one validator to the next, and so does the error key, so
 * neither can be assumed when swapping them.
 */
import { ValidationErrors, ValidatorFn } from '@angular/forms';
import dayjs from 'dayjs';

import { parseDate, parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { regexpStorage } from './validation.settings';
import { isBlank, matches } from './validation.utils';

/** A function is called at each check, so a limit may depend on another field, or on the day. */
export type DateLimit = Date | null | undefined | (() => Date | null | undefined);

/**
 * One object serves every unreadable date, and checkBeforeDate also borrows its text as a default
 * message, so it must not be mutated.
 */
const wrongFormat = { fileFormat: { message: 'Неправильный формат даты' } };
const format = (date: Date) => dayjs(date).format('DD.MM.YYYY');
/**
 * Times are ignored: 10.05 at 09:00 is not before 10.05 at 18:00, which makes the limits built on
 * this inclusive.
 */
const isBefore = (date: Date, other: Date) => dayjs(date).isBefore(other, 'day');

/** The date of a picker's value, a date, or a text: "10.05.2026" is 10 May, and "10.05.20" no date yet. */
function readDate(value: unknown): Date | null {
  // A text or a plain date has no `jsdate`, so the value itself is used.
  const date = (value as { jsdate?: unknown } | null)?.jsdate ?? value;
  // Text that starts like a day must match the full pattern before it is parsed; other text, such
  // as "2026-05-10", goes on to parseDate.
  if (typeof date === 'string' && /^\d{1,2}\./.test(date)) return regexpStorage.date.test(date) ? parseDateHuman(date) : null;
  return typeof date === 'string' || date instanceof Date || dayjs.isDayjs(date) ? parseDate(date) : null;
}

/**
 * Null becomes undefined, which the optional parameters below read as "no limit".
 */
export const readLimit = (limit: DateLimit): Date | undefined => (typeof limit === 'function' ? limit() : limit) ?? undefined;

/**
 * An unreadable date fails even without limits. A missing limit leaves its side open.
 */
function isWithin(date: Date | null, min?: Date, max?: Date): boolean {
  return !!date && !(min && isBefore(date, min)) && !(max && isBefore(max, date));
}

/**
 * With only a minimum of 01.02.2026 the text is "дата не может быть ранее 01.02.2026"; the absent
 * part is filtered out before joining.
 */
function getPeriodMessage(min?: Date, max?: Date): string {
  const parts = [min && `не может быть ранее ${format(min)}`, max && `не может быть позднее ${format(max)}`];
  return `дата ${parts.filter(Boolean).join(' и ')}`;
}

/**
 * The limits and the message are fixed when this is called, so a caller with moving limits has to
 * call it again for each check.
 */
const checkPeriod =
  (min: Date | undefined, max: Date | undefined, message: string): ValidatorFn =>
  ({ value }) =>
    isBlank(value) || isWithin(readDate(value), min, max) ? null : { dateRange: { message } };

export function cheCashDate(minDate: Date): ValidatorFn {
  return checkPeriod(minDate, undefined, `Укажите дату начиная  с ${format(minDate)} `);
}

/** The last day is allowed only with the time 00:00, which is what a picker gives. */
export function checkDulDate(maxDate: Date): ValidatorFn {
  // Dropping the time makes a limit of 10.05 15:00 count as 10.05 00:00. The comparison below is
  // by instant, not by day, so 10.05 00:01 already fails.
  const limit = dayjs(maxDate).startOf('day');
  const message = `Дата указана неверно. Укажите дату до ${format(maxDate)}`;
  return ({ value }) => {
    if (isBlank(value)) return null;
    const date = readDate(value);
    return date && !limit.isBefore(date) ? null : { dateRange: { message } };
  };
}

export function checkDocDate(minDate: Date | (() => Date), maxDate?: DateLimit): ValidatorFn {
  return (control) => {
    // Both limits are resolved once per check, so the period named in the message is the one that
    // was tested.
    const [min, max] = [typeof minDate === 'function' ? minDate() : minDate, readLimit(maxDate)];
    const end = max ? `по ${format(max)} ` : '';
    return checkPeriod(min, max, `Дата документа не принадлежит периоду с ${format(min)} ${end}`)(control);
  };
}

/** Reports a complete date that the calendar doesn't have, such as 31.02.2026. */
export function checkDate(): ValidatorFn {
  return ({ value }) => {
    // Unfinished text and values that aren't text pass here; only a text of the complete form is
    // looked up in the calendar.
    const isDate = typeof value === 'string' && regexpStorage.date.test(value);
    return isDate && !parseDateHuman(value) ? { date: { message: 'Несуществующая дата' } } : null;
  };
}

export const checkFutureDate: ValidatorFn = ({ value }) => {
  if (isBlank(value)) return null;
  const date = readDate(value);
  if (!date) return wrongFormat;
  // Today's date passes, because the comparison is by day.
  return isBefore(new Date(), date) ? { error: { message: 'Будущую дату вводить нельзя' } } : null;
};

export function checkYoungEmployeeAge(): ValidatorFn {
  return (control) => {
    if (isBlank(control.value)) return null;
    const birth = readDate(control.value);
    if (!birth) return wrongFormat;
    // On 10.05.2026 the boundary is 10.05.2012: someone born that day passes, someone born on
    // 11.05.2012 is too young.
    const isYoung = isBefore(dayjs().subtract(14, 'year').toDate(), birth);
    return isYoung ? { error: { message: 'Открытие карты возможно только лицам достигшим 14 летнего возраста' } } : null;
  };
}

export function checkIsDateStringFormatCorrect(formats: RegExp | RegExp[] = regexpStorage.defailtDateStringFormat): ValidatorFn {
  const patterns = [formats].flat();
  return ({ value }) => {
    // One matching pattern is enough. Empty values and values that aren't text fail.
    const isRight = typeof value === 'string' && !!value && patterns.some((pattern) => matches(value, pattern));
    return isRight ? null : { isIncorrectDateStringFormat: true };
  };
}

export function checkIsDateBetweenMinAndMax(
  minDate?: DateLimit,
  maxDate?: DateLimit,
  _format?: string | null,
  ignoreEmpty = false,
  errorMessage?: string,
): ValidatorFn {
  return ({ value }) => {
    const given = value?.jsdate ?? value;
    if (isBlank(given)) return ignoreEmpty ? null : getError(errorMessage);
    // `_format` applies to text only and is matched strictly; a date object takes the usual path.
    const date = _format && typeof given === 'string' ? parseDate(dayjs(given, _format, true)) : readDate(given);
    return isWithin(date, readLimit(minDate), readLimit(maxDate)) ? null : getError(errorMessage);
  };
}

function getError(message?: string): ValidationErrors {
  return { isNotBetweenMinAmdMax: message ? { message } : true };
}

export function checkIsDateBetweenMinAndMaxWithMessage(minDate?: DateLimit, maxDate?: DateLimit): ValidatorFn {
  return ({ value }) => {
    const [min, max] = [readLimit(minDate), readLimit(maxDate)];
    return isBlank(value) || isWithin(readDate(value), min, max) ? null : { error: { message: getPeriodMessage(min, max) } };
  };
}

/** The date must be earlier than the other control's date. */
export function checkIsDateNotEqualAnotherDate(compareControl: { CurrentValue: unknown }, message: string): ValidatorFn {
  return ({ value }) => {
    const date = readDate(value);
    const other = readDate(compareControl.CurrentValue);
    // Equal days fail. If either date is missing or unreadable there is nothing to compare, so the
    // check passes.
    return !date || !other || isBefore(date, other) ? null : { error: { message } };
  };
}

/** For a period typed as text: "01.02.2026 - 28.02.2026". */
export function checkIsStringDateRangeBetweenMinAndMax(minDate?: DateLimit, maxDate?: DateLimit): ValidatorFn {
  const fail = (message?: string) => ({ isNotBetweenMinAmdMax: true, ...(message && { message }) });
  return ({ value }) => {
    // The pattern is copied with the `g` flag to collect each date in the text; null is read as an
    // empty text.
    const texts = String(value ?? '').match(new RegExp(regexpStorage.dateFree, 'g')) ?? [];
    if (texts.length !== 2) return fail();
    const dates = texts.map(parseDateHuman);
    if (!dates.every(Boolean)) return fail('Укажите период в корректном формате: дд.мм.гггг - дд.мм.гггг.');
    const [min, max] = [readLimit(minDate), readLimit(maxDate)];
    return dates.every((date) => isWithin(date, min, max)) ? null : fail(getPeriodMessage(min, max));
  };
}

/** The date must be later than today and not earlier than `date`. */
export function checkBeforeDate(date?: Date | null, message = ''): ValidatorFn {
  return ({ value }) => {
    if (isBlank(value)) return null;
    const given = readDate(value);
    if (!given) return wrongFormat;
    // Today is refused: on 10.05.2026 the earliest date that passes is 11.05.2026.
    if (!isBefore(new Date(), given)) return { error: { message: 'Значение меньше или равно текущей даты' } };
    return date && isBefore(given, date) ? { error: { message: message || wrongFormat.fileFormat.message } } : null;
  };
}

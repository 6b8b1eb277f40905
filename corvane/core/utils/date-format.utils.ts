import dayjs from 'dayjs';

import { getBankToday } from './calendar.utils';
import { DateAlias, DateAliasTest, getDateLanguage, MonthNames, MonthNamesTest } from './date-names';
import { DateInput, parseDate } from './date-parse.utils';

/** "YYYY-MM-DD", the day as the server takes it. */
export function formatDateOnlyString(value: DateInput, convertToUTC = true, keepLocalTime = false): string {
  if (convertToUTC && keepLocalTime) return toUtcDay(value);
  const date = parseDate(value, convertToUTC);
  return date ? `${String(date.getFullYear()).padStart(4, '0')}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}` : '';
}

/** The bank's day today as "YYYY-MM-DD". */
export function getNowDateOnlyString(): string {
  return formatDateOnlyString(getBankToday());
}

/** "DD.MM.YYYY", the day as users read it; without the year when `showCurrentYear` is off. */
export function formatDateTostring(value: DateInput, showCurrentYear = true, isFillYear = false, clearTimezone = false): string {
  const date = parseDate(value, false, false, false, clearTimezone);
  if (!date) return '';

  const day = `${twoDigits(date.getDate())}.${twoDigits(date.getMonth() + 1)}`;
  const year = String(date.getFullYear()).padStart(isFillYear ? 4 : 1, '0');
  return showCurrentYear ? `${day}.${year}` : day;
}

/** "MM.YY" of a date or of a text like "05.2024". */
export function formatMonthAndYearToShortString(value: Date | string | null | undefined): string {
  if (!value) return '';
  if (typeof value !== 'string') return parseDate(value) ? dayjs(value).format('MM.YY') : '';

  const [month, year] = value.split('.');
  return value.length > 5 && year ? `${month}.${year.slice(2)}` : value;
}

/** "вчера, 5 Марта" or "5 Марта 2020", in the language of the interface. */
export function formatDateString(
  value: DateInput,
  withAlias = true,
  showCurrentYear = false,
  convertToUTC = true,
  keepLocalTime = false,
): string {
  const date = parseDate(convertToUTC && keepLocalTime && value ? toUtcText(value) : value, convertToUTC, keepLocalTime);
  if (!date) return '';

  const language = getDateLanguage();
  const isCurrentYear = date.getFullYear() === new Date().getFullYear();
  const alias = withAlias && isCurrentYear && DateAliasTest.find(({ condition }) => condition(date));
  const day = `${date.getDate()} ${MonthNamesTest[date.getMonth()][language]}`;
  const year = !isCurrentYear || showCurrentYear ? ` ${dayjs(date).format('YYYY')}` : '';
  return (alias ? `${alias.title[language]}, ` : '') + day + year;
}

/** "Сегодня", or "DD.MM.YYYY" of any other day. */
export function formatDateStringOperation(date: Date | null | undefined, withAlias = true): string {
  if (!date) return '';
  const [today] = DateAlias;
  return withAlias && today.condition(date) ? today.title : formatDateTostring(date, true, true);
}

/** The time for a message of today, otherwise the day. */
export function formatDateTimeString(value: Date | null | undefined): string {
  const date = parseDate(value);
  if (!date) return '';
  const [today, ...others] = DateAlias;
  if (today.condition(date)) return `${date.getHours()}:${date.getMinutes()}`;

  const alias = others.find(({ condition }) => condition(date));
  if (alias) return alias.title;
  const year = date.getFullYear() === new Date().getFullYear() ? '' : ` ${date.getFullYear()}`;
  return `${date.getDate()} ${MonthNames[date.getMonth()]}${year}`;
}

/** "HH:mm", or "HH:mm:ss" with seconds; nothing for no date. */
export function dateToTimeString(date: Date | null | undefined, second = false): string | undefined {
  return parseDate(date) ? dayjs(date).format(second ? 'HH:mm:ss' : 'HH:mm') : undefined;
}

/** "YYYYMMDD" of the local day, or with `ignoreOffset` of the day in UTC. */
export function formatDateWithoutSpaces(value: DateInput, ignoreOffset = false): string {
  const date = parseDate(value);
  if (!date) return '';
  const [year, month, day] = ignoreOffset
    ? [date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()]
    : [date.getFullYear(), date.getMonth(), date.getDate()];
  return `${year}${twoDigits(month + 1)}${twoDigits(day)}`;
}

/** "05.03.2024 09:05", as printed forms show it. */
export function printFormatDateString(value: DateInput): string {
  const date = parseDate(value);
  return date ? dayjs(date).format('DD.MM.YYYY HH:mm') : '';
}

/** "5 марта", as it stands inside a sentence. */
export function printFormatDayAndMonthString(value: DateInput): string {
  const date = parseDate(value);
  if (!date) return '';
  const { en, ru } = MonthNamesTest[date.getMonth()];
  return `${date.getDate()} ${getDateLanguage() === 'en' ? en : ru.toLowerCase()}`;
}

function toUtcText(value: DateInput): string {
  const date = parseDate(value, true);
  return date ? date.toISOString() : '';
}

function toUtcDay(value: DateInput): string {
  return toUtcText(value).slice(0, 10);
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}

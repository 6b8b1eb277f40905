import dayjs, { Dayjs } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat.js';
import utc from 'dayjs/plugin/utc.js';

dayjs.extend(customParseFormat);
dayjs.extend(utc);

/** What the date functions read: a date, a value of the date library, or the server's text. */
export type DateInput = Date | Dayjs | string | null | undefined;

/** A server's date text as a date; null for no text or one that is no date. A date comes back as it is. */
export function parseDate(text: DateInput, isUtc = false, keepLocalTime = false, isOnlyDays = false, clearTimezone = false): Date | null {
  if (!text) return null;
  if (typeof text !== 'string') return validOrNull(text instanceof Date ? text : text.toDate());

  const value = clearTimezone ? text.replace(/\+\d\d:\d\d/, '') : text;
  if (!isUtc) return validOrNull(isBeforeItsDay(value) ? readWallClock(value) : new Date(value));

  const date = keepLocalTime || isBeforeItsDay(value) ? readWallClock(value) : dayjs.utc(value).toDate();
  if (isOnlyDays) date.setHours(0, 0, 0);
  return validOrNull(date);
}

/** A date as the bank writes it: "05.03.2026", also with a time, or ISO. */
export function readBankDate(text: DateInput): Date | null {
  const isHuman = typeof text === 'string' && /^\d{1,2}\.\d{1,2}\.\d{4}/.test(text);
  return isHuman ? (parseDateWithTime(text) ?? parseDateWithTime(`${text}:00`) ?? parseDateHuman(text)) : parseDate(text);
}

/** The bank's own form comes first, as each try takes time in a long list. */
const dayFormats = ['YYYY-MM-DD', 'DD.MM.YYYY', 'DD/MM/YYYY', 'DD-MM-YYYY', 'YYYY/MM/DD', 'YYYY.MM.DD'];
const isoDateTime = /^(\d{4}-\d\d-\d\d)T\d\d:\d\d(:\d\d([.,]\d+)?)?(Z|[+-]\d\d(:?\d\d)?)?$/;

/** The start of the day that a text names in one of the accepted forms, or null. */
export function convertToDateTime(text: string | null | undefined): Dayjs | null {
  if (!text) return null;
  const [, day = text] = isoDateTime.exec(text) ?? [];
  const format = dayFormats.find((form) => dayjs(day, form, true).isValid());
  if (!format) return null;

  const date = day === text ? dayjs(day, format, true) : dayjs(new Date(text.replace(',', '.')));
  return date.isValid() ? date.startOf('day') : null;
}

/** The local midnight of a "dd.mm.yyyy" text; null for a day that does not exist. */
export function parseDateHuman(text: string | null | undefined): Date | null {
  const [day, month, year] = (text ?? '').split('.').map((part) => parseInt(part, 10));
  return createDate(year, month, day);
}

/** The local date-time of a text like "29.06.2017 12:12:12". */
export function parseDateWithTime(text: string | null | undefined): Date | null {
  const parts = /^(\d{1,2})\.(\d{1,2})\.(\d{4}) (\d{1,2}):(\d{1,2}):(\d{1,2})$/.exec(text ?? '');
  if (!parts) return null;
  const [day, month, year, hours, minutes, seconds] = parts.slice(1).map(Number);
  return createDate(year, month, day, hours, minutes, seconds);
}

/** The local midnight of a "YYYY-MM-DD" text. */
export function parseDateOnlyString(text: string | null | undefined): Date | null {
  const parts = /^(\d{4})-(\d\d)-(\d\d)/.exec(text ?? '');
  return parts && createDate(Number(parts[1]), Number(parts[2]), Number(parts[3]));
}

/** A local date and time, or null when no such day or time exists. */
function createDate(year: number, month: number, day: number, hours = 0, minutes = 0, seconds = 0): Date | null {
  const date = new Date(2000, 0, 1, hours, minutes, seconds);
  date.setFullYear(year, month - 1, day); // the constructor would take year 5 for 1905
  const isReal = date.getMonth() === month - 1 && date.getDate() === day && hours < 24 && minutes < 60 && seconds < 60;
  return isReal ? date : null;
}

/** Takes the time that a text shows in UTC as a local time. */
function readWallClock(text: string): Date {
  const moment = dayjs.utc(text);
  return moment.isValid() ? dayjs(moment.format('YYYY-MM-DDTHH:mm:ss.SSS')).toDate() : new Date(NaN);
}

/** A text with only a day means midnight UTC, which is still the day before west of Greenwich: there the named day is used. */
function isBeforeItsDay(text: string): boolean {
  return /^\d{4}-\d\d-\d\d$/.test(text) && new Date(text).getTimezoneOffset() > 0;
}

function validOrNull(date: Date): Date | null {
  return Number.isNaN(date.getTime()) ? null : date;
}

import dayjs, { Dayjs } from 'dayjs';

import { DateInput, parseDate } from './date-parse.utils';

/** The weeks begun since the first Sunday of the date's year; 0 before it. */
export function getWeekNumber(date: Date): number {
  const newYear = dayjs(date).startOf('year');
  const firstSunday = newYear.add((7 - newYear.day()) % 7, 'day');
  return Math.max(0, Math.ceil(dayjs(date).diff(firstSunday, 'week', true)));
}

/** Whether the bank is closed that day: at weekends and on listed days, except for weekends that are listed as working days. */
export function isNotWorkingDay(date: Dayjs, workingDates?: string[] | null, nonWorkingDates?: string[] | null): boolean {
  const day = date.format('YYYY-MM-DD');
  const isWeekend = date.day() === 0 || date.day() === 6;
  return !!nonWorkingDates?.includes(day) || (isWeekend && !workingDates?.includes(day));
}

/** Compares calendar days. A missing bound doesn't limit. */
export function isDateBetweenMinAndMax(date: DateInput, min?: DateInput, max?: DateInput): boolean {
  return (!min || !dayjs(date).isBefore(min, 'day')) && (!max || !dayjs(date).isAfter(max, 'day'));
}

export function isSameOrBefore(date: DateInput, limit: DateInput): boolean {
  return time(date) <= time(limit);
}

export function isSameOrAfter(date: DateInput, limit: DateInput): boolean {
  return time(date) >= time(limit);
}

/** The calendar days from `b` to `a`, more than 0 when `a` is later. */
export function dayDiff(a: DateInput, b: DateInput): number {
  return dayjs(a).startOf('day').diff(dayjs(b).startOf('day'), 'day');
}

/** Made once, and only when somebody asks: it takes a slow phone 80 ms. */
let bankClock: Intl.DateTimeFormat | undefined;

/** The time in Moscow, as the bank's clocks show it, as a local time. */
export function getBankNow(now = new Date()): Date {
  if (Number.isNaN(now.getTime())) return now;
  bankClock ??= new Intl.DateTimeFormat('sv-SE', { timeZone: 'Europe/Moscow', dateStyle: 'short', timeStyle: 'medium' });
  return dayjs(bankClock.format(now)).toDate();
}

/**
 * The current date in the bank, that is in Moscow, as the local midnight of that day. The bank counts terms from it, wherever the phone is.
 */
export function getBankToday(now = new Date()): Date {
  return dayjs(getBankNow(now)).startOf('day').toDate();
}

/** A new date `months` later, or earlier when it is negative. One month after 31 January is the end of February. */
export function addMonth(date: Date, months: number): Date {
  return dayjs(date).add(months, 'month').toDate();
}

/** NaN for a missing date, so that every comparison with it is false. */
function time(date: DateInput): number {
  return parseDate(date)?.getTime() ?? NaN;
}

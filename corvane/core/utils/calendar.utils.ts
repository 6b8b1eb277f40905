import dayjs, { Dayjs } from 'dayjs';

import { DateInput, parseDate } from './date-parse.utils';

/** The weeks begun since the first Sunday of the date's year; 0 before it. */
export function getWeekNumber(date: Date): number {
  const newYear = dayjs(date).startOf('year');
  const firstSunday = newYear.add((7 - newYear.day()) % 7, 'day');
  return Math.max(0, Math.ceil(dayjs(date).diff(firstSunday, 'week', true)));
}

/** Whether the bank rests that day: at weekends and on listed days, except for weekends listed as working. */
export function isNotWorkingDay(date: Dayjs, workingDates?: string[] | null, nonWorkingDates?: string[] | null): boolean {
  const day = date.format('YYYY-MM-DD');
  const isWeekend = date.day() === 0 || date.day() === 6;
  return !!nonWorkingDates?.includes(day) || (isWeekend && !workingDates?.includes(day));
}

/** Compares calendar days; an absent bound does not limit. */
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

/** What the bank's clocks show, those of Moscow, as a local time. */
export function getBankNow(now = new Date()): Date {
  return dayjs(now.toLocaleString('sv-SE', { timeZone: 'Europe/Moscow' })).toDate();
}

/**
 * The day that it is in the bank, in Moscow, as the local midnight of that day. The bank counts terms from it, wherever the
 * phone is.
 */
export function getBankToday(now = new Date()): Date {
  return dayjs(getBankNow(now)).startOf('day').toDate();
}

/** A new date some months later, or earlier for less than 0; 31 January and one month is the end of February. */
export function addMonth(date: Date, months: number): Date {
  return dayjs(date).add(months, 'month').toDate();
}

/** No date is neither before nor after anything. */
function time(date: DateInput): number {
  return parseDate(date)?.getTime() ?? NaN;
}

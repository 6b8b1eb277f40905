import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { toPickerDate } from './calendar-view';
import { DatePickerOptions } from './date-picker.options';
import { emptyDate, PickerDate } from './picker-date';
import { UtilService } from './util.service';

/** How many years ahead a year of two digits can lie. */
const farthestYear = 20;

/**
 * Reads a day in the field's own format or in the server's, also when the day can't be chosen. "2026-05-10" is that day in every time zone.
 */
export function parseDay(text: string, { dateFormat, minYear, maxYear, monthLabels }: DatePickerOptions, rules: UtilService): PickerDate {
  const read = (format: string) => rules.isDateValid(text, format, minYear, maxYear, null, null, false, null, null, null, monthLabels);
  const date = read(dateFormat);
  return rules.isInitializedDate(date) ? date : read('YYYY-MM-DD');
}

/** Reads any value that a form may hold: nothing, a date, the calendar's own record or a text. */
export function readDay(value: FormValue, options: DatePickerOptions, rules: UtilService): PickerDate {
  if (!value) return emptyDate;
  if (typeof value !== 'string') return 'date' in value ? value.date : 'year' in value ? value : fromDate(value);
  const date = parseDay(value, options, rules);
  return rules.isInitializedDate(date) ? date : fromDate(new Date(value));
}

/**
 * Completes a year of two digits: "05.01.27" is 2027, but a year too far ahead is in the last century. 19 and 20 stay, as the user may
 * still be typing the year.
 */
export function withCentury(text: string, dateFormat: string): string {
  const [, head, year] = (dateFormat.endsWith('YYYY') && text.length === dateFormat.length - 2 && /^(.*\D)(\d\d)$/.exec(text)) || [];
  if (!year || year === '19' || year === '20') return text;
  const isAhead = Number(year) + 2000 > new Date().getFullYear() + farthestYear;
  return `${head}${isAhead ? 19 : 20}${year}`;
}

function fromDate(date: Date): PickerDate {
  return Number.isNaN(date.getTime()) ? emptyDate : toPickerDate(date);
}

import { FormValue } from 'corvane/form-controls/view-models/form-value';
import { toPickerDate } from './calendar-view';
import { DatePickerOptions } from './date-picker.options';
import { emptyDate, PickerDate } from './picker-date';
import { UtilService } from './util.service';

/**
 * The day that a text names, whether it can be chosen or not: as the field writes dates, else as the server does.
 * "2026-05-10" is the day itself, whatever the time zone.
 */
export function parseDay(text: string, { dateFormat, minYear, maxYear, monthLabels }: DatePickerOptions, rules: UtilService): PickerDate {
  const read = (format: string) => rules.isDateValid(text, format, minYear, maxYear, null, null, false, null, null, null, monthLabels);
  const date = read(dateFormat);
  return rules.isInitializedDate(date) ? date : read('YYYY-MM-DD');
}

/** The day of whatever a form may hold: nothing, a date, the calendar's own record or a text. */
export function readDay(value: FormValue, options: DatePickerOptions, rules: UtilService): PickerDate {
  if (!value) return emptyDate;
  if (typeof value !== 'string') return 'date' in value ? value.date : 'year' in value ? value : fromDate(value);
  const date = parseDay(value, options, rules);
  return rules.isInitializedDate(date) ? date : fromDate(new Date(value));
}

function fromDate(date: Date): PickerDate {
  return Number.isNaN(date.getTime()) ? emptyDate : toPickerDate(date);
}

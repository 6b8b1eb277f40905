import dayjs from 'dayjs';

import { CalendarDay, ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

/** What the calendar reads beside the options of the form. */
export interface CalendarOptions extends FormControlOptions {
  /** The last day before the allowed ones. */
  disableUntil?: CalendarDay;
  /** The first day after the allowed ones. */
  disableSince?: CalendarDay;
}

/** A day. The calendar writes a record with the date in `jsdate`; the form gets the date itself. */
export class DateFormControlViewModel extends FormControlViewModel {
  /** The option object of the calendar. */
  options!: CalendarOptions;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.Date, defaultValue, options);
    this.options ??= {};
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    const { minDate, maxDate } = this.ControlOptions;
    this.options = {
      ...this.ControlOptions,
      ...(minDate && { disableUntil: toCalendarDay(dayjs(minDate).subtract(1, 'day')) }),
      ...(maxDate && { disableSince: toCalendarDay(dayjs(maxDate).add(1, 'day')) }),
    };
  }

  override modelFormat(value: FormValue): FormValue {
    const date = typeof value === 'object' && value !== null && 'jsdate' in value ? value.jsdate : value;
    return date || null;
  }
}

function toCalendarDay(day: dayjs.Dayjs): CalendarDay {
  return { year: day.year(), month: day.month() + 1, day: day.date() };
}

import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';
import dayjs from 'dayjs';

import { checkIsDateBetweenMinAndMaxWithMessage } from 'corvane/core/forms/validation/date.validators';
import { DayFormControlViewModel, readToday } from './day-form-control.view-model';
import { CalendarDay, ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormValue } from './form-value';

/** The calendar's options in addition to those of the form. */
export interface CalendarOptions extends FormControlOptions {
  /** The last disabled day before the allowed days. */
  disableUntil?: CalendarDay;
  /** The first disabled day after the allowed days. */
  disableSince?: CalendarDay;
}

/** A day. The calendar writes a record with the date in `jsdate`; the form gets the date itself. */
export class DateFormControlViewModel extends DayFormControlViewModel {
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
    const { minDate, maxDate } = readToday(this.ControlOptions);
    this.options = {
      ...this.ControlOptions,
      ...(minDate && { disableUntil: toCalendarDay(dayjs(minDate).subtract(1, 'day')) }),
      ...(maxDate && { disableSince: toCalendarDay(dayjs(maxDate).add(1, 'day')) }),
    };
  }

  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    const own = super.getValidators(options);
    // When one of the form's own validators fails, only its message is shown.
    return options ? [...own, (control) => (own.some((check) => check(control)) ? null : this._checkDay(control))] : own;
  }

  override modelFormat(value: FormValue): FormValue {
    const date = typeof value === 'object' && value !== null && 'jsdate' in value ? value.jsdate : value;
    return date || null;
  }

  /** Checks the day once more, as the user can type a disabled day, and an old document may contain one. */
  private _checkDay(control: AbstractControl): ValidationErrors | null {
    const date = this.modelFormat(control.value);
    const { disableDays, disableDaysModeShort, disableWeekends, enableDays, maxDate, minDate } = this.ControlOptions;
    if (!(date instanceof Date) || this.Readonly || disableDaysModeShort) return null;

    const day = dayjs(date);
    const isAmong = (days?: CalendarDay[] | null) => !!days?.some((other) => isSameDay(other, toCalendarDay(day)));
    if (isAmong(enableDays)) return null;
    const isWeekend = day.day() === 0 || day.day() === 6;
    const isDayOff = (disableWeekends && isWeekend) || isAmong(disableDays);
    const error = checkIsDateBetweenMinAndMaxWithMessage(minDate, maxDate)(control)?.['error'];
    if (error) return { closedDay: error };
    return isDayOff ? { closedDay: { message: `${day.format('DD.MM.YYYY')} является выходным или праздничным днем` } } : null;
  }
}

function toCalendarDay(day: dayjs.Dayjs): CalendarDay {
  return { year: day.year(), month: day.month() + 1, day: day.date() };
}

function isSameDay(first: CalendarDay, second: CalendarDay): boolean {
  return first.year === second.year && first.month === second.month && first.day === second.day;
}

import { ValidatorFn } from '@angular/forms';
import dayjs from 'dayjs';

/**
 * Refuses the days on which the bank is closed. The lists hold texts "2025-01-08"; a listed working day counts on a
 * weekend too.
 */
export function workingDatesValidator(
  workingDates?: string[] | null,
  nonWorkingDates?: string[] | null,
  disableWeekends?: boolean,
  errorText?: string | null,
): ValidatorFn {
  return ({ value }) => {
    // The calendar gives a record with `jsdate`; a form that sets the day itself gives a date.
    const day = value instanceof Date ? value : value?.jsdate;
    if (!day) return null;
    const date = dayjs(day);
    const text = date.format('YYYY-MM-DD');
    const isWeekend = date.day() === 0 || date.day() === 6;
    if (workingDates?.includes(text) || !(nonWorkingDates?.includes(text) || (disableWeekends && isWeekend))) return null;
    return { workingDates: { message: `${date.format('DD.MM.YYYY')} ${errorText || 'является выходным днем'}` } };
  };
}

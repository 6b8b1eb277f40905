import dayjs from 'dayjs';

import { workingDatesValidator } from 'corvane/core/forms/date-range/working-dates-validator';
import { readLimit } from 'corvane/core/forms/validation/date.validators';
import { assertArray } from 'corvane/core/utils/array.utils';
import { isDateBetweenMinAndMax } from 'corvane/core/utils/calendar.utils';
import { CalendarDay, FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { WorkingDayCalendarDto } from './bank.dto';

/** The working days of the bank, of an area or of an office. An empty calendar only knows weekends. */
export class WorkingDayCalendar {
  readonly workingDates: string[];
  readonly nonWorkingDates: string[];

  constructor(dto: WorkingDayCalendarDto = {}) {
    this.workingDates = assertArray<string>(dto.workingDates);
    this.nonWorkingDates = assertArray<string>(dto.nonWorkingDates);
  }

  isWorkingDay(date: Date): boolean {
    const day = dayjs(date);
    const text = day.format('YYYY-MM-DD');
    const isWeekday = day.day() > 0 && day.day() < 6;
    return this.workingDates.includes(text) || (isWeekday && !this.nonWorkingDates.includes(text));
  }

  /**
   * Options for `replaceOptions` with which a date field only accepts working days. They replace the field's own validators.
   * `errorText` follows the refused date in the message.
   */
  getDateOptions(errorText?: string, { minDate, maxDate }: Pick<FormControlOptions, 'minDate' | 'maxDate'> = {}): FormControlOptions {
    const reachable = this.workingDates.filter((date) =>
      isDateBetweenMinAndMax(dayjs(date).toDate(), readLimit(minDate), readLimit(maxDate)),
    );
    return {
      disableWeekends: true,
      disableDays: this.nonWorkingDates.map(toCalendarDay),
      enableDays: reachable.map(toCalendarDay),
      customValidators: workingDatesValidator(this.workingDates, this.nonWorkingDates, true, errorText),
    };
  }
}

function toCalendarDay(date: string): CalendarDay {
  const [year, month, day] = date.split('-').map(Number);
  return { year, month, day };
}

import dayjs, { Dayjs } from 'dayjs';

import { CashOrderModuleOptions } from 'corvane/claims/cash-order/cash-order.options';
import { MyDateModel } from 'corvane/core/forms/date-range/my-date.model';
import { workingDatesValidator } from 'corvane/core/forms/date-range/working-dates-validator';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankNow, getBankToday, isDateBetweenMinAndMax, isNotWorkingDay } from 'corvane/core/utils/calendar.utils';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { readToday } from 'corvane/form-controls/view-models/day-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';

/** What today means for an order of cash. */
export enum DateScenario {
  Holiday,
  PreHolidayDay,
  WorkingDay,
  WorkingDayEnded,
}

const closed = 'недоступно для заказа наличных';

/** The day on which the company comes for the cash or brings it; the office must be open. */
export class CashIssueDate {
  readonly Control: DateFormControlViewModel;
  /** Today is a day off, on which the bank accepts no such claims. */
  isHoliday = false;
  /** How many days ahead cash can be ordered; 0 means no limit. */
  docAfterDays = 0;
  /** Until this time ("HH:MM" in Moscow) cash can be ordered for the next day; without it at any time. */
  timeOfIssue?: string;

  constructor(
    private readonly _label: string,
    /** The bank needs the first working day after days off for preparations. */
    private readonly _isGetAllNonWorkingDates = false,
  ) {
    this.Control = new DateFormControlViewModel('IssueDate', undefined, this._getOptions());
  }

  get isTodayIssueDate(): boolean {
    const date: Date | null = this.Control.CurrentValue;
    return !!date && dayjs(date).isSame(getBankToday(), 'day');
  }

  /** The chosen day leaves the bank enough time to prepare the cash, also if today is a day off. */
  get isInTime(): boolean {
    const isLate = !!this.timeOfIssue && dayjs(getBankNow()).format('HH:mm') >= this.timeOfIssue;
    return !!this.Control.CurrentValue && dayjs(this.Control.CurrentValue).isAfter(getDayIn(isLate ? 1 : 0), 'day');
  }

  getDateScenario(
    workingDates: string[],
    nonWorkingDates: string[],
    fromDate: Dayjs = dayjs(),
    breakpointHourUtc = 13,
    breakpointMinutesUtc = 0,
  ): DateScenario {
    if (isNotWorkingDay(fromDate, workingDates, nonWorkingDates)) return DateScenario.Holiday;
    const minutes = fromDate.hour() * 60 + fromDate.minute();
    return minutes < breakpointHourUtc * 60 + breakpointMinutesUtc ? DateScenario.WorkingDay : DateScenario.WorkingDayEnded;
  }

  getMinDateWithHolidays(scenario: DateScenario, workingDates: string[], nonWorkingDates: string[], fromDate: Dayjs = dayjs()): Date {
    switch (scenario) {
      case DateScenario.WorkingDay:
        return fromDate.add(1, 'day').toDate();
      case DateScenario.WorkingDayEnded:
        return fromDate.add(2, 'day').toDate();
      case DateScenario.PreHolidayDay:
        return dayjs(this.getNextFreeDate(fromDate.add(1, 'day'), workingDates, nonWorkingDates)).toDate();
      default:
        throw new Error('Попытка установки минимальной даты для выходного дня'); // untranslated
    }
  }

  getMaxDateWithHolidays(scenario: DateScenario, minDate: Date): Date | undefined {
    if (scenario === DateScenario.Holiday) throw new Error('Попытка установки максимальной даты для выходного дня'); // untranslated
    if (!this.docAfterDays) return undefined;
    const days = this.docAfterDays - (scenario === DateScenario.WorkingDay ? 1 : 2);
    return dayjs(minDate).add(days, 'day').toDate();
  }

  /** The limits that need no calendar, as it may come late or not at all. */
  setLimits(minDate = () => getDayIn(1)): void {
    const maxDate = this.docAfterDays ? () => getDayIn(this.docAfterDays) : undefined;
    this.Control.replaceOptions({ minDate, maxDate }, { emitEvent: false });
  }

  /** Limits the day for claims that the bank has to prepare: tomorrow is the earliest. */
  recalculateMinMaxDates(workingDates: string[], nonWorkingDates: string[]): void {
    const today = dayjs(getBankToday());
    const scenario = this._getScenario(today, workingDates, nonWorkingDates);
    this.isHoliday = scenario === DateScenario.Holiday;
    this.Control.setReadonly(this.isHoliday, { emitEvent: false });
    if (this.isHoliday) return;
    const minDate = this.getMinDateWithHolidays(scenario, workingDates, nonWorkingDates, today);
    const maxDate = this.getMaxDateWithHolidays(scenario, minDate);
    this.Control.replaceOptions({ ...this._getOptions(), minDate, maxDate }, { emitEvent: false });
    this.setWorkingDates(workingDates, nonWorkingDates);
  }

  /** Applies the bank's calendar to the days that the field already allows. */
  setWorkingDates(workingDates: string[], nonWorkingDates: string[], errorText = closed): void {
    const { ControlOptions: limits } = this.Control;
    const { maxDate, minDate } = readToday(limits);
    const { DisableWeekends } = CashOrderModuleOptions.Instance.CashOrderOptions;
    const reachable = workingDates.filter((day) => isDateBetweenMinAndMax(dayjs(day).toDate(), minDate, maxDate));
    const disabled = this.getAllNonWorkingDates(workingDates, nonWorkingDates);
    this.Control.replaceOptions(
      {
        disableWeekends: DisableWeekends,
        disableDays: disabled.map((day) => new MyDateModel(day)),
        enableDays: reachable.map((day) => new MyDateModel(day)),
        customValidators: [
          workingDatesValidator(workingDates, disabled, DisableWeekends, errorText),
          // The day of a stored order may have passed.
          ValidationService.checkIsDateBetweenMinAndMaxWithMessage(limits.minDate, limits.maxDate),
        ],
      },
      { emitEvent: false },
    );
  }

  getAllNonWorkingDates(workingDates: string[], nonWorkingDates: string[]): string[] {
    const today = dayjs(getBankToday());
    if (!this._isGetAllNonWorkingDates || !isNotWorkingDay(today, workingDates, nonWorkingDates)) return nonWorkingDates;
    return [...nonWorkingDates, this.getNextFreeDate(today, workingDates, nonWorkingDates)];
  }

  /** Returns that day, or the first working day after it. */
  getNextFreeDate(date: Dayjs, workingDates: string[], nonWorkingDates: string[]): string {
    let day = date;
    while (isNotWorkingDay(day, workingDates, nonWorkingDates)) day = day.add(1, 'day');
    return day.format('YYYY-MM-DD');
  }

  private _getScenario(today: Dayjs, workingDates: string[], nonWorkingDates: string[]): DateScenario {
    if (!this.timeOfIssue) return this.getDateScenario(workingDates, nonWorkingDates, today);
    const [hour, minutes] = this.timeOfIssue.split(':').map(Number);
    return this.getDateScenario(workingDates, nonWorkingDates, dayjs(getBankNow()), hour, minutes);
  }

  private _getOptions(): FormControlOptions {
    return {
      label: this._label,
      required: true,
      alignSelectorRight: false,
      floatLabelMode: true,
      disableWeekends: CashOrderModuleOptions.Instance.CashOrderOptions.DisableWeekends,
    };
  }
}

function getDayIn(days: number): Date {
  return dayjs(getBankToday()).add(days, 'day').toDate();
}

import dayjs from 'dayjs';

import { AppOptions } from 'corvane/app/app.options';
import { MyDateModel } from 'corvane/core/forms/date-range/my-date.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DateInput, parseDate } from 'corvane/core/utils/date-parse.utils';

/** The exceptions from the usual working week of the bank. */
export interface BankCalendar {
  workingDates: string[];
  nonWorkingDates: string[];
}

/** The days on which a deposit can end. */
export class BankingDays {
  readonly enabled: MyDateModel[];
  readonly disabled: MyDateModel[];

  private readonly _enabled: Set<string>;
  private readonly _disabled: Set<string>;

  /** `lastEnd` is the last day on which the deposit can end. */
  constructor(calendar?: BankCalendar, lastEnd?: Date) {
    const { Holidays, Workdays } = AppOptions.Instance;
    const reachable = calendar?.workingDates.filter((date) => dayjs(lastEnd).diff(dayjs(date), 'day') >= 1) ?? [];
    const enabled = [...Workdays.map(toDay), ...reachable];
    const disabled = [...Holidays.map(toDay), ...(calendar?.nonWorkingDates ?? [])];
    this.enabled = enabled.map((day) => new MyDateModel(day));
    this.disabled = disabled.map((day) => new MyDateModel(day));
    this._enabled = new Set(enabled);
    this._disabled = new Set(disabled);
  }

  has(date: Date): boolean {
    const day = toDay(date);
    const isWeekend = [0, 6].includes(date.getDay());
    return this._enabled.has(day) || !(isWeekend || this._disabled.has(day));
  }

  /**
   * Finds the nearest term that ends on a working day. Of two equally near ones it is the longer. Returns the same term when there is no
   * such day within the limits.
   */
  shift(term: number, minTerm: number, maxTerm: number): number {
    for (let distance = 0; distance <= maxTerm - minTerm; distance++) {
      const found = [term + distance, term - distance].find((days) => days >= minTerm && days <= maxTerm && this.has(getEndDate(days)));
      if (found !== undefined) return found;
    }
    return term;
  }
}

/** The last day of a deposit with this term in days. */
export function getEndDate(term: number): Date {
  return dayjs(getBankToday()).add(term, 'day').toDate();
}

function toDay(date: DateInput): string {
  const day = parseDate(date);
  return day ? dayjs(day).format('YYYY-MM-DD') : '';
}

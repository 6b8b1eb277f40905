import dayjs, { Dayjs } from 'dayjs';

import { getDatepickerDefaults } from 'corvane/core/forms/date-range/date-range-picker-default-ranges';
import { getBankNow, isDateBetweenMinAndMax } from 'corvane/core/utils/calendar.utils';
import { formatDateStringOperation, formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { DateRangeTypes } from './date-range-types.enum';

type Moment = Date | Dayjs | string | number;

export interface DateRangeOptions {
  from?: Moment | null;
  to?: Moment | null;
  type?: DateRangeTypes;
  periodType?: unknown;
}

/** A period of whole calendar days: it always ends with the last millisecond of its last day. */
export class DateRangeModel {
  From?: Date;
  To?: Date;
  Type?: DateRangeTypes;
  PeriodType?: unknown;

  constructor(options?: DateRangeOptions | null) {
    if (!options) return;
    if (options.from) this.From = toDate(options.from);
    if (options.to) this.To = dayjs(toDate(options.to)).endOf('day').toDate();
    this.Type = options.type;
    this.PeriodType = options.periodType;
  }

  static getCurrentDay(): DateRangeModel {
    return this.fromPreset('current_day');
  }

  static getCurrentWeek(): DateRangeModel {
    return this.fromPreset('week');
  }

  static getCurrentMonth(): DateRangeModel {
    return this.fromPreset('month');
  }

  static getCurrentFullMonth(): DateRangeModel {
    return this.fromPreset('current_month');
  }

  static getCurrentQuarter(): DateRangeModel {
    return this.fromPreset('quarter');
  }

  static getCurrentHalfYear(): DateRangeModel {
    return this.fromPreset('half_year');
  }

  static getPrevMonth(): DateRangeModel {
    return this.getPrevMonthByDate(getBankNow());
  }

  /** From the same day of the previous month, or from its last day if it is shorter. */
  static getLastMonth(): DateRangeModel {
    return this.getLastCountMonths(1);
  }

  static getPrevMonthByDate(date: Date): DateRangeModel {
    const month = dayjs(date).subtract(1, 'month');
    return new DateRangeModel({ from: month.startOf('month'), to: month.endOf('month') });
  }

  static getNextMonthByDate(date: Date): DateRangeModel {
    const month = dayjs(date).add(1, 'month');
    return new DateRangeModel({ from: month, to: month.endOf('month') });
  }

  static getLastYear(): DateRangeModel {
    return this.untilToday(dayjs(getBankNow()).subtract(1, 'year'));
  }

  static getLastDaysByCount(count: number): DateRangeModel {
    return this.untilToday(dayjs(getBankNow()).subtract(count, 'day'));
  }

  static getLastCountMonths(count: number): DateRangeModel {
    return this.untilToday(dayjs(getBankNow()).subtract(count, 'month'));
  }

  /** Whether both periods have the same first and the same last day. */
  static compareDatesRenge(d1: DateRangeModel, d2: DateRangeModel): boolean {
    return d1.toString() === d2.toString();
  }

  private static untilToday(start: Dayjs): DateRangeModel {
    return new DateRangeModel({ from: start.startOf('day'), to: getBankNow() });
  }

  private static fromPreset(key: 'current_day' | 'week' | 'month' | 'current_month' | 'quarter' | 'half_year'): DateRangeModel {
    const preset = getDatepickerDefaults()[key];
    return new DateRangeModel({ ...preset, from: preset.value.start, to: preset.value.end });
  }

  /** "01.03.2024 - Сегодня"; three dots stand for an open end. */
  toTitleString(withAlias = true): string {
    const from = this.From ? formatDateStringOperation(this.From, withAlias) : '...';
    const to = this.To ? ` - ${formatDateStringOperation(this.To, withAlias)}` : '- ...';
    return from + to;
  }

  /** The period's days without the time of day, as cache keys are made of it. */
  toString(): string {
    return `${formatDateWithoutSpaces(this.From)}-${formatDateWithoutSpaces(this.To)}`;
  }

  /** Whether the period holds a day, or all days of another period. */
  isInRange(value: Date | DateRangeModel): boolean {
    if (value instanceof DateRangeModel) return this.hasDay(value.From) && this.hasDay(value.To);
    return this.hasDay(value);
  }

  /** One period for each day. The first day is always included, even when the period ends before it begins. */
  getDailyRanges(): DateRangeModel[] {
    const days: DateRangeModel[] = [];
    let day = dayjs(this.From);
    do {
      days.push(new DateRangeModel({ from: day, to: day }));
      day = day.add(1, 'day');
    } while (!day.isAfter(this.To, 'day'));
    return days;
  }

  /** Two adjoining periods; the date's day belongs to the second one, or with `includeLeft` to the first. */
  splitByDate(date: Date, includeLeft = false): [DateRangeModel, DateRangeModel] {
    if (!this.isInRange(date)) throw new Error('Дата не входит в текущий диапазон'); // untranslated
    const end = dayjs(date).subtract(includeLeft ? 0 : 1, 'day');
    return [new DateRangeModel({ from: this.From, to: end }), new DateRangeModel({ from: end.add(1, 'day'), to: this.To })];
  }

  /** Pieces that each end `days` days after their first day. With `includeLeft` each piece begins on the last day of the one before. */
  splitDateRange(days = 30, includeLeft = false): DateRangeModel[] {
    const length = Math.max(1, days);
    const pieces: DateRangeModel[] = [];
    let start = dayjs(this.From);
    for (let end = start.add(length, 'day'); end.isBefore(this.To, 'day'); end = start.add(length, 'day')) {
      pieces.push(new DateRangeModel({ from: start, to: end }));
      start = includeLeft ? end : end.add(1, 'day');
    }
    return [...pieces, new DateRangeModel({ from: start, to: this.To })];
  }

  private hasDay(date?: Date): boolean {
    return !!date && isDateBetweenMinAndMax(date, this.From, this.To);
  }
}

function toDate(moment: Moment): Date {
  return typeof moment === 'string' ? (parseDate(moment) ?? new Date(NaN)) : new Date(moment.valueOf());
}

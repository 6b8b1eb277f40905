/*
 * Builds the ready-made options of the date, month and period pickers and the periods offered as
 * one tap. Presets are worked out from the bank's clock at the moment of the call, so a stored
 * result doesn't move on with the day. The running ones carry a DateCalendarModel of two dates,
 * the whole-month ones a start and an end.
 */
import dayjs from 'dayjs';

import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DateCalendarModel } from './date-calendar.model';
import { DatePickerViewType } from './date-picker-view-type';
import { DatePeriod, getLastHalfYear, startOfQuarter } from './get-last-half-year';

/** A period that a picker offers as one tap. */
export interface CalendarPreset<TValue = DateCalendarModel> {
  name: string;
  value: TValue;
}

/** The presets of the calendars: so many months back from now, and the last whole month, quarter, half-year and year. */
export function getDatepickerDefaults() {
  return {
    month: monthsBack('Месяц', 1),
    quarter: monthsBack('Квартал', 3),
    half_year: monthsBack('Полгода', 6),
    year: monthsBack('Год', 12),
    last_month: wholeMonths('Месяц', dayjs(getBankNow()).startOf('month').subtract(1, 'month'), 1),
    last_quarter: wholeMonths('Квартал', startOfQuarter(dayjs(getBankNow())).subtract(3, 'month'), 3),
    last_half_year: { name: 'Полгода', value: getLastHalfYear() },
    last_year: wholeMonths('Год', dayjs(getBankNow()).startOf('year').subtract(1, 'year'), 12),
  };
}

export function getDefaultDatePickerOptions() {
  return {
    placeholder: 'дд. мм. гггг',
    format: 'DD.MM.YYYY',
    ...getBounds(),
    initValue: new Date(),
    initialView: DatePickerViewType.Days,
    withtimezone: true,
    kwMask: { mask: '99.99.9999', emitOnComplete: true },
  };
}

export function getDefaultDateMonthPickerOptions() {
  return {
    placeholder: ' мм. гггг',
    format: 'DD.MM.YYYY',
    ...getBounds(),
    initValue: new Date(),
    initialView: DatePickerViewType.Months,
    maxView: DatePickerViewType.Months,
  };
}

export function getDefaultDateRangePickerOptions() {
  // Takes the presets whose value is a DateCalendarModel; the last_ ones hold a DatePeriod
  // instead.
  const { month, quarter, half_year, year } = getDatepickerDefaults();
  return {
    placeholder: 'дд. мм. гггг - дд. мм. гггг',
    format: 'DD MMM YYYY',
    autoApply: false,
    showRanges: true,
    ...getBounds(),
    preDefinedRanges: [month, quarter, half_year, year],
    initialView: DatePickerViewType.Days,
  };
}

function getBounds() {
  // Months count from 0 here, so both bounds are 1 January.
  return { minDate: new Date(1935, 0, 1), maxDate: new Date(2100, 0, 1) };
}

/**
 * Both ends keep the present time of day, and a day that the earlier month lacks becomes its last
 * one.
 */
function monthsBack(name: string, count: number): CalendarPreset {
  const now = dayjs(getBankNow());
  return { name, value: new DateCalendarModel([now.subtract(count, 'month').toDate(), now.toDate()], 2) };
}

/**
 * The start must be the first day of a month. From 1 October with a count of 3, adding two months
 * gives 1 December, and the end is the last moment of 31 December.
 */
function wholeMonths(name: string, start: dayjs.Dayjs, count: number): CalendarPreset<DatePeriod> {
  return {
    name,
    value: {
      start: start.toDate(),
      end: start
        .add(count - 1, 'month')
        .endOf('month')
        .toDate(),
    },
  };
}

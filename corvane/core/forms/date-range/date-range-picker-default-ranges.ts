/*
 * Works out the one-tap periods of a range picker from the bank's clock and builds the picker's
 * options around them. Starts go to the first moment of their day and ends to the last, so a
 * preset covers whole days.
 */
import dayjs from 'dayjs';

import { DateRangeTypes } from 'corvane/core/models/date-range-types.enum';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { getCyrillicPeriodName } from './get-cyrillic-period-name';
import { DatePeriod, startOfQuarter } from './get-last-half-year';

/** A period that a range picker offers as one tap. */
export interface RangePreset {
  name: string;
  value: DatePeriod;
  type: DateRangeTypes;
  isDisabled?: boolean;
}

/** The presets of the range picker: the bank's present day, week, month and so on, up to today. */
export function getDatepickerDefaults() {
  const today = dayjs(getBankNow());
  const yesterday = today.subtract(1, 'day');
  // dayjs numbers Sunday 0, so (day + 6) % 7 is the number of days since Monday: 0 on a Monday, 6
  // on a Sunday, whatever the locale. The half-year starts in January for months 0 to 5 and in
  // July for the rest.
  return {
    current_day: createPreset(DateRangeTypes.Today, today),
    yesterday: createPreset(DateRangeTypes.Yesterday, yesterday, yesterday),
    week: createPreset(DateRangeTypes.Week, today.subtract((today.day() + 6) % 7, 'day')),
    month: createPreset(DateRangeTypes.Month, today.startOf('month')),
    current_month: { ...createPreset(DateRangeTypes.CurrentMonth, today.startOf('month'), today.endOf('month')), name: 'Текущий месяц' },
    quarter: createPreset(DateRangeTypes.Quarter, startOfQuarter(today)),
    half_year: createPreset(DateRangeTypes.HalfYear, today.startOf('year').add(today.month() < 6 ? 0 : 6, 'month')),
    year: createPreset(DateRangeTypes.Year, today.startOf('year')),
  };
}

export function getDefaultDatepickerOptions() {
  // current_month and half_year aren't offered here, and the year is listed but disabled.
  const { current_day, yesterday, week, month, quarter, year } = getDatepickerDefaults();
  return {
    format: 'DD.MM.YYYY',
    inactiveBeforeStart: true,
    autoApply: false,
    showRanges: true,
    preDefinedRanges: [current_day, yesterday, week, month, quarter, { ...year, isDisabled: true }],
    canSelectOneDay: true,
  };
}

/**
 * Without an end the period runs through the bank's present day.
 */
function createPreset(type: DateRangeTypes, start: dayjs.Dayjs, end = dayjs(getBankNow())): RangePreset {
  return { name: getCyrillicPeriodName(type), value: { start: start.startOf('day').toDate(), end: end.endOf('day').toDate() }, type };
}

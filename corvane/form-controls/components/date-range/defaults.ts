import dayjs from 'dayjs';

import { getDatepickerDefaults } from 'corvane/core/forms/date-range/date-picker-defaults';
import { DatePeriod } from 'corvane/core/forms/date-range/get-last-half-year';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { Masks } from 'corvane/core/utils/masks';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';

/** A period that the user can choose by one tap. */
export interface PeriodPreset {
  name: string;
  value: DatePeriod;
}

export interface PeriodPickerOptions extends FormControlOptions {
  /** Offers the preset periods. */
  showRanges?: boolean;
  /** Swaps the two ends when a typed day is beyond the other end. */
  hasPresetDate?: boolean;
}

/** The preset periods of the phone's picker, by the bank's day. They are computed at each use, as the app may stay open for days. */
export const Defaults = {
  get month() {
    return upTo(0, 'Месяц', 1);
  },
  get quarter() {
    return upTo(0, 'Квартал', 3);
  },
  get half_year() {
    return upTo(0, 'Полгода', 6);
  },
  get year() {
    return upTo(0, 'Год', 12);
  },
  get last_month() {
    return getDatepickerDefaults().last_month;
  },
  get last_quarter() {
    return getDatepickerDefaults().last_quarter;
  },
  get last_half_year() {
    return getDatepickerDefaults().last_half_year;
  },
  get last_year() {
    return getDatepickerDefaults().last_year;
  },
  get yesterday() {
    return upTo(1, 'Вчера', 0);
  },
  get weekToYesterday() {
    return upTo(1, 'Неделя', 0, 6);
  },
  get monthToYesterday() {
    return upTo(1, 'Месяц', 1);
  },
  get quarterToYesterday() {
    return upTo(1, 'Квартал', 3);
  },
  get half_yearToYesterday() {
    return upTo(1, 'Полгода', 6);
  },
};

export const DefaultOptions = {
  format: 'DD.MM.YYYY',
  placeholder: '',
  autoApply: false,
  alwaysShow: false,
  hideCustomRange: false,
  showRanges: true,
  allowInput: true,
  kwMask: { mask: Masks.date },
  get preDefinedRanges() {
    return [Defaults.month, Defaults.quarter, Defaults.half_year, Defaults.year];
  },
};

/** A period that ends `daysAgo` days ago and begins the given months and days earlier. */
function upTo(daysAgo: number, name: string, months: number, days = 0): PeriodPreset {
  const end = dayjs(getBankNow()).subtract(daysAgo, 'day');
  const start = end.subtract(months, 'month').subtract(days, 'day');
  return { name, value: { start: start.startOf('day').toDate(), end: end.endOf('day').toDate() } };
}

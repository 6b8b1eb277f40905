import dayjs from 'dayjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';

export interface PeriodLimits {
  minDate: Date | null;
  /** A function for today, as the form may stay open. */
  maxDate: Date | (() => Date);
}

/** Cuts a period to the limits. A period that lies entirely outside is first moved to the nearest limit, with its length kept. */
export function fitPeriod(period: DateRangeModel, limits: PeriodLimits): DateRangeModel {
  const { minDate } = limits;
  const maxDate = typeof limits.maxDate === 'function' ? limits.maxDate() : limits.maxDate;
  let [from, to] = [dayjs(period.From), dayjs(period.To)];
  const length = to.diff(from, 'day');
  if (from.isAfter(maxDate, 'day')) from = dayjs(maxDate).subtract(length, 'day');
  if (minDate && to.isBefore(minDate, 'day')) to = dayjs(minDate).add(length, 'day');
  if (minDate && from.isBefore(minDate, 'day')) from = dayjs(minDate);
  if (to.isAfter(maxDate, 'day')) to = dayjs(maxDate);
  const fitted = new DateRangeModel({ from: from.isAfter(to) ? to : from, to });
  return DateRangeModel.compareDatesRenge(fitted, period) ? period : fitted;
}

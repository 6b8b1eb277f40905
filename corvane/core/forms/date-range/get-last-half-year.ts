import dayjs from 'dayjs';

import { getBankNow } from 'corvane/core/utils/calendar.utils';

export interface DatePeriod {
  start: Date;
  end: Date;
}

/** The most recent half of a calendar year that has ended. */
export function getLastHalfYear(): DatePeriod {
  const today = dayjs(getBankNow());
  const isFirstHalf = today.month() < 6;
  const start = today.startOf('year').add(isFirstHalf ? -6 : 0, 'month');
  return { start: start.toDate(), end: start.add(5, 'month').endOf('month').toDate() };
}

/** The first moment of the calendar quarter that holds a day. */
export function startOfQuarter(day: dayjs.Dayjs): dayjs.Dayjs {
  return day.startOf('month').subtract(day.month() % 3, 'month');
}

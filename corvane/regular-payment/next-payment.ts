import dayjs, { Dayjs } from 'dayjs';

import { getBankNow } from 'corvane/core/utils/calendar.utils';

import { Periodicity, PeriodicityDay } from './regular-payment.enums';

export interface PaymentSchedule {
  payPeriod?: string;
  periodWeek?: number;
  periodMonth?: string;
  payTime?: string;
}

/** The most days between two payments: from the first working day of a month to a late one of the next. */
const longestPause = 62;

/** The first payment after `from`. In a month without the chosen day the payment is made on the last one. */
export function findNextPayment(
  schedule: PaymentSchedule,
  isWorkingDay: (day: Dayjs) => boolean,
  from = dayjs(getBankNow()),
): Dayjs | undefined {
  const [hour, minute] = (schedule.payTime ?? '09:00').split(':').map(Number);
  for (let days = 0; days <= longestPause; days++) {
    const time = from.add(days, 'day').hour(hour).minute(minute).second(0).millisecond(0);
    if (isDue(schedule, time, isWorkingDay) && time.isAfter(from)) return time;
  }
  return undefined;
}

function isDue({ payPeriod, periodMonth, periodWeek }: PaymentSchedule, day: Dayjs, isWorkingDay: (day: Dayjs) => boolean): boolean {
  if (payPeriod === Periodicity.DAILY) return true;
  if (payPeriod === Periodicity.WEEKLY) return day.day() === Number(periodWeek);
  const days = Array.from({ length: day.daysInMonth() }, (_, index) => day.date(index + 1));
  if (periodMonth === PeriodicityDay.FISRT_WORKING_MONTH_DAY) return !!days.find(isWorkingDay)?.isSame(day, 'day');
  if (periodMonth === PeriodicityDay.LAST_WORKING_MONTH_DAY) return !!days.reverse().find(isWorkingDay)?.isSame(day, 'day');
  return day.date() === Math.min(Number(periodMonth), days.length);
}

/*
 * Runs `findNextPayment` on a table of schedules with a fixed current time and a simple calendar.
 * The cases cover a time that has just passed, short months, holidays, weekends and a schedule
 * without a day. Those without a `payTime` expect 09:00.
 */
import dayjs, { Dayjs } from 'dayjs';

import { findNextPayment, PaymentSchedule } from './next-payment';
import { Periodicity, PeriodicityDay } from './regular-payment.enums';

const { DAILY, MONTHLY, WEEKLY } = Periodicity;
const { FISRT_WORKING_MONTH_DAY, LAST_WORKING_MONTH_DAY } = PeriodicityDay;
/** The first week of January is a holiday. */
const isWorkingDay = (day: Dayjs) => day.day() > 0 && day.day() < 6 && !(day.month() === 0 && day.date() < 9);

// In the holiday case, 1 to 8 January 2027 are holidays and the 9th and 10th a weekend, so the
// 11th is the first working day. In the weekend case January's last working day, the 29th, is
// already over.
it.each<[string, PaymentSchedule, string, string | undefined]>([
  ['today, as long as the time has not come', { payPeriod: DAILY, payTime: '10:00' }, '2026-12-24 09:59', '2026-12-24 10:00'],
  ['tomorrow, once it has', { payPeriod: DAILY, payTime: '10:00' }, '2026-12-24 10:00', '2026-12-25 10:00'],
  ['on the next Monday', { payPeriod: WEEKLY, periodWeek: 1, payTime: '16:30' }, '2026-12-24 12:00', '2026-12-28 16:30'],
  ['on the last day of a short month', { payPeriod: MONTHLY, periodMonth: '31' }, '2027-02-01 12:00', '2027-02-28 09:00'],
  ['after the holidays', { payPeriod: MONTHLY, periodMonth: FISRT_WORKING_MONTH_DAY }, '2026-12-24 12:00', '2027-01-11 09:00'],
  ['before the weekend', { payPeriod: MONTHLY, periodMonth: LAST_WORKING_MONTH_DAY }, '2027-01-30 12:00', '2027-02-26 09:00'],
  ['never without a day', { payPeriod: MONTHLY }, '2026-12-24 12:00', undefined],
])('the next payment is made %s', (_, schedule, now, expected) => {
  expect(findNextPayment(schedule, isWorkingDay, dayjs(now))?.format('YYYY-MM-DD HH:mm')).toBe(expected);
});

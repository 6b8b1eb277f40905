import dayjs from 'dayjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';

export interface DepositTermRateDto {
  /** As the screens show it. */
  dateEnd: string;
  dayStart: number;
  dayEnd: number;
  rate: number;
  amount: number;
}

/** What a deposit earns when it is closed early in some period. */
export interface DepositTermRate {
  /** The last day of the period. */
  DateTerm: string;
  RangeDays: string;
  /** Annual, in percent. */
  Rate: number;
  /** The income at the end of the period. */
  Amount: number;
}

export function toTermRate({ amount, dateEnd, dayEnd, dayStart, rate }: DepositTermRateDto): DepositTermRate {
  return { DateTerm: dateEnd, RangeDays: `${dayStart}-${dayEnd}`, Rate: rate, Amount: amount };
}

/** The rate for closing the deposit today; none in a period for which the bank names no rate. */
export function findRateOfToday(rates: DepositTermRate[]): number | undefined {
  const today = getBankToday();
  return rates.find(({ DateTerm, RangeDays }) => {
    const [firstDay, lastDay] = RangeDays.split('-').map(Number);
    const daysLeft = dayjs(parseDateHuman(DateTerm)).diff(today, 'day');
    return daysLeft >= 0 && daysLeft <= lastDay - firstDay;
  })?.Rate;
}

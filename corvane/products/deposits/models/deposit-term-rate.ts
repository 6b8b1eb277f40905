import dayjs from 'dayjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';

export interface DepositTermRateDto {
  /** The date as the screens show it. */
  dateEnd: string;
  dayStart: number;
  dayEnd: number;
  rate: number;
  amount: number;
}

/** The rate and the income for closing a deposit early in a certain period. */
export interface DepositTermRate {
  /** The last day of the period. */
  DateTerm: string;
  RangeDays: string;
  /** The annual rate in percent. */
  Rate: number;
  /** The income at the end of the period. */
  Amount: number;
}

export function toTermRate({ amount, dateEnd, dayEnd, dayStart, rate }: DepositTermRateDto): DepositTermRate {
  return { DateTerm: dateEnd, RangeDays: `${dayStart}-${dayEnd}`, Rate: rate, Amount: amount };
}

/** The rate for closing the deposit today. Undefined when the bank has no rate for today. */
export function findRateOfToday(rates: DepositTermRate[]): number | undefined {
  const today = getBankToday();
  return rates.find(({ DateTerm, RangeDays }) => {
    const [firstDay, lastDay] = RangeDays.split('-').map(Number);
    const daysLeft = dayjs(parseDateHuman(DateTerm)).diff(today, 'day');
    return daysLeft >= 0 && daysLeft <= lastDay - firstDay;
  })?.Rate;
}

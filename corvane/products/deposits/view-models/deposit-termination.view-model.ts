import dayjs from 'dayjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DepositTermRate } from '../models/deposit-term-rate';
import { getTerminationPeriods, RateStepMethod, TermStepMethod } from '../programs/early-termination';

/** What a deposit earns when it is closed before its end, as a table. */
export class DepositTerminationViewModel {
  Rows: DepositTermRate[] = [];

  constructor(
    readonly Currency: string,
    readonly Mode: 'table',
  ) {}

  /** Of a deposit that is there. */
  fromModel(rows: DepositTermRate[]): void {
    this.Rows = rows;
  }

  /** Of one that begins today. */
  update(
    term: number,
    rate: number,
    amount: number,
    termSteps: number[],
    rateSteps: number[],
    rateMethod?: RateStepMethod,
    termMethod?: TermStepMethod,
  ): void {
    const periods = getTerminationPeriods(term, rate, amount, { termSteps, rateSteps, rateMethod, termMethod });
    this.Rows = periods.map((period) => ({
      DateTerm: dayjs(getBankToday()).add(period.lastDay, 'day').format('DD.MM.YYYY'),
      RangeDays: `${period.firstDay}-${period.lastDay}`,
      Rate: period.rate,
      Amount: period.income,
    }));
  }
}

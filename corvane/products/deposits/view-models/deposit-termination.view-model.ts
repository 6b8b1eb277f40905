import dayjs from 'dayjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DepositTermRate } from '../models/deposit-term-rate';
import { getTerminationPeriods, RateStepMethod, TermStepMethod } from '../programs/early-termination';

/** A table with the rates and the income for closing a deposit early. */
export class DepositTerminationViewModel {
  Rows: DepositTermRate[] = [];

  constructor(
    readonly Currency: string,
    readonly Mode: 'table',
  ) {}

  /** Sets the rows for an existing deposit. */
  fromModel(rows: DepositTermRate[]): void {
    this.Rows = rows;
  }

  /** Calculates the rows for a deposit that is opened today. */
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

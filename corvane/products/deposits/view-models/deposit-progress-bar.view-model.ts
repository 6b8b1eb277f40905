/*
 * Works out from a deposit's dates how much of its term has passed and how many days are left,
 * counted from the bank's today.
 */
import { dayDiff, getBankToday } from 'corvane/core/utils/calendar.utils';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { countUnits } from 'corvane/core/utils/count-units';

/** The passed and the remaining part of a deposit's term. */
export class DepositProgressBarViewModel {
  /** The passed part in percent. */
  readonly ProcDays: number = 0;
  readonly EndPeriod: { Title: string; Time: string };

  constructor({ CloseDate, DepositBeginDate, DepositEndDate, OpenDate }: Partial<DepositModel>) {
    const begin = DepositBeginDate ?? OpenDate;
    const end = DepositEndDate ?? CloseDate;
    // An end in the past, or no end at all, gives 0 days left.
    const left = end ? Math.max(0, dayDiff(end, getBankToday())) : 0;
    this.EndPeriod = { Title: 'До конца срока', Time: countUnits(left, 'day') };
    // Without both dates there is no term to measure: ProcDays stays 0, but EndPeriod is already
    // set.
    if (!begin || !end) return;
    const term = dayDiff(end, begin);
    // With a term of 200 days and 50 left, (200 - 50) / 200 gives 75. A deposit that begins in the
    // future has more days left than its term, and the clamp turns the negative result into 0.
    this.ProcDays = term > 0 ? Math.min(100, Math.max(0, Math.round(((term - left) / term) * 100))) : 100;
  }
}

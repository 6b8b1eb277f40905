import { parseDate } from 'corvane/core/utils/date-parse.utils';

/** The planned payments of a credit as the bank lists them. */
export interface CreditPaymentSchedule {
  CreditId: string;
  PlanPays: { Amount?: number | null; PayDate: string }[];
}

export class CreditPaymentScheduleViewModel {
  /** The first payment that is due today or later. */
  NextPlanPays?: { Amount?: number | null; PayDate: Date };

  constructor({ PlanPays }: CreditPaymentSchedule) {
    const today = new Date().setHours(0, 0, 0, 0);
    this.NextPlanPays = PlanPays.flatMap(({ Amount, PayDate }) => {
      const date = parseDate(PayDate);
      return date && date.getTime() >= today ? [{ Amount, PayDate: date }] : [];
    }).sort((a, b) => a.PayDate.getTime() - b.PayDate.getTime())[0];
  }
}

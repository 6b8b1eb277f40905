import { parseNumber, round, toPercent } from 'corvane/core/utils/number.utils';
import { numberOrNone } from 'corvane/products/core/models/product-base.model';

export interface CreditConditions {
  Amount?: number | string;
  /** Its letter or number code. */
  Currency?: string;
  /** Percent a year. */
  InterestRate?: number | string;
  /** In months. */
  Term?: number | string;
  Commission?: number | string;
  Title?: string;
  BottomSubTitle?: string;
  BottomSubText?: string;
}

/** On what terms a credit is to be had. What the bank doesn't tell is left out. */
export class CreditPrerequisitesViewModel {
  Amount?: number;
  Currency: string;
  InterestRate?: number;
  Term?: number;
  Commission?: number;
  MonthlyPayment?: number;
  Title?: string;
  BottomSubTitle?: string;
  BottomSubText?: string;

  constructor(data: CreditConditions) {
    this.Amount = parseNumber(data.Amount) || undefined;
    this.Currency = data.Currency || 'RUB';
    this.InterestRate = numberOrNone(data.InterestRate);
    this.Term = parseNumber(data.Term) || undefined;
    this.Commission = parseNumber(data.Commission) || undefined;
    this.Title = data.Title;
    this.BottomSubTitle = data.BottomSubTitle;
    this.BottomSubText = data.BottomSubText;
  }

  get rate(): string {
    return toPercent(this.InterestRate);
  }

  /** Equal payments of the debt and its interest together; unknown without a rate. A rate of 0 is one. */
  calculateMonthlyPayment(): this {
    const { Amount, InterestRate, Term } = this;
    this.MonthlyPayment = undefined;
    if (!Amount || InterestRate === undefined) return this;
    const rate = InterestRate / 1200;
    const growth = (1 + rate) ** (Term ?? 0);
    const share = rate ? (rate * growth) / (growth - 1) : 1 / (Term ?? 1);
    this.MonthlyPayment = round(Term ? Amount * share : Amount, 2);
    return this;
  }
}

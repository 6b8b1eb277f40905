import { parseNumber, round, toPercent } from 'corvane/core/utils/number.utils';
import { numberOrNone } from 'corvane/products/core/models/product-base.model';

export interface CreditConditions {
  Amount?: number | string;
  /** The letter code or the number code. */
  Currency?: string;
  /** The annual rate in percent. */
  InterestRate?: number | string;
  /** In months. */
  Term?: number | string;
  Commission?: number | string;
  Title?: string;
  BottomSubTitle?: string;
  BottomSubText?: string;
}

/** The preliminary terms of a credit. Unknown values are undefined. */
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

  /** Calculates the annuity payment. It is unknown without a rate, but a rate of 0 is valid. */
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

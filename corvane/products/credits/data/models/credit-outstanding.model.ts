/*
 * Turns overdue amounts into numbers and derives two totals and their flags. All of it happens
 * once in the constructor, so changing a field later doesn't update the totals.
 */
import { parseNumber, round } from 'corvane/core/utils/number.utils';

type Amount = number | string | null;

export interface Outstanding {
  principal?: Amount;
  interest?: Amount;
  comission?: Amount;
  fine?: Amount;
  currency?: string;
}

/** The overdue amounts of a company. Missing values count as 0. */
export class CreditOutstandingModel {
  Currency: string;
  Principal: number;
  Interest: number;
  Comission: number;
  Fine: number;
  ClearAmount: number;
  Amount: number;
  IsDebt: boolean;
  /** Everything except the commission. */
  DebtAmount: number;
  HasDebt: boolean;

  constructor({ comission, currency, fine, interest, principal }: Outstanding) {
    this.Currency = currency || 'RUR';
    this.Principal = parseNumber(principal);
    this.Interest = parseNumber(interest);
    this.Comission = parseNumber(comission);
    this.Fine = parseNumber(fine);
    this.ClearAmount = this.Principal;
    // The interest is left out here but not in `DebtAmount`: principal 100, interest 10 and fine 5
    // give 105 and 115. Overdue interest alone sets `HasDebt`, not `IsDebt`.
    this.Amount = round(this.ClearAmount + this.Fine, 2);
    this.IsDebt = this.Amount > 0;
    this.DebtAmount = round(this.Principal + this.Interest + this.Fine, 2);
    this.HasDebt = this.DebtAmount > 0;
  }
}

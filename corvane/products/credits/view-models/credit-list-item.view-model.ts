/*
 * Derives the figures of a list row from a credit once, in the constructor: rate, days to the next
 * payment, repaid share and overdue debt. A figure whose source data is missing stays undefined.
 */
import { Money } from 'corvane/core/models/money';
import { dayDiff, getBankToday } from 'corvane/core/utils/calendar.utils';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';

/** A credit in a list. */
export class CreditListItemViewModel extends ProductListItemViewModel<CreditModel> {
  InterestRate?: number;
  /** Days to the next payment; negative when it is overdue. */
  NextPayDays?: number;
  /** The overdue debt. */
  OutstandingAmount?: Money;
  /** How much of the credit has been repaid, in percent. */
  PaidShare?: number;

  constructor(credit: CreditModel) {
    super(credit);
    const { CreditInformation, Currency, NextPayDate, OutstandingCommission } = credit;
    // `??` keeps a rate of 0 given by the credit itself.
    this.InterestRate = credit.InterestRate ?? CreditInformation?.CreditPercent;
    if (NextPayDate) this.NextPayDays = dayDiff(NextPayDate, getBankToday());
    const { Amount, CreditCurrentDebtOnLoan: debt, OriginalAmount = Amount } = CreditInformation ?? {};
    // A zero or missing original amount is skipped, as it would be the divisor. A debt of 250 out
    // of 1000 gives 100 - 25 = 75; a debt of 1200 gives -20, which is raised to 0.
    if (OriginalAmount && debt !== undefined && !credit.IsOverdraftCorporate)
      this.PaidShare = Math.min(100, Math.max(0, Math.round(100 - (debt * 100) / OriginalAmount)));
    const { OverduePrincipal, OutstandingPercent, Fine } = CreditInformation ?? {};
    const overdue = [OverduePrincipal, OutstandingPercent, Fine, OutstandingCommission].reduce<number>(
      (sum, part) => sum + parseNumber(part),
      0,
    );
    if (overdue > 0) this.OutstandingAmount = new Money(round(overdue, 2), Currency);
  }
}

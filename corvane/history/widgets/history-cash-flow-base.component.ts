/*
 * Takes the income, outcome and period of a product's transactions and keeps them as a small model
 * for display. The transaction input builds that model from the first non-empty value it receives.
 */
import { Directive, Input } from '@angular/core';

import { Money } from 'corvane/core/models/money';
import { ProductTransactionCorporateViewModel } from './product-transaction-corporate.view-model';

export class HistoryCashFlowModel {
  readonly Income: Money;
  readonly Outcome: Money;
  readonly DateRange: string;

  constructor(readonly transaction: ProductTransactionCorporateViewModel) {
    const { DateRange, Income, Outcome, Product } = transaction;
    this.Income = new Money(Income.Amount, Product.Currency);
    this.Outcome = new Money(Outcome.Amount, Product.Currency);
    this.DateRange = DateRange;
  }
}

/** Incoming and outgoing money. The component keeps its first data: create another one for another product or period. */
@Directive()
export class HistoryCashFlowBaseComponent {
  Flow?: HistoryCashFlowModel;

  @Input() set transaction(transaction: ProductTransactionCorporateViewModel | null | undefined) {
    // Null and undefined are skipped, so data that loads later can still fill Flow. Once Flow is
    // set, ??= ignores further values.
    if (transaction) this.Flow ??= new HistoryCashFlowModel(transaction);
  }
}

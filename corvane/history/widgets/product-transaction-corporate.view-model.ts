/*
 * Sums up a product's operations for a period: balance, turnovers, and the number and total of
 * documents to sign. Everything is computed once in the constructor, and the amounts all take the
 * product's currency without conversion.
 */
import { Money } from 'corvane/core/models/money';
import { getMonthAliasFull } from 'corvane/core/utils/date-names';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { OperationListModel } from 'corvane/history/data/operation-list.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';

/** A product's incoming and outgoing money in a period, and the documents that wait for a signature. */
export class ProductTransactionCorporateViewModel {
  readonly Current: Money;
  readonly Income: Money;
  readonly Outcome: Money;
  /** For example "За март". */
  readonly DateRange: string;
  readonly NotSignedCount: number;
  readonly NotSignedAmount: Money;

  constructor(
    readonly Product: ProductBaseModel,
    { DateRange, Items, Statements }: OperationListModel,
  ) {
    const money = (amounts: number[]) => new Money(sum(amounts), Product.Currency);
    // Operations without a document, or whose document isn't up for signing, become an empty array
    // and vanish in flatMap.
    const waiting = Items.flatMap(({ Document }) => (Document?.Status.ForSign ? Document : []));
    this.Current = new Money(Product.Balance, Product.Currency);
    this.Income = money(Statements.map(({ CreditTurnover }) => CreditTurnover));
    this.Outcome = money(Statements.map(({ DebetTurnover }) => DebetTurnover));
    // The start date alone names the period, so 20 March to 10 April is still "За март".
    this.DateRange = `За ${getMonthAliasFull(DateRange.From?.getMonth() ?? -1).toLowerCase()}`; // untranslated
    this.NotSignedCount = waiting.length;
    this.NotSignedAmount = money(waiting.map((document) => parseNumber((document as { Amount?: number }).Amount)));
  }
}

/**
 * Signs are dropped before adding, so -100 and 50 give 150; an empty list gives 0.
 */
function sum(amounts: number[]): number {
  return amounts.reduce((total, amount) => total + Math.abs(amount), 0);
}

import { Money } from 'corvane/core/models/money';
import { MonthNamesInfinite } from 'corvane/core/utils/date-names';
import { round } from 'corvane/core/utils/number.utils';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { AccountOperations, ProductTransactionViewModel } from './product-transaction.view-model';

/** The income and expenses of an account in a period, and the documents that await a signature. */
export class ProductTransactionCustomViewModel extends ProductTransactionViewModel {
  Current: Money;
  Income: Money;
  /** Negative, like the amounts of the operations. */
  Outcome: Money;
  DateRange: string;
  NotSignedCount: number;
  NotSignedAmount: Money;

  constructor(
    readonly Product: ProductBaseModel,
    model: AccountOperations,
  ) {
    super(model);
    const { Balance, Currency } = Product;
    const sum = (amounts: number[]) =>
      new Money(
        round(
          amounts.reduce((total, amount) => total + amount, 0),
          2,
        ),
        Currency,
      );
    const done = model.Items.flatMap(({ Transaction }) => (Transaction ? [Transaction.DeltaBalance] : []));
    const notSigned = model.Items.flatMap(({ Document }) => (Document?.Status?.ForSign ? [Math.abs(Document.Amount)] : []));

    this.Current = new Money(Balance, Currency);
    this.Income = sum(done.filter((amount) => amount > 0));
    this.Outcome = sum(done.filter((amount) => amount < 0));
    this.DateRange = `За ${MonthNamesInfinite[model.DateRange.From.getMonth()].toLowerCase()}`; // untranslated
    this.NotSignedCount = notSigned.length;
    this.NotSignedAmount = sum(notSigned);
  }
}

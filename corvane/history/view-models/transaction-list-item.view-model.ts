import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { HistoryItemViewModel } from './history-item.view-model';
import type { TransactionItemModel } from './transaction-item.model';

/** An operation of one of the company's products. */
export class TransactionListItemViewModel extends HistoryItemViewModel {
  FromAccount: string;

  constructor(data: TransactionItemModel) {
    super(data);
    this.FromAccount = this.getFromAccountStringShort();
  }

  getFromAccountStringShort(): string {
    const { Product: product, Transaction: line } = this;
    if (!product) return '';
    const isIncoming = (line?.Amount ?? 0) > 0;
    const [to, from] = product.ProductType === ProductTypes.Credit ? ['На кредит', 'С кредита'] : ['На счёт', 'Со счёта'];
    return `${isIncoming ? to : from} *${product.Number.slice(-4)}`;
  }
}

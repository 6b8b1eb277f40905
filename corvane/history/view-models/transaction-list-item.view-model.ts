import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import type { HistoryFilterModel } from './history-filter.model';
import { HistoryItemActionViewModel } from './history-item-action.view-model';
import { HistoryItemViewModel } from './history-item.view-model';
import type { HistoryListSettings } from './history-list-options';
import type { TransactionItemModel } from './transaction-item.model';

/** Statements code their lines: a payment order, a claim for payment, the bank's own charge. */
const repeatable = ['01', '02'];
const charge = '17';

/** An operation of one of the company's products. */
export class TransactionListItemViewModel extends HistoryItemViewModel {
  constructor(data: TransactionItemModel, hasCheckBox = false, options?: HistoryListSettings, filterData?: HistoryFilterModel) {
    super(data, hasCheckBox, options, filterData);
  }

  get FromAccount(): string {
    return this.getFromAccountStringShort();
  }

  get FromAccountShort(): string {
    return this.getFromAccountStringShort();
  }

  getFromAccountStringShort(): string {
    if (!this.Product) return '';
    const isIncoming = (this.Amount ?? 0) > 0;
    const [to, from] = this.Product.ProductType === ProductTypes.Credit ? ['На кредит', 'С кредита'] : ['На счёт', 'Со счёта'];
    return `${isIncoming ? to : from} *${this.Product.Number.slice(-4)}`;
  }

  /** A claim concerns every product. */
  override filterAccId(accIds?: string[]): boolean {
    const line = (this.Amount ?? 0) > 0 ? this.Transaction?.Product : undefined;
    return Boolean(this.Model?.IsOrder) || super.filterAccId(accIds) || (line !== undefined && Boolean(accIds?.includes(line.Id)));
  }

  /** A line without a document can be answered by a payment, or paid once more. */
  protected override createActions(): HistoryItemActionViewModel[] {
    if (this.Model || !this.Transaction) return super.createActions();
    const { AddCreateActionForSpecificLineKind: onlySome, DocumentActions } = HistoryModuleOptions.Instance.HistoryList;
    const { LineOperationKind: kind = '' } = this.Transaction;
    const isRuble = ['RUB', 'RUR'].includes(this.accCurrIso ?? '');
    const isRepeatable = kind !== '' && kind !== charge && (!onlySome || repeatable.includes(kind));
    const isReceipt = (this.Amount ?? 0) > 0;
    const actions = isReceipt ? (kind ? ['create_opposite'] : []) : isRepeatable ? ['create_without_doc'] : [];
    return HistoryItemActionViewModel.prepareData(isRuble ? actions : [], DocumentActions);
  }
}

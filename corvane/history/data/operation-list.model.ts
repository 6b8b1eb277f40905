/*
 * Joins documents and statement lines into one list of operations. `setItems` stores what was
 * loaded, then `_merge` flattens it and passes it to one of two merging functions, picked by a
 * module option, whose result becomes `Items`. The base class first narrows the documents to the
 * chosen accounts; the pageable one merges its page as it came and keeps the counters beside it.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import type { HistoryListModel } from './history-list.model';
import type { StatementModel } from './statement.model';

/** The number of documents in a tab. */
export interface DocumentCount {
  statusType?: string;
  count: number;
  docType?: string;
}

/** The operations of a period: documents with the statement lines that belong to them, and lines without a document. */
export class OperationListModel {
  HistoryLists: HistoryListModel[] = [];
  Statements: StatementModel[] = [];
  /** The accounts that were chosen. */
  Products: ProductBaseModel[] = [];
  Items: TransactionItemModel[] = [];

  constructor(public DateRange: DateRangeModel) {}

  setItems(
    history: HistoryListModel[] | null | undefined,
    statements: StatementModel[] | null | undefined,
    selectProducts: ProductBaseModel[] | null | undefined,
    allProducts: ProductBaseModel[],
  ): void {
    this.HistoryLists = history ?? [];
    this.Statements = statements ?? [];
    this.Products = selectProducts ?? [];
    const ids = this.Products.map(({ Id }) => Id);
    // With no chosen accounts the lists stay whole instead of being filtered by an empty list of
    // ids. Only the input of the merge is narrowed: `HistoryLists` keeps the full lists.
    const lists = ids.length ? this.HistoryLists.map((list) => list.getListForProducts(ids)) : this.HistoryLists;
    this._merge(lists, allProducts);
  }

  /**
   * Reads `Statements` from the instance, so that field must be set before the call.
   */
  protected _merge(lists: HistoryListModel[], allProducts: ProductBaseModel[]): void {
    const documents = lists.flatMap(({ Documents }) => Documents ?? []);
    const transactions = this.Statements.flatMap(({ Transactions }) => Transactions);
    const { OnMergeItemsUseId } = HistoryModuleOptions.Instance.HistoryList;
    const merge = OnMergeItemsUseId ? TransactionItemModel.mergeItemsUseId : TransactionItemModel.mergeItemsV2;
    // Called without its class, so `this` is undefined inside either merging function.
    this.Items = merge(documents, transactions, allProducts);
  }
}

/** One page of operations from the server, with the counters of the tabs. */
export class OperationListPageableModel extends OperationListModel {
  CountList: DocumentCount[] = [];

  override setItems(
    history: HistoryListModel[] | null | undefined,
    statements: StatementModel[] | null | undefined,
    selectProducts: ProductBaseModel[] | null | undefined,
    allProducts: ProductBaseModel[],
    countList: DocumentCount[] = [],
  ): void {
    this.HistoryLists = history ?? [];
    this.Statements = statements ?? [];
    this.Products = selectProducts ?? [];
    // A call without counters empties those of the page before.
    this.CountList = countList;
    this._merge(this.HistoryLists, allProducts);
  }
}

/*
 * Collects the operations of a card as they are loaded and turns them into rows under day
 * captions. The raw items are the source: adding some rebuilds all groups and rows from them. The
 * filter model is kept beside the items but isn't applied to them here.
 */
import { groupBy } from 'corvane/core/utils/array.utils';
import { CardHistoryFilterFormViewModel } from './card-history-filter-form.view-model';
import { CardTransactionItemModel } from './card-transaction-item.model';
import { CardTransactionListItemViewModel } from './card-transaction-list-item.view-model';

/** The operations of one day. */
export interface CardHistoryGroup {
  /** The day's caption. */
  Key: string;
  Operations: CardTransactionListItemViewModel[];
}

/** The loaded part of a card's history, grouped by day. */
export class CardHistoryViewModel {
  Groups: CardHistoryGroup[] = [];
  IsInitialized = false;
  IsEmpty = true;
  Loading = false;
  readonly FilterModel = new CardHistoryFilterFormViewModel();

  private _items: CardTransactionItemModel[] = [];

  constructor(items?: CardTransactionItemModel[]) {
    if (items) this.addItems(items);
  }

  addItems(items: CardTransactionItemModel[]): void {
    // Builds a new array, so the caller's array is never changed.
    this._items = [...this._items, ...items];
    this.initializeGroups();
    this.IsInitialized = true;
  }

  clearItems(): void {
    // IsInitialized and IsEmpty keep their values until items are added again.
    this._items = [];
    this.Groups = [];
  }

  initializeGroups(): void {
    this.Groups = this.createOperationGroups();
    this.IsEmpty = !this.Groups.length;
  }

  createOperationGroups(): CardHistoryGroup[] {
    // Groups the whole list, not only the new items, so that a day split between two loads gets
    // one group.
    return groupBy(this._items, ({ groupDate }) => groupDate).map(({ Key, Values }) => ({
      Key,
      Operations: Values.map((item) => new CardTransactionListItemViewModel(item)),
    }));
  }
}

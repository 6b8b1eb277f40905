/*
 * Prepares one operation for display as a history row. Construction copies the item into display
 * fields at once, and the transaction type comes from the same note rules that choose the detail
 * rows.
 */
import { Money } from 'corvane/core/models/money';
import { noNote } from './card-operation.dto';
import { CardTransactionItemModel } from './card-transaction-item.model';
import { CardTransactionType, getTransactionKind } from './card-transaction-kinds';

/** A row of a card's history. */
export class CardTransactionListItemViewModel {
  Id = '';
  Title = '';
  Subtitle = '';
  Time = '';
  Balance?: Money;
  BalanceSign: '-' | '+' | '' = '';
  BalanceCssClass: 'green' | '' = '';
  IsInProcess = false;
  TransactionType?: CardTransactionType;
  LogoUrl?: string;

  constructor(private readonly _item?: CardTransactionItemModel) {
    this.initialize();
  }

  initialize(): void {
    // Without an item the row keeps its empty defaults.
    if (this._item) this.fromModel(this._item);
  }

  fromModel(item: CardTransactionItemModel): void {
    const hasNote = item.note !== noNote;
    this.Id = item.id;
    // With the note 'empty', an operation that has a category is titled by its merchant and the
    // category becomes the subtitle; without a category it gets the general title.
    this.Title = (hasNote ? item.note : item.mccCategory ? item.merchant : 'Прочие операции') ?? '';
    this.Subtitle = (!hasNote && item.mccCategory) || '';
    this.Time = item.datetime;
    this.Balance = new Money(item.summaDocNt, item.summaDocCur ?? '');
    // Anything but 'D' gets a plus, while the green colour needs exactly 'C'.
    this.BalanceSign = item.direction === 'D' ? '-' : '+';
    this.BalanceCssClass = item.direction === 'C' ? 'green' : '';
    this.IsInProcess = item.status === 'inprocess';
    this.TransactionType = getTransactionKind(item).type;
    this.LogoUrl = item.logoUrl;
  }
}

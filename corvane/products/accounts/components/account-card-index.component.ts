/*
 * Converts the documents of a card file into history items and shows them in portions. The
 * load-more list receives all of `Items` and reports through `onChange` which of them to show; the
 * template draws only those, kept in `shown`.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { HistoryItemTransactionSimpleCorporateComponent } from 'corvane/history/items/history-item-transaction-simple.component';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';
import { LoadmoreListComponent } from 'corvane/shared/components/load-more/loadmore-list.component';

/** The documents of an account's card file. */
@Component({
  selector: 'account-card-index',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemTransactionSimpleCorporateComponent, LoadmoreListComponent],
  template: `
    <kw-loadmore-list [items]="Items" [options]="options" (onChange)="shown = $event">
      @for (item of shown; track $index; let isLast = $last) {
        <history-item-transaction-simple showStatusOut [class.is-last]="isLast" [model]="item" />
      }
    </kw-loadmore-list>
  `,
})
export class AccountCardIndexComponent {
  Items: TransactionListItemViewModel[] = [];

  protected readonly options = { visibleCount: 50 };
  /**
   * Empty until the list first emits `onChange`, so no row is drawn before that.
   */
  protected shown: TransactionListItemViewModel[] = [];

  /**
   * Runs when a different model is bound and replaces the whole array. Documents added later to
   * the same model don't appear, because Angular sets an input only when its reference changes.
   */
  @Input({ required: true }) set cardIndex(cardIndex: AccountCardIndexModel) {
    this.Items = cardIndex.CardIndexDocument.map((document) => new TransactionListItemViewModel(new TransactionItemModel(document)));
  }
}

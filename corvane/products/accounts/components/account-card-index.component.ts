import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { HistoryItemTransactionSimpleCorporateComponent } from 'corvane/history/items/history-item-transaction-simple.component';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';

/** The documents of an account's card file. */
@Component({
  selector: 'account-card-index',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemTransactionSimpleCorporateComponent],
  template: `
    @for (item of Items; track $index; let isLast = $last) {
      <history-item-transaction-simple showStatusOut [class.is-last]="isLast" [model]="item" />
    }
  `,
})
export class AccountCardIndexComponent {
  Items: TransactionListItemViewModel[] = [];

  @Input({ required: true }) set cardIndex(cardIndex: AccountCardIndexModel) {
    this.Items = cardIndex.CardIndexDocument.map((document) => new TransactionListItemViewModel(new TransactionItemModel(document)));
  }
}

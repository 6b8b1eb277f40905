/*
 * Shows the operations that the base class has loaded as bare rows, without the shared list
 * content. The loader, the failure and the empty state come from `kw-load-state`; a retry calls
 * `init()`, and a click on a default action sends its link out through `routerAction`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HistoryItemTransactionSimpleCorporateComponent } from 'corvane/history/items/history-item-transaction-simple.component';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { HistoryListBaseComponent } from './history-list-base.component';

/** A plain list of operations, without days, filter or selection. */
@Component({
  selector: 'simple-history-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemTransactionSimpleCorporateComponent, LoadStateComponent, TranslatePipe],
  template: `
    <kw-load-state
      skeleton="historyItem"
      failedText="Не удалось загрузить операции"
      [loading]="Loading"
      [failed]="hasFailed"
      [empty]="!items.length"
      [emptyText]="CaptionForEmptyList"
      (retry)="init()"
    >
      @for (item of items; track item) {
        <history-item-transaction-simple [model]="item" />
      }
      <div whenEmpty>
        @for (action of defaultActions; track action.name) {
          <button type="button" class="{{ action.name }}" (click)="direct(action.link)">{{ action.caption | translate }}</button>
        }
      </div>
    </kw-load-state>
  `,
  styles: `
    button {
      min-height: var(--touch-target);
      color: var(--link);
    }

    .back {
      color: var(--text-muted);
    }
  `,
})
export class SimpleHistoryListComponent extends HistoryListBaseComponent {
  /**
   * The template takes both its rows and its emptiness from here: three loaded operations of which
   * none is `Visible` give the empty text and the actions. Each reading builds a new array, but
   * `track item` compares the items themselves, so the rows keep their elements.
   */
  protected get items(): TransactionListItemViewModel[] {
    return this.ListModel.FlatTransactions.filter(({ Visible }) => Visible) as TransactionListItemViewModel[];
  }
}

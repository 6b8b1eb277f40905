/*
 * Connects a list with its template: the parent hands in the model and the state of its loading,
 * and gets the user's wishes back through two outputs. Nothing is loaded or kept here, so a retry
 * has an effect only if the parent starts a loading, as the lists do with `init()`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { HistoryItemDocumentFactoryComponent } from 'corvane/history/items/history-item-document-factory.component';
import { HistoryItemOrderFactoryComponent } from 'corvane/history/items/history-item-order-factory.component';
import type { HistoryListViewModel } from 'corvane/history/view-models/history-list.view-model';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { HistoryGroupComponent } from './history-group.component';
import type { DefaultAction } from './history-list-base.component';

/** The operations of a history, by day or as one list, or the reason why there are none. */
@Component({
  selector: 'history-list-content',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    HistoryGroupComponent,
    HistoryItemDocumentFactoryComponent,
    HistoryItemOrderFactoryComponent,
    LoadStateComponent,
    TranslatePipe,
  ],
  templateUrl: './history-list-content.component.html',
})
export class HistoryListContentComponent {
  @Input({ required: true }) model!: HistoryListViewModel;
  @Input() loading = false;
  @Input() failed = false;
  @Input() withoutGroups = false;
  @Input() emptyText = '';
  /** The actions that an empty list offers. */
  @Input() defaultActions: DefaultAction[] = [];
  @Output() readonly retry = new EventEmitter<void>();
  @Output() readonly direct = new EventEmitter<string>();

  /**
   * The model stays the same object while its items change, so the rows are read from it anew and
   * not kept in a field. Rows without `Visible` are not left out by this getter, unlike in
   * `SimpleHistoryListComponent`.
   */
  protected get items(): TransactionListItemViewModel[] {
    return this.model.FlatTransactions as TransactionListItemViewModel[];
  }
}

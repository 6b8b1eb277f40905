/*
 * Chooses a component by the claim's `DocType` and hands the model on unchanged. Acquiring
 * requests and cash orders have components of their own; any other type, or a missing one, falls
 * to the general claim. With no model at all the general claim is chosen too, and it draws nothing
 * until a model arrives.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { HistoryItemAcquiringCorporateComponent } from './history-item-acquiring.component';
import { HistoryItemCashCorporateComponent } from './history-item-cash.component';
import { HistoryItemOrderCorporateComponent } from './history-item-order-corporate.component';

/** Draws a claim with the component for its kind. */
@Component({
  selector: 'history-item-order-factory',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemAcquiringCorporateComponent, HistoryItemCashCorporateComponent, HistoryItemOrderCorporateComponent],
  template: `
    @switch (model?.DocType) {
      @case (Types.acquiring_request) {
        <history-item-acquiring [model]="model" />
      }
      @case (Types.cash_order) {
        <history-item-cash [model]="model" />
      }
      @default {
        <history-item-order [model]="model" />
      }
    }
  `,
})
export class HistoryItemOrderFactoryComponent {
  @Input() model?: TransactionListItemViewModel;

  protected readonly Types = DocumentTypes;
}

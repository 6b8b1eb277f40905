import { ChangeDetectionStrategy, Component } from '@angular/core';

import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';
import { HistoryItemViewComponent } from './history-item-view.component';

/** A claim. */
@Component({
  selector: 'history-item-order',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemViewComponent],
  template: `
    @if (Model) {
      <history-item-view [model]="Model" [showDetails]="showDetails" (toAction)="toAction($event)" />
    }
  `,
})
export class HistoryItemOrderCorporateComponent extends HistoryItemTransactionCorporateBaseComponent {}

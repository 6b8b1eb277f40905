import { ChangeDetectionStrategy, Component } from '@angular/core';

import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';
import { HistoryItemViewComponent } from './history-item-view.component';

/** A request for a payment from another company. It shows the document's own details. */
@Component({
  selector: 'history-item-payment-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemViewComponent],
  template: `
    @if (Model && !showDetails) {
      <history-item-view [model]="Model" [loading]="IsActing" (toAction)="toAction($event)" />
    }
  `,
})
export class HistoryItemPaymentRequestComponent extends HistoryItemTransactionCorporateBaseComponent {}

import { ChangeDetectionStrategy, Component } from '@angular/core';

import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';
import { HistoryItemViewComponent } from './history-item-view.component';

/** A claim for somebody else's payment. Its details are those of the document itself. */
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

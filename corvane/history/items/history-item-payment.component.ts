import { ChangeDetectionStrategy, Component } from '@angular/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';
import { HistoryItemViewComponent } from './history-item-view.component';

/** A payment in rubles. */
@Component({
  selector: 'history-item-payment',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemViewComponent, KeyValueComponent],
  template: `
    @if (Model) {
      <history-item-view [model]="Model" [loading]="IsActing" [showDetails]="showDetails" (toAction)="toAction($event)">
        @if (Model.CorrBankCorrAccount; as account) {
          <app-key-value belowDetails key="Корр. счёт банка" [value]="account" />
        }
      </history-item-view>
    }
  `,
})
export class HistoryItemPaymentComponent extends HistoryItemTransactionCorporateBaseComponent {}

import { ChangeDetectionStrategy, Component } from '@angular/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';
import { HistoryItemViewComponent } from './history-item-view.component';

/** A statement line, or a document whose kind has no component of its own. */
@Component({
  selector: 'history-item-transaction',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [HistoryItemViewComponent, KeyValueComponent, MoneyComponent],
  template: `
    @if (Model) {
      <history-item-view [model]="Model" [loading]="IsActing" [showDetails]="showDetails" (toAction)="toAction($event)">
        <div aboveDetails>
          <kw-money showPlusSign [amount]="Model.MoneyAmount?.Amount" [currency]="Model.MoneyAmount?.Currency" />
          @if (Model.AmountCredit) {
            <br /><kw-money showPlusSign [amount]="Model.AmountCredit" [currency]="Model.CreditAccCurrIso" />
          }
        </div>
        <div belowDetails>
          @if (Model.CorrAccNumber) {
            <app-key-value key="Счет зачисления" [value]="Model.CorrAccNumber" />
          }
          @if (Model.AccNumber) {
            <app-key-value key="Счет списания комиссии" [value]="Model.AccNumber" />
          }
          @if (Model.CorrBankCorrAccount) {
            <app-key-value key="Корр. счёт банка" [value]="Model.CorrBankCorrAccount" />
          }
        </div>
      </history-item-view>
    }
  `,
})
export class HistoryItemTransactionCorporateComponent extends HistoryItemTransactionCorporateBaseComponent {}

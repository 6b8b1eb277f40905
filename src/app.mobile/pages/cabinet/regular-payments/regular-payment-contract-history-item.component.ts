/*
 * Lists the details of one run of a regular payment as rows of keys and values. The data flows one
 * way, from the input to the rows, and the row with the bank's reason appears only if declineInfo
 * isn't empty. The host has display: contents, so the heading and the rows take part directly in
 * the layout of the parent.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { RegularPaymentRunDto } from 'corvane/regular-payment/regular-payment.dto';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';

/** A payment under a contract, or the reason why the bank didn't make it. */
@Component({
  selector: 'regular-payment-contract-history-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, TranslatePipe],
  template: `
    <h2>{{ 'Платёж' | translate }}</h2>
    <app-key-value key="Получатель" [value]="historyItem.receiver" />
    <app-key-value key="Сумма" [value]="historyItem.amount" [currency]="historyItem.currency" />
    <app-key-value key="Счёт списания" [value]="historyItem.payerAccount" />
    <app-key-value key="Счёт получателя" [value]="historyItem.receiverAccount" />
    <app-key-value key="Назначение платежа" [value]="historyItem.purpose" />
    @if (historyItem.declineInfo) {
      <app-key-value key="Причина отказа" [value]="historyItem.declineInfo" />
    }
  `,
  styles: ':host { display: contents; }',
})
export class RegularPaymentContractHistoryItemComponent {
  /**
   * Read without a null check, so the parent must have chosen a payment before it renders this
   * component.
   */
  @Input({ required: true }) historyItem!: RegularPaymentRunDto;
}

/*
 * Draws the details of one incoming transfer: the head with sum and payer, then rows of keys and
 * values. The date row prefers the payment date and shows it with the time; without one it falls
 * back to the document's date, whose format has no time. The tax row appears just when the
 * transfer carries a tax value.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

import { SbpTransferDto } from 'corvane/sbp-b2b/transfers/sbp-transfer.dto';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { TransferHeadComponent } from './transfer-head.component';

/** An incoming transfer. */
@Component({
  selector: 'sbp-hub-incoming-doc-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateFormatPipe, FormatAccountNumberPipe, KeyValueComponent, TransferHeadComponent],
  template: `
    @if (data) {
      <transfer-head [data]="data" [name]="data.fullname" />
      <app-key-value key="ИНН" [value]="data.corrInn" />
      <app-key-value
        key="Дата"
        [value]="data.paymentDate || data.docDate | dateFormat: (data.paymentDate ? 'dd.MM.yyyy HH:mm' : 'dd.MM.yyyy')"
      />
      <app-key-value key="Счёт зачисления" [value]="data.accNumber | formatAccountNumber" />
      <app-key-value key="Торговая точка" [value]="data.brandName" />
      <app-key-value key="Назначение платежа" [value]="data.description" />
      @if (data.nds) {
        <app-key-value key="НДС">{{ data.nds }} ₽</app-key-value>
      }
      <app-key-value key="Номер в СБП" [value]="data.sbpRef" />
    }
  `,
})
export class SbpHubIncomingDocumentItemComponent {
  /**
   * May be missing: the template then draws nothing, so a parent can place the component before a
   * transfer is chosen.
   */
  @Input() data?: SbpTransferDto;
  @Output() readonly close = new EventEmitter<void>();
}

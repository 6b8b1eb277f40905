/*
 * Turns the transfer's model into labelled rows and draws one key-value line for each row that has
 * a value. The rows are computed anew whenever the template reads them, and are tracked by their
 * labels, which must therefore stay unique.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { PaymentFields } from 'corvane/history/view-models/history-item.view-model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';

/** The two cards of a transfer. The bank sends only a part of the payee's number. */
@Component({
  selector: 'app-card-b2c-transfer-doc-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent],
  template: `
    @for (row of rows; track row.key) {
      <app-key-value [key]="row.key" [value]="row.value" [currency]="row.currency" />
    }
  `,
})
export class CardB2cTransferDocInfoComponent {
  @Input() Model?: DocumentBaseModel & PaymentFields;

  protected get rows(): { key: string; value?: string | number; currency?: string }[] {
    // The empty default keeps a missing card number from becoming a lone asterisk;
    // '1234567890123456' becomes '*3456'.
    const { CardNumber = '', CardReceiverMask = '', DocDate, DocNumber, FeeAmount } = this.Model ?? {};
    // The filter drops falsy values, so a fee of the number 0 gets no row either.
    return [
      { key: 'Карта отправителя', value: CardNumber && `*${CardNumber.slice(-4)}` },
      { key: 'Карта получателя', value: CardReceiverMask },
      { key: 'Комиссия', value: FeeAmount, currency: 'RUB' },
      { key: 'Номер документа', value: DocNumber },
      { key: 'Дата документа', value: formatDateTostring(DocDate) },
    ].filter(({ value }) => value);
  }
}

/*
 * Presents a request for a QR code as a document with a title and a table of details. `fromDto`
 * wraps the answer in an `SbpQrCodeItemModel`, and the title and the rows are read from that item,
 * so the table has content only after `fromDto`.
 */
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { SbpQrCodeItemModel } from 'corvane/sbp-b2b/applications/sbp-qr-code-item.model';
import type { SbpQrCodeItemDto } from './sbp-payment-qr-code.dto';

/** The request for a QR code in the list of claims, where other employees sign it. */
export class SbpPaymentLinkOrderModel extends DocumentBaseModel {
  private _code?: SbpQrCodeItemModel;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.payment_link_request);
    this.offActions = [DocumentActions.copy, DocumentActions.print, DocumentActions.update];
  }

  override fromDto(dto: SbpQrCodeItemDto): void {
    super.fromDto(dto);
    this._code = new SbpQrCodeItemModel(dto);
    // Set after `super.fromDto`, so that the title of the code wins over one set by the base
    // class.
    this.Title = this._code.Title;
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    const { Amount, NameTtTsp, PaymentPurpose, SbpPayload, TotalTaxAmount, Uip } = this._code ?? {};
    // Zero counts as no sum: an amount of 0 or none shows the text that the payer decides.
    const money = (amount?: number) => (amount ? { amount, currencyISO: 'RUB' } : undefined);
    return super.createDetailsTable([
      ['Торговая точка', NameTtTsp],
      ['Сумма', money(Amount) ?? 'Сумму указывает плательщик'],
      ['НДС', money(TotalTaxAmount)],
      ['Назначение платежа', PaymentPurpose],
      ['УИП', Uip],
      ['Ссылка', SbpPayload],
    ]);
  }
}

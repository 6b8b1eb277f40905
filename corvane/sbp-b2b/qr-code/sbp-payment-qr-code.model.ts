/*
 * Carries a request for a QR code from the form to the server. The form's `updateModel` fills the
 * fields and `toDto` copies them without checks or conversion, so units and formats must be right
 * beforehand.
 */
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { SbpPaymentQrCodeDto } from './sbp-payment-qr-code.dto';

/** A request for a QR code with its payment link. */
export class SpbPaymentQrCodeModel extends DocumentBaseModel {
  AccId?: DocumentId;
  LinkType?: string;
  MerchantRef?: string;
  Amount?: number | null;
  PaymentPurpose?: string;
  RedirectUrl?: string;
  LinkLifeTime?: number;
  TakeTax?: boolean;
  /**
   * Text in kopecks, although `Amount` is in rubles: VAT of 20 rubles is "2000".
   */
  TotalTaxAmount?: string | null;
  QrcIsNeeded?: boolean;
  Uip?: string;
  NameTtTsp?: string;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.payment_link_request);
  }

  /**
   * A new request has no `id` key at all. In JSON, undefined fields disappear too, whereas a null
   * amount is sent as null.
   */
  override toDto(): SbpPaymentQrCodeDto {
    return {
      ...(this.Id === undefined ? {} : { id: this.Id }),
      accId: this.AccId,
      linkType: this.LinkType,
      merchantRef: this.MerchantRef,
      amount: this.Amount,
      paymentPurpose: this.PaymentPurpose,
      redirectUrl: this.RedirectUrl,
      linkLifeTime: this.LinkLifeTime,
      takeTax: this.TakeTax,
      totalTaxAmount: this.TotalTaxAmount,
      qrcIsNeeded: this.QrcIsNeeded,
      uip: this.Uip,
      nameTtTsp: this.NameTtTsp,
    };
  }
}

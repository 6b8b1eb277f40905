import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { numberOrNone } from 'corvane/products/core/models/product-base.model';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import type { SbpOutgoingOrderDto } from './sbp-outgoing-payment.dto';

/** A transfer that the company has paid by a QR code or a link. */
export class SbpOuntgoingPaymentOrderModel extends DocumentTransferBaseModel {
  override Title = 'Исходящий платеж СБП';
  AmountAll?: number;
  CommisionAmount?: number;
  Email?: string;
  /** The payer. */
  FullName?: string;
  INN?: string;
  KPP?: string;
  /** The payee and their bank. */
  CorrInn?: string;
  LegalName?: string;
  BrandName?: string;
  RcvBankName?: string;
  Description?: string;
  /** The VAT in the amount. */
  NDS?: number;
  /** The id of the transfer in the payment system. */
  SbpId?: string;
  PaymentDate?: Date;
  CurrCodeIso?: string;
  /** The paid code; one of the type "QRDyn" can only be paid once. */
  QrCodeId?: string;
  QrCodeType?: string;
  /** The merchant's page to which the payer returns. */
  RedirectUrl?: string;

  constructor(dto?: SbpOutgoingOrderDto) {
    super(DocumentModules.rozuvoz, DocumentTypes.outgoing_sbp_transfers_b2b);
    // The payment belongs to its code and can't be copied: another payment starts from a code again.
    this.offActions = [DocumentActions.copy];
    if (dto) this.fromDto(dto);
  }

  /** The payee, for lists. */
  get Contragent(): { Fullname?: string; Inn?: string } {
    return { Fullname: this.LegalName || this.BrandName, Inn: this.CorrInn };
  }

  override fromDto(dto: SbpOutgoingOrderDto): void {
    super.fromDto(dto);
    this.AmountAll = numberOrNone(dto.amountAll);
    this.CommisionAmount = numberOrNone(dto.commissionAmount);
    this.Email = dto.email;
    this.FullName = dto.fullname;
    this.INN = dto.inn;
    this.KPP = dto.kpp;
    this.CorrInn = dto.corrInn;
    this.LegalName = dto.legalName;
    this.BrandName = dto.brandName;
    this.RcvBankName = dto.rcvBankName;
    this.Description = dto.description;
    this.NDS = numberOrNone(dto.totalTaxNdsAmount);
    this.SbpId = dto.sbpRef;
    this.PaymentDate = parseDate(dto.paymentDate) ?? undefined;
    this.CurrCodeIso = dto.accCurrIso;
    this.QrCodeId = dto.qrcRef;
    this.QrCodeType = dto.qrcType;
    this.RedirectUrl = dto.redirectUrl;
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    const money = (amount?: number) => ({ amount, currencyISO: this.CurrCodeIso });
    return super.createDetailsTable([
      ['Торговая точка', this.BrandName],
      ['Банк получателя', this.RcvBankName],
      ['Комиссия за перевод', money(this.CommisionAmount)],
      ['НДС', money(this.NDS)],
      ['Номер в СБП', this.SbpId],
    ]);
  }
}

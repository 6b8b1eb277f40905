import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentStatuses, isAwaitingOthers, isWithAuthor } from 'corvane/document/core/document-statuses';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { numberOrNone } from 'corvane/products/core/models/product-base.model';
import type { SbpQrCodeItemDto } from 'corvane/sbp-b2b/qr-code/sbp-payment-qr-code.dto';
import { getStatusCaption } from 'corvane/sbp-b2b/transfers/transfer-status';
import { qrStatusCaptions, SbpQrStatus } from './sbp-qr-status.enum';

const badges: Record<string, DocumentStatuses | undefined> = {
  [SbpQrStatus.Active]: DocumentStatuses.new,
  [SbpQrStatus.Paid]: DocumentStatuses.end,
  [SbpQrStatus.Expired]: DocumentStatuses.cancel,
  [SbpQrStatus.Closed]: DocumentStatuses.cancel,
};

/** A QR code in the list of the company's codes. */
export class SbpQrCodeItemModel {
  Id?: DocumentId;
  DocNumber?: string;
  QrCodeDocDate?: Date;
  IsSingle = false;
  Amount?: number;
  /** In rubles. */
  TotalTaxAmount?: number;
  PaymentPurpose?: string;
  NameTtTsp?: string;
  Uip?: string;
  /** Moscow time, as the server writes it. */
  ExpiredTime?: string;
  /** The link itself. */
  SbpPayload?: string;
  /** The status in the payment system; a code that hasn't been sent only has a document's status. */
  SbpStatus?: string;
  StatusCaption?: string;
  /** The actions that the user may take with the code's document. */
  Actions: string[];

  constructor(dto: SbpQrCodeItemDto) {
    const kopecks = numberOrNone(dto.totalTaxAmount);
    this.Id = dto.id;
    this.DocNumber = dto.docNumber;
    this.QrCodeDocDate = parseDate(dto.docDate) ?? undefined;
    this.IsSingle = dto.linkType === '1';
    this.Amount = numberOrNone(dto.amount);
    this.TotalTaxAmount = kopecks === undefined ? undefined : kopecks / 100;
    this.PaymentPurpose = dto.paymentPurpose;
    this.NameTtTsp = dto.nameTtTsp;
    this.Uip = dto.uip;
    this.ExpiredTime = dto.expiredTime;
    this.SbpPayload = dto.sbpPayload;
    // The document is done as soon as the code is issued, which doesn't mean that anybody has paid.
    const status = dto.sbpStatus ?? (dto.status === DocumentStatuses.end ? SbpQrStatus.Active : undefined);
    this.SbpStatus = status ?? dto.status;
    this.StatusCaption = status ? (qrStatusCaptions[status as SbpQrStatus] ?? status) : getStatusCaption(dto);
    this.Actions = assertArray(dto.actions);
  }

  get Title(): string {
    return this.IsSingle ? 'Одноразовый QR-код' : 'Многоразовый QR-код';
  }

  /** Whether the code still has to be signed or sent. */
  get IsWithAuthor(): boolean {
    return this._hasNotLeft && !isAwaitingOthers(this.Actions);
  }

  get IsAwaitingOthers(): boolean {
    return this._hasNotLeft && isAwaitingOthers(this.Actions);
  }

  /** A document's status of the same colour. */
  get Badge(): string | undefined {
    return badges[this.SbpStatus ?? ''] ?? this.SbpStatus;
  }

  private get _hasNotLeft(): boolean {
    return !this.SbpPayload && isWithAuthor(findEnumValue(DocumentStatuses, this.SbpStatus));
  }
}

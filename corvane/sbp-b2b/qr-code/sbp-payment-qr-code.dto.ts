import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentBaseDto } from 'corvane/document/models/document-base.model';

/** A request for a QR code with its payment link. */
export interface SbpPaymentQrCodeDto {
  accId?: DocumentId;
  /** "1" for a code that is paid once, "2" for one that is paid again and again. */
  linkType?: string;
  merchantRef?: string;
  /** In rubles; null when the payer decides. */
  amount?: number | string | null;
  paymentPurpose?: string;
  redirectUrl?: string;
  /** In minutes. */
  linkLifeTime?: number;
  takeTax?: boolean;
  /** In kopecks. */
  totalTaxAmount?: string | null;
  qrcIsNeeded?: boolean;
  uip?: string;
  nameTtTsp?: string;
}

/** The code in the list of the company's codes. */
export interface SbpQrCodeItemDto extends Omit<DocumentBaseDto, 'id'>, SbpPaymentQrCodeDto {
  id?: DocumentId;
  /** Moscow time, without a zone. */
  expiredTime?: string;
  /** The link itself. */
  sbpPayload?: string;
  sbpStatus?: string;
}

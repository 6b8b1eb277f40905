import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';
import type { TemplateDescriptionDto } from 'corvane/template/template-description.model';

/** Under what the form hides the number of a receiving card, and the order that it fills. */
export interface CardTransferKeysDto {
  keyId: string;
  /** For the bank's eyes only: RSA, SPKI in Base64. */
  publicKey: string;
  /** For the company's own copies and templates: AES, 32 bytes in Base64. */
  storageKey: string;
  /** Each order is paid once. */
  orderId: string;
  orderNumber: string;
}

export interface CardTransferDto extends DocumentTransferDto {
  cardId?: DocumentId;
  /** Of the paying card, with its middle hidden. */
  cardNumber?: string;
  feeAmount?: number | string;
  description?: string;
  orderId?: string;
  orderNumber?: string;
  cardReceiverMask?: string;
  rsaKeyId?: string;
  /** The receiving card for the bank, and for who repeats the transfer. */
  panData?: string;
  panData2?: string;
  email?: string;
  template?: TemplateDescriptionDto;
  /** Of a template: when it was made and last changed. */
  createStamp?: string;
  changeStamp?: string;
}

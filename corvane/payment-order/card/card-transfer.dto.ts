import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';
import type { TemplateDescriptionDto } from 'corvane/template/template-description.model';

/** The keys that encrypt the receiving card's number, and the order of the transfer. */
export interface CardTransferKeysDto {
  keyId: string;
  /** For the number that only the bank can read: RSA, SPKI in Base64. */
  publicKey: string;
  /** For the company's own copies and templates: AES, 32 bytes in Base64. */
  storageKey: string;
  /** Each order can only be paid once. */
  orderId: string;
  orderNumber: string;
}

export interface CardTransferDto extends DocumentTransferDto {
  cardId?: DocumentId;
  /** The number of the paying card, masked. */
  cardNumber?: string;
  feeAmount?: number | string;
  description?: string;
  orderId?: string;
  orderNumber?: string;
  cardReceiverMask?: string;
  rsaKeyId?: string;
  /** The receiving card's number, encrypted for the bank and for a repetition of the transfer. */
  panData?: string;
  panData2?: string;
  email?: string;
  template?: TemplateDescriptionDto;
  /** Only in a template: the dates of its creation and last change. */
  createStamp?: string;
  changeStamp?: string;
}

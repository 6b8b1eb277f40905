import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';

/** A transfer as the form sends it to the bank. */
export interface SbpOutgoingPaymentDto {
  accId?: DocumentId;
  amount?: number | string;
  commissionAmount?: number | string;
  rcvBic?: string;
  rcvBankName?: string;
  email?: string;
  memberRef?: string;
  description?: string;
  takeTaxNds?: boolean | string;
  totalTaxNdsAmount?: number | string;
  qrcRef?: string;
  qrcType?: string;
  agentRef?: string;
  legalRef?: string;
  legalName?: string;
  corrInn?: string;
  merchantRef?: string;
  brandName?: string;
  address?: string;
  mcc?: string;
  commissionCurrIso?: string;
  internalTxRef?: string;
}

/** The bank's answer to it, in which some fields have other names. */
export interface SbpOutgoingAnswerDto extends Omit<SbpOutgoingPaymentDto, 'address' | 'rcvBic'>, Omit<DocumentTransferDto, 'amount'> {
  adress?: string;
  rcvBik?: string;
  extEntityRef?: string;
  uipRef?: string;
  fraudScore?: string | number;
}

/** A stored transfer. */
export interface SbpOutgoingOrderDto extends SbpOutgoingPaymentDto, Omit<DocumentTransferDto, 'amount' | 'accId'> {
  amountAll?: number | string;
  fullname?: string;
  inn?: string;
  kpp?: string;
  /** The id of the transfer in the payment system. */
  sbpRef?: string;
  paymentDate?: string;
  accCurrIso?: string;
  /** The merchant's page to which the payer returns. */
  redirectUrl?: string;
}

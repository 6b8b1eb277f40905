/*
 * Describes the payment in the form in which it is exchanged with the bank. Nearly everything is
 * optional, numbers and flags may come as text, and a list may come as a single object, so code
 * that reads these types has to normalize them first.
 */
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';

export interface CurrOperationDto {
  operCode?: string;
  currCode?: string;
  amount?: number | string;
}

/** A contract of the payment with its operations. */
export interface UniqueContractNumberDto {
  id?: DocumentId;
  uniqueContractNumber?: string;
  /**
   * A day with a fixed midnight ending, such as 2027-01-31T00:00:00.000Z.
   */
  repatriationEstimate?: string;
  /**
   * A single operation may come without a list around it; it is read as a list of one.
   */
  operList?: CurrOperationDto | CurrOperationDto[];
  contractId?: DocumentId;
  contractNum?: string;
  contractDate?: string;
}

/** The company's data for foreign banks. */
export interface PayerInfoDto {
  name?: string;
  address?: string;
  place?: string;
}

export interface TakenChargeDto {
  amount?: number | string;
  currCodeIso?: string;
}

/** A payment in a foreign currency. */
export interface PaymentOrderCurrDto extends DocumentTransferDto {
  docDate?: string;
  inn?: string;
  currCodeIso?: string;
  corrFullname?: string;
  corrAddress?: string;
  corrPlace?: string;
  corrCountryCode?: string;
  corrBankSwift?: string;
  corrBankName?: string;
  intermediaryBankSwift?: string;
  isSelf?: boolean | string;
  isOurBank?: boolean | string;
  isDraft?: boolean | string;
  /**
   * May be missing in an answer even if it was sent, so the form also recognizes such a payment
   * without it.
   */
  isMultiCurr?: boolean | string;
  /**
   * Left undefined when the payment is in another currency than the account's; the sum then stands
   * in the amount.
   */
  payAmount?: number | string;
  description?: string;
  additionalInfo?: string;
  chargesType?: string;
  chargesAccId?: DocumentId;
  chargesConvAccId?: DocumentId;
  payerName?: string;
  payerAddress?: string;
  payerPlace?: string;
  uniqueContractNumberList?: UniqueContractNumberDto | UniqueContractNumberDto[];
  /** The fees that the bank has taken, once the payment is made. */
  takenCharges?: TakenChargeDto | TakenChargeDto[];
  notifyReceiverEnabled?: boolean | string;
  notifyReceiverPhone?: string;
  notifyReceiverEmail?: string;
}

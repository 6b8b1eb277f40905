import type { DocumentId } from 'corvane/document/core/document-identity';

/** A transfer in a list. */
export interface SbpTransferDto {
  id: DocumentId;
  docDate: string;
  docNumber?: string;
  amount?: number | string;
  status?: string;
  statusCaption?: string;
  signStatus?: number | string;
  /** The actions that the user may take. */
  actions?: string | string[];
  description?: string;
  accNumber?: string;
  accCurrIso?: string;
  paymentDate?: string;
  sbpRef?: string;
  brandName?: string;
  corrInn?: string;
  /** The payer. */
  fullname?: string;
  /** The VAT of an incoming transfer, in rubles. */
  nds?: number | string;
  /** Only in outgoing transfers: the payee, their bank and the commission. */
  legalName?: string;
  rcvBankName?: string;
  commissionAmount?: number | string;
  totalTaxNdsAmount?: number | string;
}

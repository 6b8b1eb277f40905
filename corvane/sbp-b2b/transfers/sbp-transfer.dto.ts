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
  /** What the user may do with it. */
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
  /** Of an incoming transfer, in rubles. */
  nds?: number | string;
  /** Of an outgoing one: whom it paid, at which bank, and what the bank took. */
  legalName?: string;
  rcvBankName?: string;
  commissionAmount?: number | string;
  totalTaxNdsAmount?: number | string;
}

import type { DocumentBaseDto } from 'corvane/document/models/document-base.model';

/** The claim for a regular payment, and the contract that the bank makes from it. */
export interface RegularPaymentDto extends DocumentBaseDto {
  payerAccount?: string;
  receiver?: string;
  receiverInn?: string;
  receiverKpp?: string;
  receiverBankBik?: string;
  receiverBankName?: string;
  receiverAccount?: string;
  receiverBankCorrAccount?: string;
  /** A member of `RegularPaymentType`. */
  amountType?: number | string;
  payPeriod?: string;
  ground?: string;
  amount?: number;
  percent?: number;
  periodWeek?: number;
  periodMonth?: string;
  payTime?: string;
  groundCode?: string;
  ndsTypeId?: number | string;
  regPayId?: number | string;
  /** When the bank pays for the first time. */
  firstPayment?: string;
}

/** A payment that the bank has made under a contract. */
export interface RegularPaymentRunDto {
  id: string;
  date: string;
  amount: number | string;
  currency?: string;
  purpose?: string;
  receiver?: string;
  payerAccount?: string;
  receiverAccount?: string;
  /** Why there was no payment. */
  declineInfo?: string;
}

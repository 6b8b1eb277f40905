import type { DocumentId } from 'corvane/document/core/document-identity';

/** The account that receives the money at the end: one of the company or one at another bank. */
export interface ReturnAccountDto {
  endAccId?: DocumentId;
  endAccNumber?: string;
  endBankBik?: string;
}

/** The claim to open a deposit in the server's format. */
export interface DepositRequestDto extends ReturnAccountDto {
  /** The id of the programme. A personal offer has an `offerRef` instead. */
  progContrId?: number | string;
  offerRef?: number | string;
  amount: number;
  /** "YYYY-MM-DD" */
  endDate: string;
  /** The account that pays. Undefined when the company pays later. */
  accId?: DocumentId;
}

import type { DocumentId } from 'corvane/document/core/document-identity';

/** Where the money goes at the end: an own account, or one at another bank. */
export interface ReturnAccountDto {
  endAccId?: DocumentId;
  endAccNumber?: string;
  endBankBik?: string;
}

/** The claim to open a deposit. */
export interface DepositRequestDto extends ReturnAccountDto {
  /** The programme, or else the personal offer. */
  progContrId?: number | string;
  offerRef?: number | string;
  amount: number;
  /** "YYYY-MM-DD" */
  endDate: string;
  /** The account that pays; none when the company tops the deposit up later. */
  accId?: DocumentId;
}

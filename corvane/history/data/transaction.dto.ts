import type { PosDto } from './pos.model';
import type { TaxDto } from './tax.model';

/** A line in the statement of an account. */
export interface StatementLineDto {
  id: string | number;
  amount: string | number;
  /** 1 for outgoing money. */
  line_is_debet: string | number;
  curr_code_iso?: string;
  line_description?: string;
  doc_date?: string;
  doc_number?: string;
  /** The id of the document that led to this line. */
  ext_doc_id?: string;
  line_value_date?: string;
  line_operation_kind?: string;
  corr_acc_number?: string;
  corr_bank_corr_account?: string;
  corr_bank_bik?: string;
  corr_bank_name?: string;
  corr_bank_place?: string;
  corr_inn?: string;
  corr_kpp?: string;
  corr_fullname?: string;
  acc_number?: string;
  bank_corr_account?: string;
  bank_bik?: string;
  bank_name?: string;
  bank_place?: string;
  inn?: string;
  kpp?: string;
  fullname?: string;
}

/** The same line from a request for a single line: here the amount is signed. */
export interface SingleLineDto {
  amountAll: string | number;
  /** The name of a member of `ContragentTypes`. */
  corrType?: string;
  currCodeIso?: string;
  description?: string;
  docDate?: string;
  docNumber?: string;
  urgenttype?: string;
  opertype?: string;
  corrAccNumber?: string;
  corrBankCorrAccount?: string;
  corrBankBik?: string;
  corrBankName?: string;
  corrBankPlace?: string;
  corrInn?: string;
  corrKpp?: string;
  corrFullname?: string;
  accNumber?: string;
  bankCorrAccount?: string;
  bankBik?: string;
  bankName?: string;
  bankPlace?: string;
  inn?: string;
  kpp?: string;
  fullname?: string;
}

/** An operation in the paged history, in the format of a document. */
export interface TransactionDto {
  docId?: string | number;
  docNumber?: string;
  docDate?: string;
  amount?: string | number;
  /** "false" for incoming money. */
  debet?: string;
  currCodeIso?: string;
  docType?: string;
  docModule?: string;
  corrAccNumber?: string;
  corrFullname?: string;
  corrInn?: string;
  corrKpp?: string;
  inn?: string;
  kpp?: string;
  fullname?: string;
  accNumber?: string;
  dateForFilter?: string;
  description?: string;
  /** The terminal of a card operation. */
  pos?: PosDto;
  /** The tax fields of a payment to the budget. */
  tax?: TaxDto;
}

/*
 * Copies a statement's head from the server's field names to the model's, converts its lines to
 * transactions and prepares the two addresses for printing it. Everything happens once in the
 * constructor, so later changes to Id or Lines reach neither the converted lines nor the
 * addresses.
 */
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { assertArray } from 'corvane/core/utils/array.utils';
import type { StatementDto } from 'corvane/history/data/statement.dto';
import type { StatementLineDto } from 'corvane/history/data/transaction.dto';
import { TransactionModel } from 'corvane/history/data/transaction.model';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';

/** The head of a statement, with the server's data about the owner and the bank of the account. */
export interface StatementCorporateDto extends Partial<StatementDto> {
  head_stmnt_date?: string;
  head_stmnt_actuality_date?: string;
  head_closing_balance_avaliable?: string;
  fullname?: string;
  inn?: string;
  kpp?: string;
  bank_bik?: string;
  bank_name?: string;
  bank_corr_account?: string;
  bank_place?: string;
  last_operation_date?: string;
}

export class StatementCorporateModel {
  Id: string;
  HeadAccountNumber?: string;
  HeadCurrCode?: string;
  HeadStmntDate?: string;
  HeadStmntDateFrom?: string;
  HeadStmntDateTo?: string;
  HeadStmntActualityDate?: string;
  /**
   * Balances and turnovers stay the text that the server sent, so they have to be parsed before
   * any calculation.
   */
  HeadOpeningBalance?: string;
  HeadCreditTurnover?: string;
  HeadDebetTurnover?: string;
  HeadClosingBalance?: string;
  HeadClosingBalanceAvaliable?: string;
  Fullname?: string;
  Inn?: string;
  Kpp?: string;
  BankBik?: string;
  BankName?: string;
  BankCorrAccount?: string;
  BankPlace?: string;
  LastOperationDate?: Date;
  Lines: StatementLineDto[];
  ConvertedLines: TransactionModel[];
  DocUri: string;
  PdfUri: string;

  constructor(dto: StatementCorporateDto) {
    this.Id = String(dto.id ?? '');
    this.HeadAccountNumber = dto.head_account_number;
    this.HeadCurrCode = dto.head_curr_code;
    this.HeadStmntDate = dto.head_stmnt_date;
    this.HeadStmntDateFrom = dto.head_stmnt_date_from;
    this.HeadStmntDateTo = dto.head_stmnt_date_to;
    this.HeadStmntActualityDate = dto.head_stmnt_actuality_date;
    this.HeadOpeningBalance = dto.head_opening_balance;
    this.HeadCreditTurnover = dto.head_credit_turnover;
    this.HeadDebetTurnover = dto.head_debet_turnover;
    this.HeadClosingBalance = dto.head_closing_balance;
    this.HeadClosingBalanceAvaliable = dto.head_closing_balance_avaliable;
    this.Fullname = dto.fullname;
    this.Inn = dto.inn;
    this.Kpp = dto.kpp;
    this.BankBik = dto.bank_bik;
    this.BankName = dto.bank_name;
    this.BankCorrAccount = dto.bank_corr_account;
    this.BankPlace = dto.bank_place;
    // A date that parses to null is stored as undefined, to suit the optional field.
    this.LastOperationDate = parseDate(dto.last_operation_date) ?? undefined;
    this.Lines = assertArray(dto.lines);
    // Gives one transaction for each line, in the same order, so an index in one array fits the
    // other.
    this.ConvertedLines = this.Lines.map((line) => {
      const transaction = new TransactionModel();
      transaction.fromLine(line);
      return transaction;
    });
    const { GetStatementsAsDoc, GetStatementsAsPdf } = StatementHistoryEndPoints.Instance;
    // Relies on Id being set above: the id 15 gives "?print_mode=with_lines&doc_ids=15". The text
    // starts the query itself, so the end points it is appended to mustn't contain one already.
    const query = `?print_mode=with_lines&doc_ids=${this.Id}`;
    this.DocUri = GetStatementsAsDoc + query;
    this.PdfUri = GetStatementsAsPdf + query;
  }
}

import type { StatementLineDto } from './transaction.dto';

/** The statement of an account for a period: opening balance, turnovers, closing balance and lines. */
export interface StatementDto {
  id: string;
  acc_id: string;
  head_account_number: string;
  /** The currency's number, such as "643". */
  head_curr_code: string;
  head_stmnt_date_from: string;
  head_stmnt_date_to: string;
  head_opening_balance: string;
  head_credit_turnover: string;
  head_debet_turnover: string;
  head_closing_balance: string;
  lines_count_credit: number;
  lines_count_debet: number;
  /** Missing when only balances and turnovers were requested. */
  lines?: StatementLineDto[];
  /** The balance at the end of each day with operations, if it was requested. */
  balances?: DayBalanceDto[];
}

export interface DayBalanceDto {
  /** "YYYY-MM-DD" */
  date: string;
  balance: string;
}

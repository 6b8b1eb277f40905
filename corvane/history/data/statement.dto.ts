import type { StatementLineDto } from './transaction.dto';

/** The statement of an account for a period: what was there, what came and went, what is left. */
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
  /** Left out when only the head was asked for. */
  lines?: StatementLineDto[];
  /** What was left at the end of each day on which something happened, when that was asked for. */
  balances?: DayBalanceDto[];
}

export interface DayBalanceDto {
  /** "YYYY-MM-DD" */
  date: string;
  balance: string;
}

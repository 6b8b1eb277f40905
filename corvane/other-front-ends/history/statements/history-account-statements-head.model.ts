/*
 * Converts a statement's raw fields into numbers, formatted dates and Russian titles, all at once
 * in the constructor. The titles are derived from the parsed counts, so changing a count
 * afterwards leaves its title as it was.
 */
import { Constants } from 'corvane/core/utils/constants';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { getCountForms } from 'corvane/core/utils/string.utils';
import type { StatementDto } from 'corvane/history/data/statement.dto';

/** The balances and turnovers of an account's statement, for display. */
export class HistoryAccountStatementsHeadModel {
  Id: string;
  OpeningBalance: number;
  ClosingBalance: number;
  CreditTurnoverCount: number;
  DebitTurnoverCount: number;
  CreditTurnover: number;
  DebitTurnover: number;
  DateFrom: string;
  DateTo: string;
  CurrCode: string;
  DebitTitle: string;
  CreditTitle: string;

  constructor(dto: Partial<StatementDto>) {
    this.Id = String(dto.id ?? '');
    this.OpeningBalance = parseNumber(dto.head_opening_balance);
    this.ClosingBalance = parseNumber(dto.head_closing_balance);
    this.CreditTurnoverCount = parseNumber(dto.lines_count_credit);
    this.DebitTurnoverCount = parseNumber(dto.lines_count_debet);
    this.CreditTurnover = parseNumber(dto.head_credit_turnover);
    this.DebitTurnover = parseNumber(dto.head_debet_turnover);
    this.DateFrom = formatDateTostring(parseDate(dto.head_stmnt_date_from));
    this.DateTo = formatDateTostring(parseDate(dto.head_stmnt_date_to));
    // A missing code is looked up as an empty string, and a code that the table lacks gives an
    // empty string too, so the field is never undefined.
    this.CurrCode = Constants.BaseCode[dto.head_curr_code ?? ''] ?? '';
    // Russian needs three forms, passed in the order used with counts such as 1, 2 and 5. The
    // count has to be parsed before this line.
    this.DebitTitle = getCountForms(this.DebitTurnoverCount, ['списание', 'списания', 'списаний']);
    this.CreditTitle = getCountForms(this.CreditTurnoverCount, ['поступление', 'поступления', 'поступлений']);
  }
}

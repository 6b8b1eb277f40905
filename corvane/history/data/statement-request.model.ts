/*
 * Holds the choice of accounts and period for a statement and writes it in the forms that
 * different requests need. `getParams` gives one form and also feeds `getToken`;
 * `getParamsCorporate` gives the other and also feeds `getUrlParams`. Both take the ids from
 * `_ids`, but only the first insists on an account.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateOnlyString, formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';

interface StatementRequestArgs {
  AccountId?: string | string[];
  AccountNumber?: string;
  DateRange?: DateRangeModel;
  /** 1 for the turnovers and balances without the lines. */
  OnlyStmnt?: number;
  /** The answer also contains the balance at the end of each day. */
  WithBalances?: boolean;
}

export interface StatementListParams {
  /** Joined by ";". */
  acc_id_list: string;
  /** "YYYY-MM-DD" */
  begin_date: string;
  end_date: string;
  only_stmnt?: number;
  balances_by_day?: number;
}

/** A request for the statement of one or several accounts in a period. */
export class StatementRequestModel {
  readonly AccountId?: string | string[];
  readonly AccountNumber?: string;
  readonly DateRange?: DateRangeModel;
  readonly OnlyStmnt?: number;
  readonly WithBalances?: boolean;

  constructor(params: StatementRequestArgs) {
    Object.assign(this, params);
  }

  private get _ids(): string {
    // One id and a list of ids end up alike: "a" stays "a", ["a", "b"] becomes "a;b", and a
    // missing id gives an empty string, which `getParams` takes as no id.
    return [this.AccountId ?? []].flat().join(';');
  }

  getParams(): { account_id?: string; account_number?: string; date_from?: string; date_to?: string } {
    // Ids win over the number, which is sent only when there are none. An empty number counts as
    // missing and leads to the error below.
    const account = this._ids ? { account_id: this._ids } : this.AccountNumber && { account_number: this.AccountNumber };
    if (!account) throw new Error('Укажите обязательный параметр номер счёта или Id счёта');
    if (!this.DateRange) return account;
    return { ...account, date_from: formatDateWithoutSpaces(this.DateRange.From), date_to: formatDateWithoutSpaces(this.DateRange.To) };
  }

  /**
   * Doesn't throw without an account. `OnlyStmnt` is sent even when it is 0, whereas
   * `WithBalances` adds its parameter only when true.
   */
  getParamsCorporate(): StatementListParams {
    return {
      acc_id_list: this._ids,
      begin_date: formatDateOnlyString(this.DateRange?.From),
      end_date: formatDateOnlyString(this.DateRange?.To),
      ...(this.OnlyStmnt === undefined ? {} : { only_stmnt: this.OnlyStmnt }),
      ...(this.WithBalances && { balances_by_day: 1 }),
    };
  }

  /** The parameters in the address of a file to download. */
  getUrlParams(setVersion = false): string {
    const { acc_id_list, begin_date, end_date } = this.getParamsCorporate();
    const { Version1C } = HistoryModuleOptions.Instance.EndPoints;
    const version = setVersion && Version1C ? `&version=${Version1C}` : '';
    return `?acc_id_list=${acc_id_list}&begin_date=${begin_date}&end_date=${end_date}${version}`;
  }

  /**
   * Empty parts keep their place, so an id and a number with the same text differ: without a
   * period, id "x" gives "x___" and number "x" gives "_x__". Throws like `getParams` if there is
   * no account.
   */
  getToken(): string {
    const { account_id = '', account_number = '', date_from = '', date_to = '' } = this.getParams();
    return [account_id, account_number, date_from, date_to].join('_');
  }
}

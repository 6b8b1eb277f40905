/*
 * Builds the requests that order a statement, with one family of classes for each way of preparing
 * it. Both Create methods choose a subclass by the number of ids and then fill in the period. The
 * subclasses are declared below the base that names them, which works because Create is called
 * only after the module has loaded.
 */
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';

/** The period for which a statement of card accounts is ordered. */
interface StatementPeriod {
  /** "YYYY-MM-DD" */
  begin_date: string;
  end_date: string;
}

function toPeriod(begin: Date, end: Date): StatementPeriod {
  return { begin_date: formatDateOnlyString(begin), end_date: formatDateOnlyString(end) };
}

/** Orders a statement that the bank prepares at once. */
export class GetStatementOnlineRequestModel implements StatementPeriod {
  begin_date = '';
  end_date = '';

  /**
   * One id gives acc_id; none or several give acc_id_list, so an empty list still makes a request,
   * with an empty acc_id_list.
   */
  static Create(idCardsList: string[], beginDate: Date, endDate: Date): GetStatementOnlineRequestModel {
    const request =
      idCardsList.length === 1
        ? new GetStatementOnlineWithOneAccRequestModel(idCardsList[0])
        : new GetStatementOnlineWithManyAccRequestModel(idCardsList);
    // Overwrites the empty dates of the new request and returns that same object, so it keeps its
    // subclass.
    return Object.assign(request, toPeriod(beginDate, endDate));
  }
}

export class GetStatementOnlineWithOneAccRequestModel extends GetStatementOnlineRequestModel {
  constructor(readonly acc_id: string) {
    super();
  }
}

export class GetStatementOnlineWithManyAccRequestModel extends GetStatementOnlineRequestModel {
  /**
   * Holds the caller's array itself, not a copy.
   */
  constructor(readonly acc_id_list: string[]) {
    super();
  }
}

/** Orders a statement that the bank prepares later. */
export class RequestStatementRequestModel implements StatementPeriod {
  begin_date = '';
  end_date = '';

  /**
   * Chooses as the online request does, but among classes of its own, so instanceof tells the two
   * kinds apart.
   */
  static Create(idCardsList: string[], beginDate: Date, endDate: Date): RequestStatementRequestModel {
    const request =
      idCardsList.length === 1
        ? new RequestStatementOneAccRequestModel(idCardsList[0])
        : new RequestStatementManyAccRequestModel(idCardsList);
    return Object.assign(request, toPeriod(beginDate, endDate));
  }
}

export class RequestStatementOneAccRequestModel extends RequestStatementRequestModel {
  constructor(readonly acc_id: string) {
    super();
  }
}

export class RequestStatementManyAccRequestModel extends RequestStatementRequestModel {
  constructor(readonly acc_id_list: string[]) {
    super();
  }
}

/*
 * Sets up what a page of ordered statements needs: a paged list that loads through the statements
 * service, and the choices for filtering it by status. The service keeps neither of them, so each
 * call gives the caller a fresh object to own and change.
 */
import { Injectable } from '@angular/core';

import { PagedList } from 'corvane/core/lists/paged-list';
import {
  HistoryAccountStatementsItemModel,
  RequestedStatementStatus,
} from 'corvane/statement/account-numbers/history-account-statements-item.model';
import { HistoryPrintAccountNumbersService, RequestedStatementsFilter } from './history-print-account-numbers.service';

/** A filter by status; without `Value` it stands for all statuses. */
export interface StatementStatusChoice {
  Name: string;
  Value?: RequestedStatementStatus;
  isActive: boolean;
}

/**
 * The `Record` type makes the compiler demand a name for each status, so a new status can't be
 * added without one.
 */
export const requestedStatusNames: Record<RequestedStatementStatus, string> = {
  [RequestedStatementStatus.InProgress]: 'Готовится',
  [RequestedStatementStatus.Ready]: 'Готова',
  [RequestedStatementStatus.Failed]: 'Не сформирована',
};

/** Creates the list of ordered statements and its filters. */
@Injectable({ providedIn: 'root' })
export class HistoryPrintAccountStatementsManagerService {
  constructor(private readonly _statements: HistoryPrintAccountNumbersService) {}

  createList(): PagedList<HistoryAccountStatementsItemModel, RequestedStatementsFilter> {
    return new PagedList<HistoryAccountStatementsItemModel, RequestedStatementsFilter>({
      load: (filter, page) => this._statements.getList(filter, page),
      idOf: ({ Id }) => Id,
      // Marks the statements that the bank is still preparing; the other statuses are final for
      // the list.
      isUnderWay: ({ Status }) => Status === RequestedStatementStatus.InProgress,
    });
  }

  /**
   * Exactly one choice, the one for all statuses, starts out active. `Failed` has a name but no
   * filter of its own.
   */
  createStatuses(): StatementStatusChoice[] {
    const { InProgress, Ready } = RequestedStatementStatus;
    return [
      { Name: 'Все', isActive: true },
      ...[InProgress, Ready].map((Value) => ({ Name: requestedStatusNames[Value], Value, isActive: false })),
    ];
  }
}

import { Injectable } from '@angular/core';
import type { BehaviorSubject } from 'rxjs';

import { companySubject } from 'corvane/core/storage/company-holder';
import type { HistoryAccountStatementsItemModel } from 'corvane/statement/account-numbers/history-account-statements-item.model';

/** Passes the statement that the user has chosen in the list to its details page. */
@Injectable({ providedIn: 'root' })
export class StatementHistoryService {
  readonly document$: BehaviorSubject<HistoryAccountStatementsItemModel | null> = companySubject<HistoryAccountStatementsItemModel | null>(
    null,
  );
}

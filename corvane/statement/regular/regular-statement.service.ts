import { Injectable } from '@angular/core';
import type { BehaviorSubject } from 'rxjs';

import { companySubject } from 'corvane/core/storage/company-holder';
import type { HistoryRegularStatementModel } from './history-regular-statement.model';

/** Passes the regular statement that the user has chosen in the list to its details page. */
@Injectable({ providedIn: 'root' })
export class RegularStatementService {
  readonly currentRegularStatement$: BehaviorSubject<HistoryRegularStatementModel | null> =
    companySubject<HistoryRegularStatementModel | null>(null);
}

/*
 * Stands in for the history service in tests: it records each watch it is given in `watched` and
 * ignores updates.
 */
import { EMPTY, Observable } from 'rxjs';

import type { StatusWatch } from './data/document-history';
import type { HistoryService } from './history.service';

/** A history for services that only report documents to it. */
export class FakeHistory implements Pick<HistoryService, 'checkStatusChange' | 'updateDocument'> {
  readonly watched: StatusWatch[] = [];

  get asService(): HistoryService {
    return this as Partial<HistoryService> as HistoryService;
  }

  updateDocument(): void {}

  checkStatusChange(watch: StatusWatch): Observable<never> {
    this.watched.push(watch);
    // Completes at once without a value, so subscribers never see a status change.
    return EMPTY;
  }
}

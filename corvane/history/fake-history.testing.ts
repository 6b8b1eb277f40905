import { EMPTY, Observable } from 'rxjs';

import type { StatusWatch } from './data/document-history';
import type { HistoryService } from './history.service';

/** The history, for those who only tell it of documents. */
export class FakeHistory implements Pick<HistoryService, 'checkStatusChange' | 'updateDocument'> {
  readonly watched: StatusWatch[] = [];

  get asService(): HistoryService {
    return this as Partial<HistoryService> as HistoryService;
  }

  updateDocument(): void {}

  checkStatusChange(watch: StatusWatch): Observable<never> {
    this.watched.push(watch);
    return EMPTY;
  }
}

import { Injectable } from '@angular/core';
import { Observable, of, Subject } from 'rxjs';

import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryBaseService } from './history-base.service';

/** Announces that documents have changed. The documents themselves can't be read yet: every list of them is empty. */
@Injectable({ providedIn: 'root' })
export class HistoryService extends HistoryBaseService {
  private readonly _documentChanges = new Subject<{ id?: unknown; docType?: string }>();

  updateDocument(options: { id?: unknown; docType?: string }): void {
    this._documentChanges.next(options);
  }

  onDocumentListChange(): Observable<unknown> {
    return this._documentChanges.asObservable();
  }

  getDocumentVisualList(_identity: DocumentIdentity, _refresh?: boolean): Observable<never[]> {
    return of([]);
  }

  getDocuments(_params: { doc_module: string; doc_type: string }, _token: string): Observable<DocumentBaseModel[]> {
    return of([]);
  }
}

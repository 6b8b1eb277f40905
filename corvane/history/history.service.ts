import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, Subject } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { unwrapDocumentBaseResponse } from 'corvane/document/create-document';
import { DocumentService } from 'corvane/document/document.service';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryBaseService } from './history-base.service';
import { StatementHistoryEndPoints } from './statement-history.end-points';

export interface DocumentListParams {
  doc_module?: string;
  doc_type?: string;
  date_from?: string;
  date_to?: string;
}

/** The lists of the company's documents, and the news that they have changed. */
@Injectable({ providedIn: 'root' })
export class HistoryService extends HistoryBaseService {
  private readonly _documentChanges = new Subject<{ id?: unknown; docType?: string }>();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
    private readonly _documents: DocumentService,
  ) {
    super();
  }

  updateDocument(options: { id?: unknown; docType?: string }): void {
    if (options.docType) this._data.dataChangeTag(options.docType);
    this._documentChanges.next(options);
  }

  onDocumentListChange(): Observable<unknown> {
    return this._documentChanges.asObservable();
  }

  /** The documents of one module and type, read once per company until one of them changes. */
  getDocumentVisualList<T extends DocumentBaseModel = DocumentBaseModel>(
    { DocModule, DocType }: DocumentIdentity,
    refresh = false,
  ): Observable<T[]> {
    const token = `doc_module:${DocModule}_doc_type:${DocType}`;
    const key = { type: CacheTypes.Personal, key: token, tags: DocType };
    if (refresh) this._data.resetCache(key);
    return this._data.runCached(key, () => this.getDocuments<T>({ doc_module: DocModule, doc_type: DocType }, token, true));
  }

  /** Never fails: what can't be read counts as an empty list. */
  getDocuments<T extends DocumentBaseModel = DocumentBaseModel>(
    params: DocumentListParams,
    token: string,
    visual = false,
  ): Observable<T[]> {
    const { GetDocumentList, GetDocumentVisualList } = StatementHistoryEndPoints.Instance;
    return this._request.getLocked(visual ? GetDocumentVisualList : GetDocumentList, { params, token }).pipe(
      map(({ Data }) => {
        const records = isErrorBody(Data) ? [] : unwrapDocumentBaseResponse(Data as object | null);
        return records.map((dto) => this._documents.createDocumentFromDto(dto) as T);
      }),
      catchError(() => of([])),
    );
  }
}

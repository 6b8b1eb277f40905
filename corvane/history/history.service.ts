import { Injectable } from '@angular/core';
import { catchError, EMPTY, exhaustMap, filter, first, map, Observable, of, Subject, take, tap, throwError, timer } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { runNow } from 'corvane/core/utils/run-now';
import type { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { unwrapDocumentBaseResponse } from 'corvane/document/create-document';
import { DocumentService } from 'corvane/document/document.service';
import type { DocumentReference } from 'corvane/document/i-template-route.resolver';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { ProductService } from 'corvane/products/core/product.service';
import { HistoryBaseService } from './history-base.service';
import { StatementHistoryEndPoints } from './statement-history.end-points';

export interface DocumentListParams {
  doc_module?: string;
  doc_type?: string;
  date_from?: string;
  date_to?: string;
}

export interface StatusWatch {
  docIdentity: DocumentReference;
  /** The change may have moved money. */
  checkBalance?: boolean;
  /** Watches the signatures in place of the status, until they are one of these. */
  endSignStatus?: DocumentSignStatuses[];
}

/** How often, in milliseconds, and how many times a document is looked at that somebody waits for. */
const watch = { interval: 10_000, times: 30 };

/** The bank is not done with a document in one of these. */
const underWay = [
  DocumentStatuses.new,
  DocumentStatuses.for_send,
  DocumentStatuses.send,
  DocumentStatuses.accept,
  DocumentStatuses.in_progress,
  DocumentStatuses.for_cancel,
  DocumentStatuses.to_accept,
];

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
    this._announce(options);
  }

  /** Whoever shows documents reads them anew; with `keepCaches` only what has been put in their place. */
  toDocumentListChange(docType?: string, keepCaches = false): void {
    this._announce({ docType }, keepCaches);
  }

  onDocumentListChange(): Observable<unknown> {
    return this._documentChanges.asObservable();
  }

  /** Nothing when the server has no such document. */
  getDocument<T extends DocumentBaseModel = DocumentBaseModel>(
    { DocModule, DocType, Id }: DocumentReference,
    useCache = true,
  ): Observable<T | undefined> {
    const key = {
      type: CacheTypes.Personal,
      key: `DOCUMENT_${DocModule}_${DocType}_${Id}`,
      tags: [DataService.DOCUMENT_TAG, DocType ?? ''],
    };
    if (!useCache) this._data.resetCache(key);
    const request = new DocumentDetailsRequestModel({ docModule: DocModule, docType: DocType, ids: Id });
    return this._data.runCached(
      key,
      () => this._documents.getDocumentByIds(request, useCache).pipe(map(([document]) => document as T)),
      !useCache,
    );
  }

  /** Looks at the document until the bank has moved it on, heard or not; ends without a value when that takes too long. */
  checkStatusChange({ docIdentity, checkBalance, endSignStatus }: StatusWatch): Observable<DocumentBaseModel> {
    let former: DocumentStatuses | undefined;
    const isChanged = ({ Status: { SignStatus, Status } }: DocumentBaseModel) => {
      if (endSignStatus) return SignStatus !== undefined && endSignStatus.includes(SignStatus);
      former ??= Status;
      return Status !== former || !Status || !underWay.includes(Status);
    };
    return runNow(
      timer(0, watch.interval).pipe(
        take(watch.times),
        exhaustMap(() => this.getDocument(docIdentity, false).pipe(catchError(skipLostAnswer))),
        filter((document) => document !== undefined),
        first(isChanged),
        tap(() => {
          this.toDocumentListChange(docIdentity.DocType);
          if (checkBalance) this._data.dataChange([ProductService.PRODUCT_LIST_KEY, ProductService.ACCOUNT_LIST_KEY]);
        }),
        // The document is gone, or not ours any more, or as it was: nobody is told.
        catchError(() => EMPTY),
      ),
    );
  }

  deleteDocument(id: DocumentId): Observable<void> {
    return this._documents.deleteDocumentById(id).pipe(tap(() => this.toDocumentListChange()));
  }

  deleteDocuments(ids: DocumentId[]): Observable<void> {
    return this._documents.deleteDocumentsByIds(ids).pipe(tap(() => this.toDocumentListChange()));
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

  private _announce(change: { id?: unknown; docType?: string }, keepCaches = false): void {
    const tags = keepCaches ? [] : [DataService.DOCUMENT_TAG, change.docType ?? ''];
    for (const tag of tags.filter(Boolean)) this._data.dataChangeTag(tag);
    this._documentChanges.next(change);
  }
}

/** After a lost answer there is a next time; what the server refuses it will refuse again. */
function skipLostAnswer(failure: unknown): Observable<never> {
  const { StatusCode: status = 0 } = ErrorModel.safeCast(failure);
  return status >= 400 && status < 500 ? throwError(() => failure) : EMPTY;
}

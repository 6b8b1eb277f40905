import { Injectable } from '@angular/core';
import {
  catchError,
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
  expand,
  filter,
  first,
  isObservable,
  map,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  tap,
  throwError,
  timer,
} from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { CacheKeyDescription } from 'corvane/core/storage/cache-key';
import { tellFactsChange } from 'corvane/core/storage/changes';
import { DataService } from 'corvane/core/storage/data.service';
import { runNow } from 'corvane/core/utils/run-now';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentService } from 'corvane/document/document.service';
import type { DocumentReference } from 'corvane/document/i-template-route.resolver';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { HistoryBaseService } from 'corvane/history/history-base.service';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { allProductLists } from 'corvane/products/core/product.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import type { HistoryListModel } from './history-list.model';
import { Timer } from './timer';

export interface StatusWatch {
  docIdentity: DocumentReference;
  /** The change may have moved money. */
  checkBalance?: boolean;
  /** Watches the signatures in place of the status, until they are one of these. */
  endSignStatus?: DocumentSignStatuses[];
  /** Watches until this is true, in place of the statuses. */
  until?: (document: DocumentBaseModel) => boolean | Observable<boolean>;
}

export interface WatchOfSeveral {
  documents: DocumentReference[];
  until?: (document: DocumentBaseModel) => boolean;
}

/** How many times a document is looked at that somebody waits for. */
const mostLooks = 30;
/** In milliseconds. */
const lookPause = 10_000;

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

/** What the history knows of single documents, and the news that some have changed. */
@Injectable()
export abstract class DocumentHistory extends HistoryBaseService {
  private readonly _documentChanges = new Subject<{ id?: unknown; docType?: string }>();

  constructor(
    protected readonly _request: AuthorizedRequestService,
    protected readonly _documents: DocumentService,
    protected readonly _data: DataService,
    protected readonly _user: UserCorporateService,
    protected readonly _modals: IModalService,
  ) {
    super();
  }

  updateDocument(options: { id?: unknown; docType?: string } = {}): void {
    this._announce(options);
  }

  /** Whoever shows documents reads them anew; with `keepCaches` only what has been put in their place. */
  toDocumentListChange(docType?: string, keepCaches = false): void {
    this._announce({ docType }, keepCaches);
  }

  /** Forgets all documents and statements, of whichever period: for who reads them anew right away. Nobody is told. */
  forget(): void {
    this._data.dataChangeTag(DataService.DOCUMENT_TAG);
  }

  onDocumentListChange(): Observable<unknown> {
    return this._documentChanges.asObservable();
  }

  /** Puts a changed document into the list that is there, where the bank allows it; else all lists are read anew. */
  documentChangeInCache(document: DocumentBaseModel): void {
    const key = this._data.getExactKey(`DOCUMENT_LIST_KEY_${document.DocType}_`);
    const list = key ? this._data.getCached<HistoryListModel>(CacheTypes.Personal, key) : undefined;
    const index = list?.DocIdentity.DocType === document.DocType ? list?.Documents.findIndex(({ Id }) => Id === document.Id) : undefined;
    if (!HistoryModuleOptions.Instance.Basic.DocumentChangeInCache || !list || index === undefined || index < 0) {
      this.toDocumentListChange();
      return;
    }
    this._data.setCached(documentKey(key), list.withDocuments(list.Documents.with(index, document)));
    this.toDocumentListChange(document.DocType, true);
  }

  /** Nothing when the server has no such document. */
  getDocument<T extends DocumentBaseModel = DocumentBaseModel>(
    { DocModule, DocType, Id }: DocumentReference,
    useCache = true,
  ): Observable<T | undefined> {
    const key = documentKey(`DOCUMENT_${DocModule}_${DocType}_${Id}`, DocType);
    if (!useCache) this._data.resetCache(key);
    const request = new DocumentDetailsRequestModel({ docModule: DocModule, docType: DocType, ids: Id });
    return this._data.runCached(
      key,
      () => this._documents.getDocumentByIds(request, useCache).pipe(map(([document]) => document as T)),
      !useCache,
    );
  }

  /** Looks at the document until the bank has moved it on, heard or not; ends without a value when that takes too long. */
  checkStatusChange({ docIdentity, checkBalance, endSignStatus, until }: StatusWatch): Observable<DocumentBaseModel> {
    const isSigned = ({ Status: { SignStatus } }: DocumentBaseModel) => SignStatus !== undefined && endSignStatus!.includes(SignStatus);
    const isChanged = until ?? (endSignStatus ? isSigned : createStatusComparison());
    const look = () =>
      // Whoever has put the phone away waits for nothing: asking must not keep their session alive.
      document.hidden
        ? EMPTY
        : this.getDocument(docIdentity, false).pipe(
            filter((found) => found !== undefined),
            switchMap((found) => {
              const answer = isChanged(found);
              return (isObservable(answer) ? answer : of(answer)).pipe(
                filter(Boolean),
                map(() => found),
              );
            }),
            catchError(skipLostAnswer),
          );
    const watch = new Timer<DocumentBaseModel>().setWorker((next, stop, found) => {
      const tell = (document?: DocumentBaseModel) => {
        stop();
        found.next(document);
      };
      look().subscribe({ next: tell, error: (failure) => found.error(failure), complete: next });
    });
    return runNow(
      concat(
        look(),
        defer(() => watch.start({ times: mostLooks - 1 })),
      ).pipe(
        filter((document) => document !== undefined),
        first(),
        tap(() => this._tellChange(docIdentity.DocType, checkBalance)),
        // The document is gone, or not ours any more, or as it was: nobody is told.
        catchError(() => EMPTY),
      ),
    );
  }

  /** The same for several documents, of which only the lists and balances hear: each look asks for all that are still as they were. */
  watchSeveral({ documents, until }: WatchOfSeveral): void {
    const isChanged = until ?? createStatusComparison();
    let waiting = documents;
    // Asking must not keep the session of somebody alive who has put the phone away.
    const look = defer(() => (document.hidden ? EMPTY : this._documents.getDocumentsNow(waiting))).pipe(
      map((found) => found.filter(isChanged)),
      tap((changed) => {
        if (!changed.length) return;
        const ids = new Set(changed.map(({ Id }) => String(Id)));
        waiting = waiting.filter(({ Id }) => !ids.has(String(Id)));
        for (const docType of new Set(changed.map(({ DocType }) => DocType))) this._tellChange(docType, true);
      }),
      catchError(skipLostAnswer),
      defaultIfEmpty(null),
    );
    look
      .pipe(
        expand(() => (waiting.length ? timer(lookPause).pipe(switchMap(() => look)) : EMPTY)),
        take(mostLooks),
      )
      .subscribe({ error: () => undefined });
  }

  deleteDocument(id: DocumentId, clientId?: string): Observable<void> {
    return this._documents.deleteDocumentById(id, clientId).pipe(tap(() => this.toDocumentListChange()));
  }

  deleteDocuments(ids: DocumentId[]): Observable<void> {
    return this._documents.deleteDocumentsByIds(ids).pipe(tap(() => this.toDocumentListChange()));
  }

  private _tellChange(docType?: string, checkBalance = false): void {
    this.toDocumentListChange(docType);
    // Also a payment may have drawn on a credit or filled a deposit.
    if (checkBalance) this._data.dataChange(allProductLists);
  }

  private _announce(change: { id?: unknown; docType?: string }, keepCaches = false): void {
    const tags = keepCaches ? [] : [DataService.DOCUMENT_TAG, change.docType ?? ''];
    for (const tag of tags.filter(Boolean)) this._data.dataChangeTag(tag);
    this._documentChanges.next(change);
    tellFactsChange();
  }
}

/** Whether the bank has moved a document on since it was first looked at. */
function createStatusComparison(): (document: DocumentBaseModel) => boolean {
  const former = new Map<unknown, DocumentStatuses | undefined>();
  return ({ Id, Status: { Status } }) => {
    if (!former.has(Id)) former.set(Id, Status);
    return Status !== former.get(Id) || !Status || !underWay.includes(Status);
  };
}

/** Where an answer that is made of documents is kept: until one of them changes. */
export function documentKey(key: string, docType?: string): CacheKeyDescription {
  return { type: CacheTypes.Personal, key, tags: [DataService.DOCUMENT_TAG, ...(docType ? [docType] : [])] };
}

/** After a lost answer there is a next time; what the server refuses it will refuse again. */
function skipLostAnswer(failure: unknown): Observable<never> {
  const { StatusCode: status = 0 } = ErrorModel.safeCast(failure);
  return status >= 400 && status < 500 ? throwError(() => failure) : EMPTY;
}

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
  /** The change may have moved money, so the balances are read again, too. */
  checkBalance?: boolean;
  /** Waits for one of these states of the signatures, instead of another status. */
  endSignStatus?: DocumentSignStatuses[];
  /** Waits until this is true, instead of for another status. */
  until?: (document: DocumentBaseModel) => boolean | Observable<boolean>;
}

export interface WatchOfSeveral {
  documents: DocumentReference[];
  until?: (document: DocumentBaseModel) => boolean;
}

/** How many times the state of a document is read while somebody waits for a change. */
const mostLooks = 30;
/** The pause between two such requests, in milliseconds. */
const lookPause = 10_000;

/** Statuses in which the bank still has work to do on the document. */
const underWay = [
  DocumentStatuses.new,
  DocumentStatuses.for_send,
  DocumentStatuses.send,
  DocumentStatuses.accept,
  DocumentStatuses.in_progress,
  DocumentStatuses.for_cancel,
  DocumentStatuses.to_accept,
];

/** Reads single documents, and reports changes of documents. */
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

  /** Makes everything that shows documents read them again. With `keepCaches` the caches stay, as the caller has updated them. */
  toDocumentListChange(docType?: string, keepCaches = false): void {
    this._announce({ docType }, keepCaches);
  }

  /** Clears the caches of all documents and statements without an event. Call it right before reading them again. */
  forget(): void {
    this._data.dataChangeTag(DataService.DOCUMENT_TAG);
  }

  onDocumentListChange(): Observable<unknown> {
    return this._documentChanges.asObservable();
  }

  /** Replaces a changed document in the cached list, if the bank's options allow it. Otherwise all lists are read again. */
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

  /** `undefined` when the server has no such document. */
  getDocument<T extends DocumentBaseModel = DocumentBaseModel>(
    { clientId, DocModule, DocType, Id }: DocumentReference,
    useCache = true,
  ): Observable<T | undefined> {
    const key = documentKey(`DOCUMENT_${DocModule}_${DocType}_${Id}`, DocType);
    if (!useCache) this._data.resetCache(key);
    const request = new DocumentDetailsRequestModel({ docModule: DocModule, docType: DocType, ids: Id, clientId });
    return this._data.runCached(
      key,
      () => this._documents.getDocumentByIds(request, useCache).pipe(map(([document]) => document as T)),
      !useCache,
    );
  }

  /**
   * Reads the document repeatedly until the bank has changed its state; works without a subscriber, too. Completes without a value when
   * that takes too long.
   */
  checkStatusChange({ docIdentity, checkBalance, endSignStatus, until }: StatusWatch): Observable<DocumentBaseModel> {
    const isSigned = ({ Status: { SignStatus } }: DocumentBaseModel) => SignStatus !== undefined && endSignStatus!.includes(SignStatus);
    const isChanged = until ?? (endSignStatus ? isSigned : createStatusComparison());
    const act = this._stayWithCompany();
    const look = () =>
      // Nothing is asked while the app is in the background, as requests would keep the session alive.
      document.hidden
        ? EMPTY
        : act(() => this.getDocument(docIdentity, false)).pipe(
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
        tap(() => act(() => this._tellChange(docIdentity.DocType, checkBalance))),
        // The document was deleted or hasn't changed: nothing is reported.
        catchError(() => EMPTY),
      ),
    );
  }

  /** The same for several documents, with one request for all that haven't changed yet. Only reports changes to lists and balances. */
  watchSeveral({ documents, until }: WatchOfSeveral): void {
    const isChanged = until ?? createStatusComparison();
    const act = this._stayWithCompany();
    let waiting = documents;
    // Nothing is asked while the app is in the background, as requests would keep the session alive.
    const look = defer(() => (document.hidden ? EMPTY : act(() => this._documents.getDocumentsNow(waiting)))).pipe(
      map((found) => found.filter(isChanged)),
      tap((changed) => {
        if (!changed.length) return;
        const ids = new Set(changed.map(({ Id }) => String(Id)));
        waiting = waiting.filter(({ Id }) => !ids.has(String(Id)));
        for (const docType of new Set(changed.map(({ DocType }) => DocType))) act(() => this._tellChange(docType, true));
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

  /** For work that goes on when the user has switched to another company: what the returned function runs is done for the present one. */
  private _stayWithCompany(): <T>(deed: () => T) => T {
    const company = this._data.getPersonalKey();
    return (deed) => this._data.actFor(company, deed);
  }

  private _tellChange(docType?: string, checkBalance = false): void {
    this.toDocumentListChange(docType);
    // All products, as a payment may have used a credit or filled a deposit.
    if (checkBalance) this._data.dataChange(allProductLists);
  }

  private _announce(change: { id?: unknown; docType?: string }, keepCaches = false): void {
    const tags = keepCaches ? [] : [DataService.DOCUMENT_TAG, change.docType ?? ''];
    for (const tag of tags.filter(Boolean)) this._data.dataChangeTag(tag);
    this._documentChanges.next(change);
    tellFactsChange();
  }
}

/** Returns a function that tells whether a document's status has changed since the first call, or is final. */
function createStatusComparison(): (document: DocumentBaseModel) => boolean {
  const former = new Map<unknown, DocumentStatuses | undefined>();
  return ({ Id, Status: { Status } }) => {
    if (!former.has(Id)) former.set(Id, Status);
    return Status !== former.get(Id) || !Status || !underWay.includes(Status);
  };
}

/** The cache key of an answer that consists of documents: it is dropped when one of them changes. */
export function documentKey(key: string, docType?: string): CacheKeyDescription {
  return { type: CacheTypes.Personal, key, tags: [DataService.DOCUMENT_TAG, ...(docType ? [docType] : [])] };
}

/** After a lost answer the next attempt may work, but the server's refusal is final. */
function skipLostAnswer(failure: unknown): Observable<never> {
  const { StatusCode: status = 0 } = ErrorModel.safeCast(failure);
  return status >= 400 && status < 500 ? throwError(() => failure) : EMPTY;
}

import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { catchError, defer, EMPTY, filter, forkJoin, from, map, mergeMap, Observable, of, switchMap, takeUntil, tap, timer } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { LocalStorage } from 'corvane/core/storage/local-storage';
import { encrypt } from 'corvane/core/utils/encrypt';
import { runNow } from 'corvane/core/utils/run-now';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { DocumentId, DocumentIdentity } from './core/document-identity';
import { DocumentSignStatuses } from './core/document-sign-statuses';
import { DocumentService } from './document.service';
import { DocumentBaseModel } from './models/document-base.model';

type DraftKey = Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'clientId'> & { Id: DocumentId };

interface PricedDraft extends DraftKey {
  /** A hash of the login, as it stays in the browser. */
  user?: string;
  /** A hash of the document as the bank gave it back when it had been priced. */
  content?: string;
  /** A save is on its way or its answer was lost, so the draft may have become the payment. */
  mayBeSaved?: boolean;
}

/** Each draft has a record of its own, so that no window overwrites those of another. Its lock has the same name. */
const prefix = 'priced-draft:';
/** How long a log-out waits for the drafts to be deleted. */
const leavingTime = 2000;

/**
 * Documents that the bank has saved only to name their commission. They look like any other that waits for a signature, so they are deleted
 * with their form, or after the user's next log-in. One that may be more than that by then is left alone.
 */
@Injectable({ providedIn: 'root' })
export class PricedDraftsService {
  /** In a browser, too, as the records have to outlive their window. */
  private readonly _store = new LocalStorage();
  /** The drafts whose forms are open in this window: `noted` emits when their content has been read, `release` frees their lock. */
  private readonly _open = new Map<string, { noted: Observable<unknown>; release: () => void }>();
  private _user?: string;

  constructor(
    private readonly _documents: DocumentService,
    private readonly _credentials: UserCredentialsService,
    private readonly _history: HistoryCorporateService,
  ) {}

  /** Call it each time that the bank has priced the draft. */
  keep(draft: DraftKey): void {
    const key = prefix + draft.Id;
    const release = this._open.get(key)?.release ?? lock(key);
    this._store.setValue(key, { ...draft, user: this._user });
    const noted = this._find(draft).pipe(
      tap((found) => this._change(key, { content: found && hashContent(found) })),
      catchError(() => of(undefined)),
    );
    this._open.set(key, { noted: runNow(noted), release });
  }

  /** False when the user has taken the draft for a payment since. */
  knows(id: DocumentId): boolean {
    return !!this._store.getValue(prefix + id);
  }

  setMayBeSaved(id: DocumentId, mayBeSaved: boolean): void {
    this._change(prefix + id, { mayBeSaved });
  }

  /** The document is the user's own from now on. */
  forget(id: DocumentId): void {
    this._store.reset(prefix + id);
    this._close(prefix + id);
  }

  /** The draft's form has ended. If the bank can't be reached, as at a log-out, the draft is left for the next log-in. */
  drop(id: DocumentId): void {
    const key = prefix + id;
    const noted = this._open.get(key)?.noted;
    // At once, as a request that meets the end of the session never ends.
    this._close(key);
    noted?.pipe(switchMap(() => this._delete(key))).subscribe();
  }

  /** Before a log-out, as a draft is read before it is deleted, which takes a session. Completes at once when no form has a draft. */
  deleteOpen(): Observable<void> {
    return from([...this._open]).pipe(
      filter(([key]) => !this._store.getValue<PricedDraft>(key)?.mayBeSaved),
      mergeMap(([key, { noted }]) => noted.pipe(switchMap(() => this._delete(key)))),
      takeUntil(timer(leavingTime)),
    );
  }

  /** Deletes what this user has left behind. Must be called after every log-in, as it also sets the user for the drafts that follow. */
  deleteLeft(): Observable<void> {
    return this._credentials.get().pipe(
      catchError(() => of(undefined)),
      tap((user) => (this._user = user?.login && encrypt(user.login, 'sha256'))),
      mergeMap(() => Object.keys(localStorage).filter((key) => key.startsWith(prefix))),
      mergeMap((key) =>
        defer(() => this._isOpen(key)).pipe(
          filter((isOpen) => !isOpen),
          switchMap(() => this._deleteLeft(key)),
          catchError(() => EMPTY),
        ),
      ),
    );
  }

  private _deleteLeft(key: string): Observable<void> {
    const draft = this._store.getValue<PricedDraft>(key);
    if (!draft || draft.user !== this._user) return EMPTY;
    return draft.content && !draft.mayBeSaved ? this._delete(key) : of(this.forget(draft.Id));
  }

  /** Never fails. The record stays until the bank has said what has become of the draft. */
  private _delete(key: string): Observable<void> {
    const draft = this._store.getValue<PricedDraft>(key);
    if (!draft) return EMPTY;
    const { clientId, content, DocType: docType, Id: id } = draft;
    return forkJoin([this._find(draft), this._documents.getAttachFiles(id, clientId)]).pipe(
      switchMap(([found, files]) => {
        const isUnsigned = found?.Status.SignStatus === DocumentSignStatuses.not_signed;
        const isUntouched = isUnsigned && !files.length && (!content || content === hashContent(found));
        // Another window may have opened the document meanwhile.
        if (!isUntouched || !this._store.getValue(key)) return of(undefined);
        return this._documents.deleteDocumentById(id, clientId).pipe(tap(() => this._history.updateDocument({ id, docType })));
      }),
      catchError((failure) => (ErrorModel.safeCast(failure).StatusCode === 404 ? of(undefined) : EMPTY)),
      map(() => this.forget(id)),
    );
  }

  /** A browser without locks can't tell whether another window has the form. */
  private async _isOpen(key: string): Promise<boolean> {
    if (this._open.has(key)) return true;
    if (Capacitor.isNativePlatform()) return false;
    return !navigator.locks || navigator.locks.request(key, { ifAvailable: true }, (free) => !free);
  }

  private _find(draft: DraftKey): Observable<DocumentBaseModel | undefined> {
    return this._documents.getDocumentsNow([draft]).pipe(map(([found]) => found));
  }

  private _change(key: string, fields: Partial<PricedDraft>): void {
    const draft = this._store.getValue<PricedDraft>(key);
    if (draft) this._store.setValue(key, { ...draft, ...fields });
  }

  private _close(key: string): void {
    this._open.get(key)?.release();
    this._open.delete(key);
  }
}

/** Holds a lock until the returned function is called or the window ends. */
function lock(name: string): () => void {
  let release = () => {};
  const held = new Promise<void>((resolve) => (release = resolve));
  navigator.locks?.request(name, () => held).catch(() => undefined);
  return release;
}

function hashContent(document: DocumentBaseModel): string {
  return encrypt(JSON.stringify([document.Status.Status, document.toDto()]), 'sha256');
}

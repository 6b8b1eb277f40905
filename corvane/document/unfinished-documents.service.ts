import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { catchError, defer, finalize, map, Observable, of, Subject, takeUntil, tap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { actIfPageStays } from 'corvane/core/application/load-anew';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { encrypt } from 'corvane/core/utils/encrypt';
import { tryParseJson } from 'corvane/core/utils/string.utils';
import { DocumentIdentity } from './core/document-identity';

type DocumentKey = Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'Id'>;

/** A document that was being signed or sent when the session ended or the page was reloaded. */
export interface UnfinishedDocument extends DocumentKey {
  /** The user was still being asked for the signature, so the document may not be signed. */
  isBeingAsked?: boolean;
  /** Its files were still being uploaded, so it lacks some of them. */
  isUploading?: boolean;
}

type Stage = Pick<UnfinishedDocument, 'isBeingAsked' | 'isUploading'>;

interface Way extends Stage {
  documents: DocumentKey[];
  company?: string;
  /** A hash of the login, as it stays in the browser. */
  user?: string;
}

const storeKey = 'documents-on-their-way';
/** `sessionStorage` survives a reload and also the log-in on the identity service's page, but not the end of an app. */
const getStore = () => (Capacitor.isNativePlatform() ? localStorage : sessionStorage);
const ways = new Set<Way>();
/** Emits when the session has ended, perhaps in another window: the work is given up without a notice. */
const cut = new Subject<void>();
let cutOff: Way[] = [];
let signer: string | undefined;

/** Remembers documents while they are being signed or sent. If the caller unsubscribes before the bank answers, the user gets a notice. */
export function rememberWay<T>(
  company: string | undefined,
  documents: DocumentIdentity[],
  work: Observable<T>,
  stage: Stage = {},
): Observable<T> {
  return defer(() => {
    const way: Way = {
      company,
      ...stage,
      user: signer,
      documents: documents.map(({ DocModule, DocType, Id }) => ({ DocModule, DocType, Id })),
    };
    let isAnswered = false;
    const answer = () => (isAnswered = true);
    change(() => ways.add(way));
    return work.pipe(
      takeUntil(cut),
      tap({ next: answer, error: answer, complete: answer }),
      finalize(() => {
        if (!ways.has(way)) return;
        actIfPageStays(() => change(() => ways.delete(way)));
        if (!isAnswered) NotificationsService.showMessage('Подпись или отправка не закончена. Документ остался в истории');
      }),
    );
  });
}

/**
 * Documents whose signing or sending was interrupted by a reload or the end of the session, so that the user couldn't be told the
 * result.
 */
@Injectable({ providedIn: 'root' })
export class UnfinishedDocumentsService {
  constructor(
    globalEvents: GlobalEventService,
    private readonly _credentials: UserCredentialsService,
  ) {
    cutOff = tryParseJson<Way[]>(getStore().getItem(storeKey)) ?? [];
    globalEvents.onUnauthorize().subscribe(() => {
      change(() => {
        cutOff.push(...ways);
        ways.clear();
      });
      cut.next();
    });
  }

  /**
   * Yields the interrupted documents of this user in a company, each only once. Must be called after every log-in, as it also sets the user
   * for the documents that follow.
   */
  take(company: string): Observable<UnfinishedDocument[]> {
    return this._credentials.get().pipe(
      catchError(() => of(undefined)),
      map((user) => {
        signer = user?.login && encrypt(user.login, 'sha256');
        const own = cutOff.filter((way) => way.company === company && way.user === signer);
        change(() => (cutOff = cutOff.filter((way) => !own.includes(way))));
        return own.flatMap(({ documents, isBeingAsked, isUploading }) =>
          documents.map((document) => ({ ...document, isBeingAsked, isUploading })),
        );
      }),
    );
  }
}

function change(work: () => unknown): void {
  work();
  const all = [...cutOff, ...ways];
  if (all.length) getStore().setItem(storeKey, JSON.stringify(all));
  else getStore().removeItem(storeKey);
}

import { Injectable } from '@angular/core';
import { catchError, defer, finalize, map, Observable, of, Subject, takeUntil, tap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { encrypt } from 'corvane/core/utils/encrypt';
import { tryParseJson } from 'corvane/core/utils/string.utils';
import { DocumentIdentity } from './core/document-identity';

type DocumentKey = Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'Id'>;

/** A document whose user has gone before its end. */
export interface UnfinishedDocument extends DocumentKey {
  /** They were just being asked for their signature: perhaps nothing has been signed. */
  isBeingAsked?: boolean;
}

interface Way extends Pick<UnfinishedDocument, 'isBeingAsked'> {
  documents: DocumentKey[];
  company?: string;
  /** Not their name: the browser keeps it. */
  user?: string;
}

/** Where a page that is loaded anew finds them: also the way through the identity service's log-in is one. */
const storeKey = 'documents-on-their-way';
const ways = new Set<Way>();
/** The session has ended, perhaps in another window: nobody is left here to be told. */
const cut = new Subject<void>();
let cutOff: Way[] = [];
let signer: string | undefined;

/** Remembers documents while they are being signed or sent, and tells the user who leaves before the bank's answer. */
export function rememberWay<T>(
  company: string | undefined,
  documents: DocumentIdentity[],
  work: Observable<T>,
  isBeingAsked = false,
): Observable<T> {
  return defer(() => {
    const way: Way = {
      company,
      isBeingAsked,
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
        change(() => ways.delete(way));
        if (!isAnswered) NotificationsService.showMessage('Подпись или отправка не закончена. Документ остался в истории');
      }),
    );
  });
}

/**
 * The documents whose way to the bank the end of a session or a reload has cut off: nobody could tell their user what has become
 * of them.
 */
@Injectable({ providedIn: 'root' })
export class UnfinishedDocumentsService {
  constructor(
    globalEvents: GlobalEventService,
    private readonly _credentials: UserCredentialsService,
  ) {
    cutOff = tryParseJson<Way[]>(sessionStorage.getItem(storeKey)) ?? [];
    globalEvents.onUnauthorize().subscribe(() => {
      change(() => {
        cutOff.push(...ways);
        ways.clear();
      });
      cut.next();
    });
  }

  /** Those that the user has left behind in a company, once. To be asked after each log-in: it also tells whose the next ones are. */
  take(company: string): Observable<UnfinishedDocument[]> {
    return this._credentials.get().pipe(
      catchError(() => of(undefined)),
      map((user) => {
        signer = user?.login && encrypt(user.login, 'sha256');
        const own = cutOff.filter((way) => way.company === company && way.user === signer);
        change(() => (cutOff = cutOff.filter((way) => !own.includes(way))));
        return own.flatMap(({ documents, isBeingAsked }) => documents.map((document) => ({ ...document, isBeingAsked })));
      }),
    );
  }
}

function change(work: () => unknown): void {
  work();
  const all = [...cutOff, ...ways];
  if (all.length) sessionStorage.setItem(storeKey, JSON.stringify(all));
  else sessionStorage.removeItem(storeKey);
}

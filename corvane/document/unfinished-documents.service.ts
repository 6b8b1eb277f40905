import { Injectable } from '@angular/core';
import { defer, finalize, Observable, tap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { tryParseJson } from 'corvane/core/utils/string.utils';
import { DocumentIdentity } from './core/document-identity';

type DocumentKey = Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'Id'>;

interface Way {
  documents: DocumentKey[];
  company?: string;
}

/** Where a page that is loaded anew finds them: also the way through the identity service's log-in is one. */
const storeKey = 'documents-on-their-way';
const ways = new Set<Way>();
let cutOff: Way[] = [];

/** Remembers documents while they are being signed or sent, and tells the user who leaves before the bank's answer. */
export function rememberWay<T>(company: string | undefined, documents: DocumentIdentity[], work: Observable<T>): Observable<T> {
  return defer(() => {
    const way = { company, documents: documents.map(({ DocModule, DocType, Id }) => ({ DocModule, DocType, Id })) };
    let isAnswered = false;
    const answer = () => (isAnswered = true);
    change(() => ways.add(way));
    return work.pipe(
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
  constructor(globalEvents: GlobalEventService) {
    cutOff = tryParseJson<Way[]>(sessionStorage.getItem(storeKey)) ?? [];
    globalEvents.onUnauthorize().subscribe(() =>
      change(() => {
        cutOff.push(...ways);
        ways.clear();
      }),
    );
  }

  /** Those of a company, once. */
  take(company: string): DocumentKey[] {
    const own = cutOff.filter((way) => way.company === company);
    change(() => (cutOff = cutOff.filter((way) => way.company !== company)));
    return own.flatMap(({ documents }) => documents);
  }
}

function change(work: () => unknown): void {
  work();
  const all = [...cutOff, ...ways];
  if (all.length) sessionStorage.setItem(storeKey, JSON.stringify(all));
  else sessionStorage.removeItem(storeKey);
}

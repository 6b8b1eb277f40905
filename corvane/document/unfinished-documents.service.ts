import { Injectable } from '@angular/core';
import { defer, finalize, Observable } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { DocumentIdentity } from './core/document-identity';

interface Way {
  documents: DocumentIdentity[];
  company?: string;
}

const ways = new Set<Way>();

/** Remembers documents while they are being signed or sent. */
export function rememberWay<T>(way: Way, work: Observable<T>): Observable<T> {
  return defer(() => {
    ways.add(way);
    return work.pipe(finalize(() => ways.delete(way)));
  });
}

/** The documents whose way to the bank the end of a session has cut off: nobody could tell their user what has become of them. */
@Injectable({ providedIn: 'root' })
export class UnfinishedDocumentsService {
  private _cutOff: Way[] = [];

  constructor(globalEvents: GlobalEventService) {
    globalEvents.onUnauthorize().subscribe(() => {
      this._cutOff.push(...ways);
      ways.clear();
    });
  }

  /** Those of a company, once. */
  take(company: string): DocumentIdentity[] {
    const own = this._cutOff.filter((way) => way.company === company);
    this._cutOff = this._cutOff.filter((way) => way.company !== company);
    return own.flatMap(({ documents }) => documents);
  }
}

import { Injector, runInInjectionContext } from '@angular/core';
import { catchError, defaultIfEmpty, defer, isObservable, Observable, of, take, timeout } from 'rxjs';

import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { getDocumentKind } from './document-kind';
import type { SigningTerms } from './signing-terms';

type Question = 'cost' | 'obstacle' | 'rows';
type Answer<K extends Question> = Exclude<ReturnType<SigningTerms[K]>, Observable<unknown>>;

/** How long the checks before a signature may keep the user waiting, in milliseconds: a fixed rate may expire meanwhile. */
export const patience = 20_000;

export function getTerms(type: DocumentBaseModel['DocType']): SigningTerms | undefined {
  const terms = getDocumentKind(type)?.signing;
  return terms === 'never' ? undefined : terms;
}

/** Asks the document's kind. When the question can't be answered, `unknown` is used, so that the user can still sign. */
export function askTerms<K extends Question>(
  document: DocumentBaseModel,
  question: K,
  unknown: Answer<K>,
  injector: Injector,
): Observable<Answer<K>> {
  return defer(() => {
    const terms = getTerms(document.DocType);
    const answer = terms ? runInInjectionContext(injector, () => terms[question](document)) : unknown;
    return (isObservable(answer) ? answer : of(answer)) as Observable<Answer<K>>;
  }).pipe(
    timeout({ first: patience }),
    take(1),
    defaultIfEmpty(unknown),
    catchError((failure: unknown) => {
      console.error(`The ${question} of ${document.DocType} ${document.Id} can't be told:`, failure);
      return of(unknown);
    }),
  );
}

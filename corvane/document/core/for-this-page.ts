import { defer, map, Observable } from 'rxjs';

import type { DocumentIdentity } from './document-identity';

/**
 * For a document that the bank makes at a tap: it can only be signed on the page of that tap, and not if the user has left
 * it meanwhile.
 */
export function forThisPage<T extends DocumentIdentity>(making: Observable<T>): Observable<T> {
  return defer(() => {
    const page = location.pathname;
    return making.pipe(map((document) => Object.assign(document, { page })));
  });
}

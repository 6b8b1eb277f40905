import { defer, map, Observable } from 'rxjs';

import type { DocumentIdentity } from './document-identity';

/** What the bank makes at a tap is signed on the page of that tap: who has gone on by then sees no signature's sheet. */
export function forThisPage<T extends DocumentIdentity>(making: Observable<T>): Observable<T> {
  return defer(() => {
    const page = location.pathname;
    return making.pipe(map((document) => Object.assign(document, { page })));
  });
}

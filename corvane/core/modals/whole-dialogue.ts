import { defer, finalize, Observable } from 'rxjs';

let running = 0;

/** Work that asks its user several things, as the way of a document from its form to the signature: nothing else comes between. */
export function asWholeDialogue<T>(work: Observable<T>): Observable<T> {
  return defer(() => {
    running++;
    return work.pipe(finalize(() => running--));
  });
}

export function isInDialogue(): boolean {
  return running > 0;
}

import { defer, finalize, Observable } from 'rxjs';

let running = 0;

/** Marks work that asks the user several questions, such as saving and signing a document: messages that can wait don't interrupt it. */
export function asWholeDialogue<T>(work: Observable<T>): Observable<T> {
  return defer(() => {
    running++;
    return work.pipe(finalize(() => running--));
  });
}

export function isInDialogue(): boolean {
  return running > 0;
}

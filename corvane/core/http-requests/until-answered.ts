import { defer, Observable, retry, throwError, timeout, timer } from 'rxjs';

import { ErrorModel } from './models/error.model';

/** How long to go on asking, in milliseconds: a connection that has just been lost is often back in a moment. */
const patience = 10_000;
const pause = 2000;

/** Asks again while answers get lost, then fails. For reads that tell what has become of a write. */
export function untilAnswered<T>(ask: () => Observable<T>): Observable<T> {
  return defer(ask).pipe(
    retry({ delay: (failure) => (isLostAnswer(failure) ? timer(pause) : throwError(() => failure)) }),
    timeout({ first: patience }),
  );
}

/** The bank has said nothing: it may have done what it was asked for. */
export function isLostAnswer(failure: unknown): boolean {
  const { ErrorText, IsSilent, StatusCode = 500 } = ErrorModel.safeCast(failure);
  return StatusCode >= 500 && (!ErrorText || Boolean(IsSilent));
}

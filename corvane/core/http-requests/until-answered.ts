import { defer, Observable, retry, throwError, timeout, timer } from 'rxjs';

import { ErrorModel } from './models/error.model';

/** In milliseconds. A lost connection is often back within this time. */
const patience = 10_000;
const pause = 2000;

/** Repeats a read while its answers get lost, and then fails. For reads that find out whether a write has succeeded. */
export function untilAnswered<T>(ask: () => Observable<T>): Observable<T> {
  return defer(ask).pipe(
    retry({ delay: (failure) => (isLostAnswer(failure) ? timer(pause) : throwError(() => failure)) }),
    timeout({ first: patience }),
  );
}

/** No answer has come from the bank, so it may have carried out the request. A refusal with status 200 is an answer, also without a text. */
export function isLostAnswer(failure: unknown): boolean {
  const { ErrorCode, ErrorText, IsSilent, StatusCode = ErrorCode === undefined ? 500 : 200 } = ErrorModel.safeCast(failure);
  return StatusCode >= 500 && (!ErrorText || Boolean(IsSilent));
}

/** Asking again may help. What the bank refuses, it may refuse for good. */
export function isTrouble(failure: unknown): boolean {
  return isLostAnswer(failure) || (ErrorModel.safeCast(failure).StatusCode ?? 0) >= 500;
}

import { AsyncSubject, Observable } from 'rxjs';

/** Starts the work at once, also without a subscriber. Late subscribers get the outcome, too. */
export function runNow<T>(work: Observable<T>): Observable<T> {
  const outcome = new AsyncSubject<T>();
  work.subscribe(outcome);
  return outcome.asObservable();
}

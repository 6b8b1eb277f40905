import { AsyncSubject, Observable } from 'rxjs';

/** Begins at once, whether or not anybody listens. Whoever listens, however late, hears how it ended. */
export function runNow<T>(work: Observable<T>): Observable<T> {
  const outcome = new AsyncSubject<T>();
  work.subscribe(outcome);
  return outcome.asObservable();
}

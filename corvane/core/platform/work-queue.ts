import { from, Observable } from 'rxjs';

/** Runs one piece of work after the other, also without a subscriber. */
export class WorkQueue {
  private _last: Promise<unknown> = Promise.resolve();

  run<T>(work: () => Promise<T>): Observable<T> {
    const outcome = this._last.then(work);
    this._last = outcome.catch(() => undefined);
    return from(outcome);
  }
}

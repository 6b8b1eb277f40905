import { asapScheduler, Observable, observeOn } from 'rxjs';

/** Runs the callback for every value of a stream, each just after it has arrived. */
export function wrapObservable<T>(observable: Observable<T>): { then(callback: (value: T) => void): void } {
  return { then: (callback) => void observable.pipe(observeOn(asapScheduler)).subscribe(callback) };
}

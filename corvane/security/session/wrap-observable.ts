import { asapScheduler, Observable, observeOn } from 'rxjs';

/** Calls the callback for every value of a stream, shortly after it was emitted. */
export function wrapObservable<T>(observable: Observable<T>): { then(callback: (value: T) => void): void } {
  return { then: (callback) => void observable.pipe(observeOn(asapScheduler)).subscribe(callback) };
}

import { BehaviorSubject, Observable, Subject } from 'rxjs';

const ended = new Subject<void>();
let current = Symbol('company');
let session = Symbol('session');

/** Yields when the user has gone on to another company or has logged out: for holders whose streams have listeners. */
export const companyEnd$: Observable<void> = ended.asObservable();

/** For the cache alone, which knows whose data are on show. */
export function endCompany(): void {
  current = Symbol('company');
  ended.next();
}

/** The user has logged out: also for the cache alone. */
export function endSession(): void {
  session = Symbol('session');
  endCompany();
}

/** Tells later whether the user has been signed in all the while. */
export function watchSession(): () => boolean {
  const own = session;
  return () => own === session;
}

/** Tells later whether the user has stayed with the company all the while. */
export function watchCompany(): () => boolean {
  const company = current;
  return () => company === current;
}

/**
 * Keeps something that outlives its page and belongs to one company: after a switch or a log-out `value` is made anew.
 * Let `make` give an object, and whoever waits for an answer take that object before asking: a late answer then changes
 * the former company's object, which nobody reads any more.
 */
export function keepForCompany<T>(make: () => T): { value: T } {
  let owner: symbol | undefined;
  let kept: T;
  return {
    get value(): T {
      if (owner !== current) this.value = make();
      return kept;
    },
    set value(value: T) {
      owner = current;
      kept = value;
    },
  };
}

/** The same for a value with listeners, in a service of the root: they hear it go back to what it was at first. */
export function companySubject<T>(start: T): BehaviorSubject<T> {
  const subject = new BehaviorSubject(start);
  companyEnd$.subscribe(() => subject.next(start));
  return subject;
}

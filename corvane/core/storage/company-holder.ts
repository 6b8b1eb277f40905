import { BehaviorSubject, Observable, Subject } from 'rxjs';

const ended = new Subject<void>();
let current = Symbol('company');
let session = Symbol('session');

/** Emits when the user has switched the company or logged out. For services whose streams have listeners. */
export const companyEnd$: Observable<void> = ended.asObservable();

/** Called only by the cache, which knows the active company. */
export function endCompany(): void {
  current = Symbol('company');
  ended.next();
}

/** Called only by the cache, when the user has logged out. */
export function endSession(): void {
  session = Symbol('session');
  endCompany();
}

/** Returns a function that tells whether the user has stayed signed in since this call. */
export function watchSession(): () => boolean {
  const own = session;
  return () => own === session;
}

/** Returns a function that tells whether the user has stayed with the company since this call. */
export function watchCompany(): () => boolean {
  const company = current;
  return () => company === current;
}

/**
 * Keeps a value of one company that outlives its page: after a switch or a log-out `make` creates a new one.
 * Let `make` return an object, and take that object before you send a request: a late answer then changes only the former company's object,
 * which is no longer used.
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

/** The same for a value with listeners, in a service of the root: after a switch they get the initial value again. */
export function companySubject<T>(start: T): BehaviorSubject<T> {
  const subject = new BehaviorSubject(start);
  companyEnd$.subscribe(() => subject.next(start));
  return subject;
}

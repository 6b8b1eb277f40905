import { Observable, Subject } from 'rxjs';

/** A value that tells when it changes. */
export class ValueContainer<T> {
  private readonly _changes = new Subject<T>();
  private _value: T | undefined;

  constructor(value?: T) {
    this._value = value;
  }

  get Value(): T | undefined {
    return this._value;
  }

  get ValueChanges(): Observable<T> {
    return this._changes.asObservable();
  }

  /** With `notCheck` the listeners are told even when the value is the same. */
  update(value: T, notCheck = false): void {
    if (value === this._value && !notCheck) return;
    this._value = value;
    this._changes.next(value);
  }
}

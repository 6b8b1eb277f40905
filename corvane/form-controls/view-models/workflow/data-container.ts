import { Observable, Subject } from 'rxjs';

/** A value that tells when it becomes another, until it is complete. */
export class DataContainer<T> {
  private readonly _changes = new Subject<T>();

  constructor(private _value: T) {}

  get CurrentValue(): T {
    return this._value;
  }

  get ValueChanges(): Observable<T> {
    return this._changes.asObservable();
  }

  update(value: T): void {
    if (value === this._value) return;
    this._value = value;
    this._changes.next(value);
  }

  complete(): void {
    this._changes.complete();
  }
}

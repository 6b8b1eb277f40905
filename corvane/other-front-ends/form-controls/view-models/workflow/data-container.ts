import { Observable, Subject } from 'rxjs';

/** A value that emits its changes until `complete` is called. */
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

import { BehaviorSubject, Observable } from 'rxjs';

/** Holds a value that is loaded once and may change later. */
export class BaseStorage<T> {
  Initialized = false;

  private readonly _value: BehaviorSubject<T>;

  constructor(defaultValue: T) {
    this._value = new BehaviorSubject(defaultValue);
  }

  get Storage(): Observable<T> {
    return this._value.asObservable();
  }

  get StorageRaw(): T {
    return this._value.value;
  }

  init(data: T): void {
    this.Initialized = true;
    this.update(data);
  }

  update(data: T): void {
    this._value.next(data);
  }
}

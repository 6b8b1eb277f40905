export enum StorageMode {
  Local,
  /** Until the application ends. */
  Session,
}

/** Small values that are no secrets, as JSON. */
export class LocalStorage {
  constructor(private readonly _mode = StorageMode.Local) {}

  getValue<T>(key: string): T | undefined {
    const text = this._store.getItem(key);
    if (!text) return undefined;
    try {
      return JSON.parse(text);
    } catch {
      // The text isn't JSON, so another program has written it.
      return undefined;
    }
  }

  setValue(key: string, value: unknown): void {
    this._store.setItem(key, JSON.stringify(value ?? null));
  }

  reset(key: string): void {
    this._store.removeItem(key);
  }

  private get _store(): Storage {
    return this._mode === StorageMode.Session ? sessionStorage : localStorage;
  }
}

/** The phone's store object. Its values are texts. */
export interface DeviceStoreObject {
  get(key: string): Promise<string | undefined>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<string>;
  keys(): Promise<string[]>;
  clear(): Promise<void>;
  /** Opens the phone's settings, where the user can set a screen lock. Not every store can do it. */
  secureDevice?(): Promise<void>;
}

/** Replaces the phone's store object, in memory. */
export class SecureStorageMockObject implements DeviceStoreObject {
  private _values = new Map<string, string>();

  async get(key: string): Promise<string | undefined> {
    return this._values.get(key);
  }

  async set(key: string, value: string): Promise<void> {
    this._values.set(key, value);
  }

  async remove(key: string): Promise<string> {
    this._values.delete(key);
    return key;
  }

  async keys(): Promise<string[]> {
    return [...this._values.keys()];
  }

  async clear(): Promise<void> {
    this._values = new Map();
  }

  async secureDevice(): Promise<void> {}
}

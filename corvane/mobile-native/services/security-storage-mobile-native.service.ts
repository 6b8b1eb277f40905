/*
 * Keeps values as JSON text in a device store that is opened by its injected name. The operations
 * share one work queue, and each opens the store inside its queued task. If no store can be
 * opened, they fail with DeviceNotSecureError, while isSecurityStorage answers false instead.
 */
import { Inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { DeviceNotSecureError } from 'corvane/core/platform/device-not-secure-error';
import { SECURE_STORAGE_KEY } from 'corvane/core/platform/secure-storage-key';
import { DeviceStoreObject } from 'corvane/core/platform/secure-storage-mock-object';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { WorkQueue } from 'corvane/core/platform/work-queue';
import { openDeviceStore } from './device-store';

/** The phone's own secure store. It is opened for each operation, as the user may set or remove the screen lock at any time. */
@Injectable()
export class SecurityStorageMobileNativeService implements ISecurityStorageService {
  private readonly _queue = new WorkQueue();

  constructor(@Inject(SECURE_STORAGE_KEY) private readonly _name: string) {}

  get<T = unknown>(key: string): Observable<T | undefined> {
    return this._use(async (store) => {
      const text = await store.get(key);
      // A missing key must not reach JSON.parse, which throws on undefined.
      return text === undefined ? undefined : (JSON.parse(text) as T);
    });
  }

  set(key: string, value: unknown): Observable<void> {
    // JSON.stringify gives no text for undefined, so undefined is stored as "null" and read back
    // as null. The text is made before queueing, so later changes to the object are not stored.
    const text = JSON.stringify(value ?? null);
    return this._use((store) => store.set(key, text));
  }

  remove(key: string): Observable<void> {
    return this._use(async (store) => {
      await store.remove(key);
    });
  }

  clear(): Observable<void> {
    return this._use((store) => store.clear());
  }

  has(key: string): Observable<boolean> {
    // Looks for the key, not the value, so a stored null counts as present.
    return this._use(async (store) => (await store.keys()).includes(key));
  }

  keys(): Observable<string[]> {
    return this._use((store) => store.keys());
  }

  isSecurityStorage(): Observable<boolean> {
    return this._queue.run(async () => (await this.open(this._name)) !== undefined);
  }

  protected open(name: string): Promise<DeviceStoreObject | undefined> {
    return openDeviceStore(name);
  }

  private _use<T>(work: (store: DeviceStoreObject) => Promise<T>): Observable<T> {
    return this._queue.run(async () => {
      const store = await this.open(this._name);
      if (!store) throw new DeviceNotSecureError();
      return work(store);
    });
  }
}

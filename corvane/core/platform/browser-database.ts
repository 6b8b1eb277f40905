import { Injectable } from '@angular/core';

const tables = ['keys', 'values'] as const;
export type BrowserTable = (typeof tables)[number];

/** The browser's own database. Unlike the local storage it can keep crypto keys that no script can read. */
@Injectable({ providedIn: 'root' })
export class BrowserDatabase {
  private _database?: Promise<IDBDatabase>;

  get<T>(table: BrowserTable, key: string): Promise<T | undefined> {
    return this._run(table, 'readonly', (store) => store.get(key));
  }

  /** Fails when there is a value already. */
  add(table: BrowserTable, key: string, value: unknown): Promise<unknown> {
    return this._run(table, 'readwrite', (store) => store.add(value, key));
  }

  put(table: BrowserTable, key: string, value: unknown): Promise<unknown> {
    return this._run(table, 'readwrite', (store) => store.put(value, key));
  }

  delete(table: BrowserTable, key: string): Promise<unknown> {
    return this._run(table, 'readwrite', (store) => store.delete(key));
  }

  clear(table: BrowserTable): Promise<unknown> {
    return this._run(table, 'readwrite', (store) => store.clear());
  }

  keys(table: BrowserTable): Promise<string[]> {
    return this._run(table, 'readonly', (store) => store.getAllKeys() as IDBRequest<string[]>);
  }

  private async _run<T>(table: BrowserTable, mode: IDBTransactionMode, work: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> {
    this._database ??= this._open();
    const database = await this._database;
    return new Promise((resolve, reject) => {
      const transaction = database.transaction(table, mode);
      const request = work(transaction.objectStore(table));
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(transaction.error ?? request.error);
      // Without it Safari waits for an answer of this page. If its user has just left it, the next page would wait for ever.
      transaction.commit();
    });
  }

  private _open(): Promise<IDBDatabase> {
    return new Promise((resolve, reject) => {
      const request = indexedDB.open('secure_store', 1);
      const forget = () => (this._database = undefined);
      request.onupgradeneeded = () => tables.forEach((table) => request.result.createObjectStore(table));
      request.onsuccess = () => {
        request.result.onclose = forget;
        resolve(request.result);
      };
      request.onerror = () => {
        forget();
        reject(request.error);
      };
    });
  }
}

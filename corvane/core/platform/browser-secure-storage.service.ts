/*
 * Stores values as encrypted JSON in the `values` table of the browser's database, while the
 * AES-GCM key lies in the `keys` table. A write turns the value into text, encrypts it and stores
 * the result with its iv; a read goes the same way back. The calls on the stored records pass
 * through one queue, so a read finds what was written before it. The key is created by the first
 * call that has to encrypt or decrypt and finds none.
 */
import { Injectable } from '@angular/core';
import { Observable, of } from 'rxjs';

import { BrowserDatabase } from './browser-database';
import { ISecurityStorageService } from './security-storage.service';
import { WorkQueue } from './work-queue';

interface Secret {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const cipher = 'AES-GCM';

/** Replaces the phone's secure store in a plain browser. The values are encrypted with a key that can't leave the browser. */
@Injectable({ providedIn: 'root' })
export class BrowserSecureStorageService implements ISecurityStorageService {
  private readonly _queue = new WorkQueue();

  constructor(private readonly _database: BrowserDatabase) {}

  get<T = unknown>(key: string): Observable<T | undefined> {
    return this._queue.run(async () => {
      const secret = await this._database.get<Secret>('values', key);
      // A missing record gives undefined before the key is needed. A record that can't be
      // decrypted makes the call fail instead of looking empty.
      return secret && (JSON.parse(await this._decrypt(key, secret)) as T);
    });
  }

  set(key: string, value: unknown): Observable<void> {
    // The text is made before the work is queued, so later changes to the object don't reach the
    // store. JSON has no undefined, so it is stored, and read back, as null.
    const text = JSON.stringify(value ?? null);
    return this._queue.run(async () => {
      await this._database.put('values', key, await this._encrypt(key, text));
    });
  }

  remove(key: string): Observable<void> {
    return this._queue.run(async () => {
      await this._database.delete('values', key);
    });
  }

  clear(): Observable<void> {
    return this._queue.run(async () => {
      // The key stays in its own table and serves the next writes.
      await this._database.clear('values');
    });
  }

  has(key: string): Observable<boolean> {
    return this._queue.run(async () => (await this._database.keys('values')).includes(key));
  }

  keys(): Observable<string[]> {
    return this._queue.run(() => this._database.keys('values'));
  }

  isSecurityStorage(): Observable<boolean> {
    return of(true);
  }

  private async _encrypt(name: string, text: string): Promise<Secret> {
    // AES-GCM must not meet the same iv twice under one key, so each write draws a new one. It
    // isn't secret, but decryption needs it.
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const bytes = new TextEncoder().encode(text);
    return { iv, data: await crypto.subtle.encrypt(this._cipherOf(name, iv), await this._getKey(), bytes) };
  }

  private async _decrypt(name: string, { iv, data }: Secret): Promise<string> {
    return new TextDecoder().decode(await crypto.subtle.decrypt(this._cipherOf(name, iv), await this._getKey(), data));
  }

  /** The name is part of the encryption, so that one record can't replace another. */
  private _cipherOf(name: string, iv: Uint8Array<ArrayBuffer>): AesGcmParams {
    return { name: cipher, iv, additionalData: new TextEncoder().encode(name) };
  }

  private async _getKey(): Promise<CryptoKey> {
    const stored = await this._database.get<CryptoKey>('keys', cipher);
    if (stored) return stored;
    // With `false` the key isn't extractable: the database can store the key object, but its bytes
    // can't be exported.
    const key = await crypto.subtle.generateKey({ name: cipher, length: 256 }, false, ['encrypt', 'decrypt']);
    // Another tab may have stored its key first: then that key is used.
    return this._database.add('keys', cipher, key).then(
      () => key,
      async (failure) => {
        const other = await this._database.get<CryptoKey>('keys', cipher);
        if (other) return other;
        // No key has appeared, so `add` failed for a reason other than a duplicate.
        throw failure;
      },
    );
  }
}

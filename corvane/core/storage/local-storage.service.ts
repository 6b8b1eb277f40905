import { Location } from '@angular/common';
import { Injectable, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

import { AppOptions } from 'corvane/app/app.options';
import { DataService } from './data.service';
import { FormLocalStoragePath } from './form-local-storage-path';
import { removeValueByPath, hashOfData, isPlainObject, getValueByPath, splitPath, setValueByPath } from './stored-record';

export interface GetItemOptions {
  /** The data must not have been changed from outside. */
  checkHash?: boolean;
  /** The greatest age of the record, in seconds. */
  expirationTime?: number;
  /** The record must belong to the active company. */
  checkUser?: boolean;
}

/** The additional fields that are stored with the record. */
export interface SetItemOptions {
  hash?: boolean;
  path?: boolean;
  date?: boolean;
  user?: boolean;
}

/**
 * Stores data that isn't secret on the device, under keys such as "memo.form.items[2].name": the first part is the key of the storage, the
 * others lead to a value inside that record. Texts are sanitised when they are stored and read as plain text. A record that is unreadable
 * or fails a check is removed and counts as missing.
 */
@Injectable({ providedIn: 'root' })
export class LocalStorageService {
  private readonly _useFormAutoSave = AppOptions.Instance.UseFormAutoSave;

  constructor(
    private readonly _sanitizer: DomSanitizer,
    private readonly _location: Location,
    private readonly _data: DataService,
  ) {}

  getItem<T = unknown>(key: string, options?: GetItemOptions): T | undefined {
    if (this._isUnusedForm(key)) {
      localStorage.removeItem(FormLocalStoragePath.Root);
      return undefined;
    }
    const [rootKey, ...path] = splitPath(key);
    const record = this._parseStorageData(rootKey);
    if (options && !this.useGetOptions(record, options)) {
      localStorage.removeItem(rootKey);
      return undefined;
    }
    return (getValueByPath(this.parseHTMLStrings(this.sanitizeValue(record)), path) ?? undefined) as T | undefined;
  }

  setItem(key: string, value: unknown, options?: SetItemOptions): void {
    if (this._isUnusedForm(key)) return;
    const [rootKey, ...path] = splitPath(key);
    const stored = this._parseStorageData(rootKey);
    const safe = this.sanitizeValue(value);
    const record = path.length ? setValueByPath(stored, path, safe) : safe;
    localStorage.setItem(rootKey, JSON.stringify(options ? this.useSetOptions(record, options) : record));
  }

  removeItem(key: string): void {
    const [rootKey, ...path] = splitPath(key);
    const record = path.length ? this._parseStorageData(rootKey) : undefined;
    if (!path.length) localStorage.removeItem(rootKey);
    else if (record !== undefined) localStorage.setItem(rootKey, JSON.stringify(removeValueByPath(record, path)));
  }

  private _isUnusedForm(key: string): boolean {
    return !this._useFormAutoSave && key.startsWith(FormLocalStoragePath.Root);
  }

  private _parseStorageData(rootKey: string): unknown {
    const text = localStorage.getItem(rootKey);
    if (!text) return undefined;
    try {
      return JSON.parse(text);
    } catch {
      localStorage.removeItem(rootKey);
      return undefined;
    }
  }

  /** Whether the record passes the checks. */
  private useGetOptions(record: unknown, { checkHash, expirationTime, checkUser }: GetItemOptions): boolean {
    if (!isPlainObject(record)) return true;
    if (checkHash && record['_hash'] !== hashOfData(record)) return false;
    if (expirationTime !== undefined) {
      const age = Date.now() - Date.parse(String(record['_date']));
      if (age < 0 || age > expirationTime * 1000) return false;
    }
    return !checkUser || record['_user'] === this._data.getPersonalKey();
  }

  private useSetOptions(record: unknown, { hash, path, date, user }: SetItemOptions): unknown {
    if (!isPlainObject(record)) return record;
    return {
      ...record,
      ...(hash && { _hash: hashOfData(record) }),
      ...(path && { _path: this._location.path() }),
      ...(date && { _date: new Date() }),
      ...(user && { _user: this._data.getPersonalKey() }),
    };
  }

  private sanitizeValue(value: unknown): unknown {
    return mapTexts(value, (text) => this._sanitizer.sanitize(SecurityContext.HTML, text));
  }

  private parseHTMLStrings(value: unknown): unknown {
    return mapTexts(value, (text) => new DOMParser().parseFromString(text, 'text/html').documentElement.textContent);
  }
}

/** A copy of the value with every text changed. */
function mapTexts(value: unknown, change: (text: string) => string | null): unknown {
  if (value === undefined || value === null) return null;
  if (typeof value === 'string') return change(value);
  if (typeof value !== 'object' || value instanceof Date) return value;
  if (Array.isArray(value)) return value.map((item) => mapTexts(item, change));
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, mapTexts(field, change)]));
}

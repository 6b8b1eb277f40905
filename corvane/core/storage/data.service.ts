import { Injectable, isDevMode } from '@angular/core';
import { debounceTime, merge, NEVER, Observable, Subject } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { CacheKey, CacheKeyDescription } from './cache-key';
import { CacheTypes } from './cache-types';
import { Cache } from './cache.model';
import { tellFactsChange } from './changes';
import { endCompany, endSession } from './company-holder';

/** In milliseconds. Several changes within this time cause one new read. */
const changePause = 100;

/**
 * The only cache of server answers: a list is read once per company and log-in, no matter how many screens show it.
 * Each read returns the same object, so copy it before you sort or change it.
 */
@Injectable({ providedIn: 'root' })
export class DataService {
  /** Marks cached data that consists of documents. */
  static readonly DOCUMENT_TAG = 'DOCUMENT_TAG';

  private readonly _cache = new Cache();
  private readonly _keys = new Map<string, CacheKey>();
  private _personalKey = '';

  constructor(globalEvents: GlobalEventService) {
    globalEvents.onAuthorize().subscribe(() => this._cache.deleteAll());
    globalEvents.onUnauthorize().subscribe(() => {
      this.removeType(CacheTypes.Personal);
      this._cache.deleteAll();
      this._personalKey = '';
      endSession();
    });
  }

  /** Reads through the cache. With `refresh` a running task isn't joined, but a stored entry still answers. */
  runCached<T>(description: CacheKeyDescription, task: () => Observable<T>, refresh = false): Observable<T> {
    return this._cache.runCached(this.getCacheKey(description).getKey(), task, refresh);
  }

  getCacheKey(description: CacheKeyDescription): CacheKey {
    const known = this._keys.get(description.key);
    if (known) return known;
    const cacheKey = new CacheKey(description, this);
    this._keys.set(cacheKey.Key, cacheKey);
    return cacheKey;
  }

  setCached(description: CacheKeyDescription, value: unknown): void {
    const { type, key } = description;
    this._cache.set(this._isFullKey(type, key) ? key : this.getCacheKey(description).getKey(), value);
  }

  getCached<T>(type: CacheTypes, key: string): T | undefined {
    const fullKey = this._isFullKey(type, key) ? key : this._keys.get(key)?.getKey();
    return fullKey === undefined ? undefined : this._cache.get<T>(fullKey);
  }

  resetCache(description: CacheKeyDescription): void {
    this._cache.reset(this.getCacheKey(description).getKey());
  }

  removeByKey(key: string): void {
    this.dataChange(key, false);
  }

  /** The newest full key that begins with `prefix`. `getCached` and `setCached` accept it, too. */
  getExactKey(prefix: string): string {
    return this._cache.getExactKey(prefix);
  }

  /** The stored value of each item; items without a value are left out. */
  getCachedFor<T, V>(type: CacheTypes, items: T[], keyOf: (item: T) => string, tags?: string | string[]): Map<T, V> {
    const found = new Map<T, V>();
    for (const item of items) {
      const value = this._cache.get<V>(this.getCacheKey({ type, key: keyOf(item), tags }).getKey());
      if (value) found.set(item, value);
    }
    return found;
  }

  setCachedFor<V>(type: CacheTypes, values: V[], keyOf: (value: V) => string, tags?: string | string[]): void {
    for (const value of values) this.setCached({ type, key: keyOf(value), tags }, value);
  }

  /** Removes the active company's data of these types and tells those who show it. */
  dataChange(dataType: string | string[], emitChange = true, emitValue = false, changedData: unknown = null): void {
    for (const cacheKey of this.getKeyForDataType(dataType)) {
      this._cache.reset(cacheKey.getKey());
      if (emitChange) cacheKey.Subject.next(emitValue ? changedData : null);
    }
    if (emitChange) tellFactsChange();
  }

  dataChangeTag(tag: string, emitChange = true): void {
    const keys = [...this._keys.values()].filter((cacheKey) => cacheKey.hasTag(tag)).map(({ Key }) => Key);
    this.dataChange(keys, emitChange);
  }

  /** Removes all that is kept for the active company, except for what can't change while a session lasts, and tells those who show it. */
  renew(): void {
    const keys = this.getKeyForType(CacheTypes.Personal).filter(({ IsFixed }) => !IsFixed);
    this.dataChange(keys.map(({ Key }) => Key));
  }

  /** Removes the data at once. The caller reads it again and then tells the listeners by the returned subjects. */
  dataChangeReset(dataType: string | string[]): Subject<unknown>[] {
    this.dataChange(dataType, false);
    return this.getKeyForDataType(dataType).map((cacheKey) => cacheKey.Subject);
  }

  /**
   * Emits once a burst of changes is over. It works only for data that has been read before, and a log-out ends it for personal data:
   * long-lived services have to subscribe again after each log-in.
   */
  onDataChange<T = unknown>(dataType: string | string[]): Observable<T> {
    const changes = this.getKeyForDataType(dataType).map((cacheKey) => cacheKey.Subject as Subject<T>);
    return changes.length ? merge(...changes).pipe(debounceTime(changePause)) : NEVER;
  }

  getKeyForDataType(dataType: string | string[]): CacheKey[] {
    return [dataType].flat().flatMap((key) => this._keys.get(key) ?? []);
  }

  getKeyForType(type: CacheTypes): CacheKey[] {
    return [...this._keys.values()].filter(({ CacheType }) => CacheType === type);
  }

  getPersonalKey(): string {
    return this._personalKey;
  }

  /** Switches the company. The data of other companies stays in the cache for when the user comes back. */
  changePersonalKey(personalKey: string): void {
    if (isDevMode()) console.log(`Установка кеш ключа для компании: ${personalKey}`);
    const isOther = personalKey !== this._personalKey;
    this._personalKey = personalKey;
    if (isOther) endCompany();
    for (const cacheKey of this.getKeyForType(CacheTypes.Personal)) cacheKey.Subject.next(true);
  }

  removeType(type: CacheTypes): void {
    for (const { Key } of this.getKeyForType(type)) this._keys.delete(Key);
  }

  /** Called when the requests are stopped, so that no read waits for an answer that never comes. */
  forgetRunning(): void {
    this._cache.deleteRunning();
  }

  /**
   * Does something for a company that the user may have left: requests that start in `act` are sent for that company, and `dataChange`
   * removes that company's data. What happens after an answer needs a call of its own.
   */
  actFor<T>(company: string, act: () => T): T {
    const shown = this._personalKey;
    this._personalKey = company;
    try {
      return act();
    } finally {
      this._personalKey = shown;
    }
  }

  /** Whether `getExactKey` returned this key for the active company; a key of another company isn't accepted. */
  private _isFullKey(type: CacheTypes, key: string): boolean {
    const isOfCompany = type === CacheTypes.Personal && this._personalKey !== '' && key.endsWith(`_${this._personalKey}`);
    return isOfCompany && !this._keys.has(key) && this._cache.has(key);
  }
}

import { Injectable, isDevMode } from '@angular/core';
import { debounceTime, merge, NEVER, Observable, Subject } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { CacheKey, CacheKeyDescription } from './cache-key';
import { CacheTypes } from './cache-types';
import { Cache } from './cache.model';
import { tellFactsChange } from './changes';
import { endCompany, endSession } from './company-holder';

/** Several changes at once are one reason to read again. */
const changePause = 100;

/**
 * The one memory of server answers: a list is fetched once per company and log-in, however many screens show it.
 * A hit is the same object every time: copy it before you sort or change it.
 */
@Injectable({ providedIn: 'root' })
export class DataService {
  /** Marks entries that are made of documents. */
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

  /** Reads through the cache. With `refresh` a task that is already running is not joined; a stored entry still answers. */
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

  /** The full key of the entry that came last among those that begin so. `getCached` and `setCached` take it too. */
  getExactKey(prefix: string): string {
    return this._cache.getExactKey(prefix);
  }

  /** What is stored for each of the items; those without a value are left out. */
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

  /** Forgets what the active company has of the data and tells those who show it. */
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

  /** Forgets now and leaves the telling to the caller, who first reads the data anew. */
  dataChangeReset(dataType: string | string[]): Subject<unknown>[] {
    this.dataChange(dataType, false);
    return this.getKeyForDataType(dataType).map((cacheKey) => cacheKey.Subject);
  }

  /**
   * Yields once a burst of changes is over. Only data that has been read before is heard of, and a log-out ends the
   * listening to personal data: long-lived services listen anew after each log-in.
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

  /** Switches the company. What the others have read stays theirs and answers again when the user comes back. */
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

  /** For whoever stops the requests: nobody may join a read whose answer never comes. */
  forgetRunning(): void {
    this._cache.deleteRunning();
  }

  /**
   * Does something for a company that the user may have left: requests that begin meanwhile go out for it, and what is forgotten
   * is what it has read. The rest of a chain, after an answer, needs a call of its own.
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

  /** Whether the key is one that `getExactKey` gave for the active company; another company's is a miss. */
  private _isFullKey(type: CacheTypes, key: string): boolean {
    const isOfCompany = type === CacheTypes.Personal && this._personalKey !== '' && key.endsWith(`_${this._personalKey}`);
    return isOfCompany && !this._keys.has(key) && this._cache.has(key);
  }
}

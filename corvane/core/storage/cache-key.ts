import { Subject } from 'rxjs';

import { CacheTypes } from './cache-types';

export interface CacheKeyDescription {
  type: CacheTypes;
  key: string;
  tags?: string | string[];
  /** Can't change while a session lasts. Everything else that is kept for a company is read again from time to time. */
  isFixed?: boolean;
}

/** One kind of cached data; for personal data it stands for an entry of each company. */
export class CacheKey {
  readonly Key: string;
  readonly CacheType: CacheTypes;
  readonly Tags: string[];
  readonly IsFixed: boolean;
  readonly Subject = new Subject<unknown>();

  private readonly _registered = new Set<string>();

  constructor(
    { key, type, tags = [], isFixed = false }: CacheKeyDescription,
    private readonly _dataService: { getPersonalKey(): string },
  ) {
    this.Key = key;
    this.CacheType = type;
    this.IsFixed = isFixed;
    this.Tags = Array.isArray(tags) ? tags : [tags];
  }

  getKey(): string {
    const company = this.CacheType === CacheTypes.Personal ? this._dataService.getPersonalKey() : '';
    const key = company ? `${this.Key}_${company}` : this.Key;
    this._registered.add(key);
    return key;
  }

  getAllRegistredKeys(): string[] {
    return [...this._registered];
  }

  hasTag(tags: string | string[]): boolean {
    return [tags].flat().some((tag) => this.Tags.includes(tag));
  }
}

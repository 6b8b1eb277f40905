/*
 * Keeps the settings as one JSON record under one key in localStorage, so a change reads the
 * record, merges one name into it and writes all of it back.
 */
import { Injectable } from '@angular/core';

import { BaseStorage } from './base-storage';
import { LocalStorage } from './local-storage';

const storageKey = '_userSettings';

type UserSettings = Record<string, unknown>;

/** The user's settings by name, read from the device at every call. */
@Injectable({ providedIn: 'root' })
export class UserSettingStorage extends BaseStorage<unknown[]> {
  private readonly _local = new LocalStorage();

  constructor() {
    super([]);
  }

  getCurrentSettings(): UserSettings {
    return this._local.getValue<UserSettings>(storageKey) ?? {};
  }

  getSetting<T>(key: string, defaultValue: T): T {
    return (this.getCurrentSettings()[key] as T) || defaultValue;
  }

  updateSetting(key: string, value: unknown): void {
    // JSON leaves out `undefined`, so a setting with that value is gone after the write.
    this._local.setValue(storageKey, { ...this.getCurrentSettings(), [key]: value });
  }

  reset(): void {
    this._local.reset(storageKey);
  }
}

/*
 * Hands each storage operation to one of two stores and returns that store's Observable unchanged,
 * so results and errors are those of the chosen store. The choice is made in the constructor and
 * holds for the life of the instance.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { BrowserSecureStorageService } from 'corvane/core/platform/browser-secure-storage.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { SecurityStorageMobileNativeService } from './security-storage-mobile-native.service';

/** Uses the phone's store on a phone and the browser's store elsewhere. */
@Injectable()
export class SecurityStorageDynamicService implements ISecurityStorageService {
  private readonly _storage: ISecurityStorageService;

  /**
   * Both stores are injected whichever one is used, so each must be constructible on a phone and
   * in a browser.
   */
  constructor(platform: IPlatformMobileService, native: SecurityStorageMobileNativeService, browser: BrowserSecureStorageService) {
    // Nothing is copied between the stores: a value written to one is not found through the other.
    this._storage = platform.isMobile() ? native : browser;
  }

  get<T = unknown>(key: string): Observable<T | undefined> {
    return this._storage.get<T>(key);
  }

  set(key: string, value: unknown): Observable<void> {
    return this._storage.set(key, value);
  }

  remove(key: string): Observable<void> {
    return this._storage.remove(key);
  }

  clear(): Observable<void> {
    return this._storage.clear();
  }

  has(key: string): Observable<boolean> {
    return this._storage.has(key);
  }

  keys(): Observable<string[]> {
    return this._storage.keys();
  }

  isSecurityStorage(): Observable<boolean> {
    return this._storage.isSecurityStorage();
  }
}

import { Injectable } from '@angular/core';
import { finalize, map, Observable, of, shareReplay, switchMap, tap, throwError } from 'rxjs';

import { loadScript } from 'corvane/core/utils/load-script';
import { AtmModuleOptions } from '../options/atm-module.options';
import { fromThenable, YMaps } from './ymaps';

/** The script has to load within so many milliseconds. */
const loadLimit = 4000;

/** Adds the map service's script to the page, only once for all callers. After a failure the next call tries again. */
@Injectable({ providedIn: 'root' })
export class YaMapLoaderService {
  private _isLoaded = false;
  private _loading?: Observable<void>;

  load(): Observable<void> {
    if (this._isLoaded) return of(undefined);
    const { YandexApiUrl } = AtmModuleOptions.Instance.AtmOptions;
    if (!YandexApiUrl) return throwError(() => new Error('No map service is set'));

    this._loading ??= loadScript(YandexApiUrl, loadLimit).pipe(
      switchMap(() => fromThenable(() => (window.ymaps as YMaps).ready())),
      tap(() => (this._isLoaded = true)),
      map(() => undefined),
      finalize(() => (this._loading = undefined)),
      shareReplay(1),
    );
    return this._loading;
  }
}

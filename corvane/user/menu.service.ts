import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, shareReplay, startWith, switchMap, tap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readFields } from 'corvane/core/http-requests/read-answer';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { UserModuleOptions } from './models/user-module.options';
import { VisibilityDBOMenuItems } from './models/visibility-dbo-menu-items';

export interface MenuDto {
  hidden?: VisibilityDBOMenuItems | VisibilityDBOMenuItems[];
}

/** Which menu items the bank shows to the active company. */
@Injectable({ providedIn: 'root' })
export class MenuService {
  /** False while the menu is being read, which happens for each company. `isVisible` is only right once this is true. */
  readonly isLoaded: Observable<boolean>;

  private _hidden: VisibilityDBOMenuItems[] = [];

  constructor(
    globalEvents: GlobalEventService,
    private readonly _dataService: DataService,
    private readonly _request: AuthorizedRequestService,
  ) {
    this.isLoaded = globalEvents.onCompanyChange().pipe(
      startWith(undefined),
      switchMap(() =>
        this._read().pipe(
          // Without the menu all pages stay reachable: the server checks every right itself.
          catchError(() => of([])),
          tap((hidden) => (this._hidden = hidden)),
          map(() => true),
          startWith(false),
        ),
      ),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  isVisible(item: VisibilityDBOMenuItems): boolean {
    return !this._hidden.includes(item);
  }

  private _read(): Observable<VisibilityDBOMenuItems[]> {
    return this._dataService.runCached({ type: CacheTypes.Personal, key: 'MENU', isFixed: true }, () =>
      this._request
        .getLocked(UserModuleOptions.Instance.EndPoints.GetMenu)
        .pipe(map((response) => assertArray(readFields<MenuDto>(response).hidden))),
    );
  }
}

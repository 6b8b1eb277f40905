import { Injectable } from '@angular/core';
import { BehaviorSubject, combineLatest, filter, map, Observable, shareReplay, switchMap, tap } from 'rxjs';

import { LocalStorage } from 'corvane/core/storage/local-storage';
import { MenuService } from 'corvane/user/menu.service';
import { ExistingPagesService } from '../../existing-pages.service';
import { FastAction, fastActions } from './fast-action';

const storageKey = 'fast_actions';

/** The actions that the user keeps at hand on this device. */
@Injectable({ providedIn: 'root' })
export class FastActionsService {
  readonly limit = 4;

  /** Everything that this company can start from the main page. */
  readonly possible$: Observable<FastAction[]>;
  /** What the user has chosen of it. */
  readonly actions$: Observable<FastAction[]>;
  readonly fastActionsAvailability$: Observable<boolean>;

  private readonly _storage = new LocalStorage();
  private readonly _chosen = new BehaviorSubject<string[] | undefined>(this._storage.getValue(storageKey));
  private _isAvailable = false;

  constructor(menu: MenuService, pages: ExistingPagesService) {
    this.possible$ = menu.isLoaded.pipe(
      filter(Boolean),
      switchMap(() =>
        pages.filter(
          fastActions.filter(({ menuItem }) => !menuItem || menu.isVisible(menuItem)),
          ({ link }) => link,
        ),
      ),
      tap((possible) => (this._isAvailable = possible.length > 0)),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.actions$ = combineLatest([this.possible$, this._chosen]).pipe(
      map(([possible, chosen]) => (chosen ? possible.filter(({ id }) => chosen.includes(id)) : possible).slice(0, this.limit)),
    );
    this.fastActionsAvailability$ = this.possible$.pipe(map(({ length }) => length > 0));
  }

  getAvailability(): boolean {
    return this._isAvailable;
  }

  choose(actions: FastAction[]): void {
    const ids = actions.map(({ id }) => id);
    this._storage.setValue(storageKey, ids);
    this._chosen.next(ids);
  }
}

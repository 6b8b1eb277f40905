import { Injectable } from '@angular/core';
import { BehaviorSubject, combineLatest, map, Observable, shareReplay, tap } from 'rxjs';

import { LocalStorage } from 'corvane/core/storage/local-storage';
import { PossibleStartsService } from '../../payments/possible-starts.service';
import { FastAction, fastActions } from './fast-action';

const storageKey = 'fast_actions';

/** The actions that the user has chosen for the main page on this device. */
@Injectable({ providedIn: 'root' })
export class FastActionsService {
  readonly limit = 4;

  /** All actions that this company can start from the main page. */
  readonly possible$: Observable<FastAction[]>;
  /** The possible actions that the user has chosen. */
  readonly actions$: Observable<FastAction[]>;
  readonly fastActionsAvailability$: Observable<boolean>;

  private readonly _storage = new LocalStorage();
  private readonly _chosen = new BehaviorSubject<string[] | undefined>(this._storage.getValue(storageKey));
  private _possible: FastAction[] = [];

  constructor(starts: PossibleStartsService) {
    this.possible$ = starts
      .choose(fastActions, ({ link }) => link)
      .pipe(
        tap((possible) => (this._possible = possible)),
        shareReplay({ bufferSize: 1, refCount: true }),
      );
    this.actions$ = combineLatest([this.possible$, this._chosen]).pipe(
      map(([possible, chosen]) => (chosen ? possible.filter(({ id }) => chosen.includes(id)) : possible).slice(0, this.limit)),
    );
    this.fastActionsAvailability$ = this.possible$.pipe(map(({ length }) => length > 0));
  }

  getAvailability(): boolean {
    return this._possible.length > 0;
  }

  /** Keeps chosen actions that are only possible for another company of the user. */
  choose(actions: FastAction[]): void {
    const elsewhere = this._chosen.value?.filter((id) => !this._possible.some((action) => action.id === id)) ?? [];
    const ids = [...actions.map(({ id }) => id), ...elsewhere];
    this._storage.setValue(storageKey, ids);
    this._chosen.next(ids);
  }
}

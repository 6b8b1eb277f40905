import { Injectable } from '@angular/core';
import { defaultIfEmpty, defer, forkJoin, map, Observable, take } from 'rxjs';

import { RefreshComponentsList } from './refresh-components-list';

export interface RefreshComponent {
  component: RefreshComponentsList;
  /** False when the block only shows the same data. */
  isSame: boolean;
}

export type RefreshCallback = () => Observable<unknown>;

/** The blocks that a pull-to-refresh reloads. */
@Injectable({ providedIn: 'root' })
export class RefreshEventService {
  private readonly _blocks = new Map<symbol, { reload: RefreshCallback; components: RefreshComponent[] }>();

  /** Returns the function that ends the registration. */
  register(reload: RefreshCallback, components: RefreshComponent[]): () => void {
    const key = Symbol();
    this._blocks.set(key, { reload, components });
    return () => void this._blocks.delete(key);
  }

  /** Yields once when every registered block has reloaded; fails with the first failure. */
  start(): Observable<void> {
    return defer(() =>
      forkJoin([...this._blocks.values()].map(({ reload }) => defer(reload).pipe(take(1), defaultIfEmpty(undefined)))),
    ).pipe(
      defaultIfEmpty(undefined),
      map(() => undefined),
    );
  }
}

import { Observable } from 'rxjs';

import type { TransactionState } from 'corvane/pay-control/transaction-state';

export interface TransactionStateWatcher {
  readonly observable: Observable<TransactionState>;
  /** Takes effect at the next poll: the answer under way is still delivered. */
  stop(): void;
}

/** The watches that are running, by key. */
export class TransactionStateWatcherContainer {
  private readonly _watchers = new Map<string, TransactionStateWatcher>();

  getWatcher(key: string): TransactionStateWatcher | undefined {
    return this._watchers.get(key);
  }

  addWatcher(key: string, watcher: TransactionStateWatcher): void {
    this._watchers.set(key, watcher);
  }

  /** Removes only this watcher: another one may have started under the same key meanwhile. */
  removeWatcher(key: string, watcher = this._watchers.get(key)): void {
    if (this._watchers.get(key) === watcher) this._watchers.delete(key);
  }
}

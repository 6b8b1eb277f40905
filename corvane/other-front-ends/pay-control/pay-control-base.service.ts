import { defer, expand, finalize, Observable, ReplaySubject, retry, switchMap, takeWhile, timer } from 'rxjs';

import { TransactionState, TransactionStateTypes } from 'corvane/pay-control/transaction-state';
import { TransactionStateWatcher, TransactionStateWatcherContainer } from './transaction-state-watcher-container';

/** Follows a transaction of the confirmation application until the user has decided. */
export abstract class PayControlBaseService {
  protected readonly _watchers = new TransactionStateWatcherContainer();

  abstract getTransactionState(transactionId: string, userId: string): Observable<TransactionState>;

  /** A second watch under the same key joins the first. */
  startWatchTransactionState(transactionId: string, userId: string, key: string, watchInterval = 2000): TransactionStateWatcher {
    const running = this._watchers.getWatcher(key);
    if (running) return running;

    let isRunning = true;
    const states = new ReplaySubject<TransactionState>(1);
    // Only repeated failures end the watch: the user may have left the app to confirm, and the connection with it.
    const ask = defer(() => this.getTransactionState(transactionId, userId)).pipe(retry({ count: 2, delay: watchInterval }));
    const watcher: TransactionStateWatcher = {
      observable: states.asObservable(),
      stop: () => {
        isRunning = false;
        this._watchers.removeWatcher(key, watcher);
      },
    };
    this._watchers.addWatcher(key, watcher);
    ask
      .pipe(
        expand(() =>
          timer(watchInterval).pipe(
            takeWhile(() => isRunning),
            switchMap(() => ask),
          ),
        ),
        takeWhile(({ State }) => !isFinal(State), true),
        finalize(() => this._watchers.removeWatcher(key, watcher)),
      )
      .subscribe(states);
    return watcher;
  }
}

function isFinal(state: TransactionStateTypes): boolean {
  return state === TransactionStateTypes.confirmed || state === TransactionStateTypes.declined;
}

/*
 * Polls the state of a transaction and shares the answers among those who watch the same key. The
 * first call for a key registers a watcher and starts asking at once; after each answer `expand`
 * waits for the interval and asks again, until a final state completes the stream and frees the
 * key.
 */
import { defer, expand, finalize, Observable, ReplaySubject, switchMap, takeWhile, timer } from 'rxjs';

import { TransactionState, TransactionStateTypes } from './transaction-state';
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
    // Polling begins before the caller can subscribe, so the latest state is kept and replayed.
    const states = new ReplaySubject<TransactionState>(1);
    const ask = defer(() => this.getTransactionState(transactionId, userId));
    const watcher = { observable: states.asObservable(), stop: () => void (isRunning = false) };
    // Must come before the subscription: a final state that arrives synchronously would otherwise
    // be cleaned up first and its watcher added afterwards.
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
        finalize(() => this._watchers.removeWatcher(key)),
      )
      .subscribe(states);
    return watcher;
  }
}

/**
 * The `takeWhile` that uses this is inclusive, so the deciding state still reaches subscribers
 * before completion.
 */
function isFinal(state: TransactionStateTypes): boolean {
  return state === TransactionStateTypes.confirmed || state === TransactionStateTypes.declined;
}

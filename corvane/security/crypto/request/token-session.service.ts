import { Injectable } from '@angular/core';
import { defer, EMPTY, forkJoin, lastValueFrom, Observable, timeout } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { WorkQueue } from 'corvane/core/platform/work-queue';

/** In milliseconds. The next log-in may need a token, and waits in the queue while one that has been unplugged doesn't answer. */
const lockTime = 5000;

/**
 * The state of the user's tokens, which all crypto services share. A token's last right PIN is only kept in memory, until it is refused
 * or changed or the user logs out: repeated attempts with a wrong one would lock the token.
 */
@Injectable({ providedIn: 'root' })
export class TokenSessionService {
  /** What locks each token that has been unlocked, by its serial. */
  readonly locks = new Map<string, Observable<unknown>>();
  private _pin?: string;
  private _deviceId?: string;
  private readonly _queue = new WorkQueue();

  constructor(globalEvents: GlobalEventService) {
    globalEvents.onUnauthorize().subscribe(() => {
      this.forgetPin();
      // A token that stays open would let the next user sign without its PIN.
      const lock = defer(() => forkJoin([...this.locks.values()]));
      this.inTurn(lock.pipe(timeout({ first: lockTime, with: () => EMPTY }))).subscribe();
    });
  }

  savePin(pin: string, deviceId?: string): void {
    this._pin = pin;
    this._deviceId = deviceId;
  }

  loadPin(deviceId?: string): string | undefined {
    return deviceId === this._deviceId ? this._pin : undefined;
  }

  forgetPin(): void {
    this._pin = undefined;
    this._deviceId = undefined;
  }

  /** Queues the work, as a token can only do one thing at a time. */
  inTurn<T>(work: Observable<T>): Observable<T> {
    return defer(() => this._queue.run(() => lastValueFrom(work, { defaultValue: undefined as T })));
  }
}

import { Injectable } from '@angular/core';
import { defer, lastValueFrom, Observable } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { WorkQueue } from 'corvane/core/platform/work-queue';

/**
 * What all crypto services share of the user's tokens. The PIN that last opened one is kept in memory alone, until it is
 * refused or changed or the user logs out: a wrong one, tried again and again, would lock the token.
 */
@Injectable({ providedIn: 'root' })
export class TokenSessionService {
  private _pin?: string;
  private _deviceId?: string;
  private readonly _queue = new WorkQueue();

  constructor(globalEvents: GlobalEventService) {
    globalEvents.onUnauthorize().subscribe(() => this.forgetPin());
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

  /** A token does one thing at a time. */
  inTurn<T>(work: Observable<T>): Observable<T> {
    return defer(() => this._queue.run(() => lastValueFrom(work, { defaultValue: undefined as T })));
  }
}

/*
 * Links the windows through one browser channel: incoming objects go on to `messages$`, while the
 * text `logout` is turned into the application's own event for a lost session.
 */
import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';

/** Messages between the application's windows: a log-out in one of them ends the session in all. */
@Injectable({ providedIn: 'root' })
export class BroadcastService {
  private readonly _channel = new BroadcastChannel('vlm-broadcast-channel');
  private readonly _messages = new Subject<unknown>();

  readonly messages$: Observable<unknown> = this._messages.asObservable();

  constructor(private readonly _globalEvents: GlobalEventService) {
    this._channel.addEventListener('message', (event) => this.receive(event));
  }

  publish(message: unknown): void {
    // A channel doesn't deliver to itself, so publishing `logout` leaves this window's session to
    // the caller.
    this._channel.postMessage(message);
  }

  private receive({ isTrusted, origin, data }: MessageEvent<unknown>): void {
    if (!isTrusted || origin !== window.location.origin) return;
    // Strings are kept for commands: one other than `logout` is dropped, so a message for
    // subscribers must not be a string.
    if (typeof data !== 'string') this._messages.next(data);
    else if (data === 'logout' && UserModuleOptions.Instance.Basic.SyncLogout) this._globalEvents.unauthorizationEvent();
  }
}

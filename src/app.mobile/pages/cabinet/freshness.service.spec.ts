/*
 * Checks how often `FreshnessService` asks for a renewal, using fake time and a small model of the
 * PIN screen. Each row gives a wait, an action and the expected number of calls; the body
 * subscribes to `keep`, lets the wait pass, acts twice and then counts.
 */
import { NavigationEnd, Router } from '@angular/router';
import { defer, of, Subject, take } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DataService } from 'corvane/core/storage/data.service';
import { browserPushEvent } from 'corvane/mobile-native/push/push-messages';
import { FreshnessService } from './freshness.service';

describe('FreshnessService', () => {
  const navigate = (events: Subject<unknown>) => events.next(new NavigationEnd(1, '/', '/'));
  const comeBack = () => document.dispatchEvent(new Event('visibilitychange'));

  const push = () => window.dispatchEvent(new CustomEvent(browserPushEvent, { detail: {} }));
  /** The state of the PIN screen. */
  class Pin {
    private _isBack?: Subject<void>;

    constructor(private readonly _globalEvents: GlobalEventService) {}

    lock(): void {
      // A second `lock` keeps the same subject, so whoever already waits on it is still released
      // by one `unlock`.
      this._isBack ??= new Subject();
      this._globalEvents.pinAuthorized(false);
    }

    unlock(): void {
      this._isBack?.next();
      this._isBack = undefined;
    }

    /**
     * `defer` looks at the state on subscription: unlocked it emits at once, locked it waits for
     * `unlock`.
     */
    afterPin = () => defer(() => this._isBack?.pipe(take(1)) ?? of(undefined));
  }

  // The last row expects 2, not 4: in each of the two rounds the second push replaces the first,
  // which is still waiting for the PIN.
  it.each<[string, number, (events: Subject<unknown>, pin: Pin) => void, number]>([
    ['a page is opened soon after', 50_000, navigate, 0],
    ['a page is opened after more than a minute', 70_000, navigate, 1],
    ['the user comes back to the app after more than a minute', 70_000, comeBack, 1],
    ['the PIN is asked for first', 70_000, (_, pin) => (comeBack(), pin.lock()), 0],
    ['the PIN is right', 70_000, (_, pin) => (pin.lock(), pin.unlock()), 1],
    ['a push arrives', 0, push, 2],
    ['a push arrives behind the PIN', 0, (_, pin) => (pin.lock(), push()), 0],
    ['the user is back from the PIN after pushes', 0, (_, pin) => (pin.lock(), push(), push(), pin.unlock()), 2],
  ])('when %s', (_, wait, act, readings) => {
    vi.useFakeTimers();
    const renew = vi.fn();
    const events = new Subject<unknown>();
    const globalEvents = new GlobalEventService();
    const pin = new Pin(globalEvents);
    const service = new FreshnessService(
      { renew } as Partial<DataService> as DataService,
      { events } as unknown as Router,
      globalEvents,
      pin as Partial<IModalService> as IModalService,
    );
    const keeping = service.keep().subscribe();
    vi.advanceTimersByTime(wait);
    act(events, pin);
    act(events, pin);
    // Covers the one-second delay after which the service handles a return.
    vi.advanceTimersByTime(2000);
    keeping.unsubscribe();
    vi.useRealTimers();
    expect(renew).toHaveBeenCalledTimes(readings);
  });
});

/*
 * Checks which events the bus keeps for late listeners, and how a handler's decision changes
 * delivery. Each test makes its own bus, so no stored event passes from one to the next.
 */
import { of, throwError } from 'rxjs';

import { GlobalEventTypes } from './global-event-types';
import { GlobalEventService } from './global-events.service';

describe('GlobalEventService', () => {
  const type = GlobalEventTypes.DepositClaims;
  // Stored events arrive during the subscription itself, so the array is already filled on return.
  // It stays subscribed and also collects later events.
  const heard = (bus: GlobalEventService, deferred: boolean) => {
    const data: unknown[] = [];
    bus.listenEvent(type, deferred).subscribe((value) => data.push(value));
    return data;
  };

  it('keeps a deferred event for one late listener, and doesn’t keep plain events', () => {
    const bus = new GlobalEventService();
    bus.triggerEvent({ type, data: 'plain' });
    bus.triggerEvent({ type, data: 'deferred' }, true);

    expect(heard(bus, false)).toEqual([]);
    expect(heard(bus, true)).toEqual(['deferred']);
    expect(heard(bus, true)).toEqual([]);
  });

  it('keeps no more than the last 100 deferred events', () => {
    const bus = new GlobalEventService();
    // This sends 101 events, 0 to 100. The buffer holds 100, so 0 drops out and 1 becomes the
    // oldest.
    for (let i = 0; i <= 100; i++) bus.triggerEvent({ type, data: i }, true);

    const data = heard(bus, true);
    expect([data.length, data[0]]).toEqual([100, 1]);
  });

  it.each([
    ['allows', of(true), ['event']],
    ['refuses', of(false), []],
    ['fails', throwError(() => new Error()), ['event']],
  ])('asks its handler before it delivers: it %s', (_, decision, expected) => {
    const bus = new GlobalEventService();
    bus.handler = { onEvent: () => decision };
    const data = heard(bus, false);
    bus.triggerEvent({ type, data: 'event' }, true);

    expect(data).toEqual(expected);
    // With a handler, even a deferred event goes to the plain stream, so nothing is stored for
    // later.
    expect(heard(bus, true)).toEqual([]);
  });
});

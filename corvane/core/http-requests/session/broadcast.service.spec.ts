/*
 * Runs the service against a fake channel and counts the log-outs and messages that one incoming
 * event causes.
 */
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { BroadcastService } from './broadcast.service';

keepOptions(UserModuleOptions.Instance);

describe('BroadcastService', () => {
  let listener: (event: Partial<MessageEvent>) => void;
  // The service opens its channel while it is being created, so the fake must be in place before.
  // It hands the registered callback to the test.
  beforeEach(() =>
    vi.stubGlobal(
      'BroadcastChannel',
      class {
        addEventListener = (_: string, callback: typeof listener) => (listener = callback);
      },
    ),
  );
  afterEach(() => vi.unstubAllGlobals());

  const own = { isTrusted: true, origin: window.location.origin };

  // After the name come the event, the `syncLogout` option, and the expected numbers of log-outs
  // and of messages.
  it.each([
    ['another window logs out', { ...own, data: 'logout' }, true, 1, 0],
    ['windows log out one by one', { ...own, data: 'logout' }, false, 0, 0],
    ['a stranger writes', { ...own, origin: 'https://elsewhere', data: 'logout' }, true, 0, 0],
    ['a script pretends', { ...own, isTrusted: false, data: 'logout' }, true, 0, 0],
    ['another window tells something', { ...own, data: { id: 1 } }, true, 0, 1],
  ])('reacts correctly when %s', (_, event, syncLogout, logouts, messages) => {
    UserModuleOptions.setOptions({ basic: { syncLogout } });
    const bus = new GlobalEventService();
    const [left, told] = [vi.fn(), vi.fn()];
    bus.onUnauthorize().subscribe(left);
    new BroadcastService(bus).messages$.subscribe(told);
    // The callback gets a plain object, because an event that a script dispatches has `isTrusted`
    // false and could not play a real message.
    listener(event);

    expect([left.mock.calls.length, told.mock.calls.length]).toEqual([logouts, messages]);
  });
});

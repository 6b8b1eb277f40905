/*
 * Checks how UserBaseService keeps, extends and ends a session, with a fake clock and mocks for
 * the server, the modals and the other windows. A test creates the service through `start`, sends
 * events through GlobalEventService and moves the clock. The mocked modal collects what is shown
 * in `warnings`, and the test answers through the subjects of each warning. The service has to
 * exist before `authorizationEvent`, which starts its session checks. With the mocked times of 600
 * and 60 seconds, a warning is due 540 seconds after the last activity.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, lastValueFrom, NEVER, Observable, of, Subject, throwError } from 'rxjs';

import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { lostAnswer } from 'corvane/core/http-requests/name-failure';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { BroadcastService } from 'corvane/core/http-requests/session/broadcast.service';
import { StatefullRequestService } from 'corvane/core/http-requests/session/statefull-request.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { keepEmails, readKnownEmails } from 'corvane/core/storage/email-store';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { OAuthBaseService } from 'corvane/security/oauth/oauth-base.service';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { timeIsUp } from './idle-session-base.service';
import { forgetActivity } from './last-activity';
import { UserBaseService } from './user-base.service';
import { USER_MODULE_OPTIONS } from './user-module-options.token';

keepOptions(AppSettings.Instance);

describe('UserBaseService', () => {
  const { GetSessionTimeLife } = UserModuleOptions.Instance.EndPoints;
  // Read again at every `postLocked`, so a test can replace it after the service has been created.
  let ping: Observable<unknown>;
  let server: { getLocked: ReturnType<typeof vi.fn>; postLocked: ReturnType<typeof vi.fn>; onRequest$: BehaviorSubject<boolean> };
  let endSession: ReturnType<typeof vi.fn>;
  let oAuth: { getToken: ReturnType<typeof vi.fn>; logout: ReturnType<typeof vi.fn> };
  let store: { clear: ReturnType<typeof vi.fn>; get: ReturnType<typeof vi.fn> };
  let warnings: { time: number; content: ModalBaseComponent; onClose: Subject<void> }[];
  let events: GlobalEventService;
  let messages: Subject<unknown>;
  // Shared by all tests, unlike the mocks made in `beforeEach`, so a test that reads its calls
  // clears them first.
  const publish = vi.fn((_message: unknown) => {});

  const start = () => TestBed.inject(UserBaseService);
  const failWith = (status: number) => throwError(() => Object.assign(new ErrorModel(), { StatusCode: status }));
  const lifeReads = () => server.getLocked.mock.calls.filter(([url]) => url === GetSessionTimeLife).length;

  class Warning extends ModalBaseComponent {}

  beforeEach(() => {
    // Comes before the service is created: the fake clock also replaces `Date`, which the idle
    // check compares with the last activity.
    vi.useFakeTimers();
    warnings = [];
    messages = new Subject();
    // With 60 seconds of warning, 100 seconds left put the warning 100 - 60 = 40 seconds after a
    // ping.
    ping = of({ Data: { passwordExpired: 'false', sessionExpirationTimeout: '100' } });
    endSession = vi.fn(() => of(undefined));
    store = { clear: vi.fn(() => of(undefined)), get: vi.fn(() => of({ login: 'demo' })) };
    oAuth = { getToken: vi.fn(() => of({})), logout: vi.fn(() => of('')) };
    const life = { 'SESSION_MANAGEMENT/MAX_INACTIVE_INTERVAL': '600', 'SESSION_MANAGEMENT/TIMEOUT_EXPIRE_MESSAGE_SHOWTIME': '60' };
    // The prototype makes this an instance of StatefullRequestService without running its
    // constructor. `onRequest$` holds a value, so in an OAuth session subscribing to it already
    // starts the idle time.
    server = Object.assign(Object.create(StatefullRequestService.prototype), {
      getLocked: vi.fn(() => of({ Data: life })),
      postLocked: vi.fn(() => ping),
      onRequest$: new BehaviorSubject(true),
      endSession,
    });
    // The subjects stay usable after a warning is closed, so a test can send a late answer and
    // check that it is ignored.
    const showConfirmModal = () => {
      const warning = { time: 0, content: new Warning(), onClose: new Subject<void>() };
      warning.content.initialize = (time: number) => (warning.time = time);
      warnings.push(warning);
      return { InnerComponent: { instance: warning.content }, onClose: warning.onClose, open: () => undefined, close: () => undefined };
    };
    TestBed.configureTestingModule({
      providers: [
        UserBaseService,
        { provide: AnonymusRequestService, useValue: {} },
        { provide: AuthorizedRequestService, useValue: server },
        { provide: UserCredentialsService, useValue: store },
        { provide: IModalService, useValue: { showConfirmModal } },
        { provide: ISecurityStorageService, useValue: {} },
        { provide: OAuthBaseService, useValue: oAuth },
        { provide: BroadcastService, useValue: { publish, messages$: messages } },
        { provide: USER_MODULE_OPTIONS, useValue: { sessionWarningComponent: Warning } },
      ],
    });
    events = TestBed.inject(GlobalEventService);
  });

  afterEach(() => {
    events.unauthorizationEvent();
    AppSettings.setOptions({ authType: AuthTypes.Session });
    // localStorage outlives a test, and the kept time would reach the next `endIfLeftIdle`.
    forgetActivity();
    vi.useRealTimers();
  });

  it('assumes valid passwords if the server has no ping, and does not wait for an answer forever', async () => {
    ping = failWith(404);
    expect(await lastValueFrom(start().checkAuth())).toEqual({ passwordExpired: 'false', userIdentity: '' });
    ping = failWith(500);
    await expect(lastValueFrom(start().checkAuth())).rejects.toMatchObject({ StatusCode: 500 });
    ping = NEVER;
    // The expectation is attached before the clock moves, as the rejection comes during the
    // advance and would otherwise be unhandled.
    const answer = expect(lastValueFrom(start().checkAuth())).rejects.toMatchObject({ ErrorText: lostAnswer });
    await vi.advanceTimersByTimeAsync(10_000);
    await answer;
  });

  it('offers the addresses to which a user has sent papers to nobody else', async () => {
    const logIn = async (userIdentity: string) => {
      ping = of({ Data: { passwordExpired: 'false', userIdentity } });
      await lastValueFrom(start().checkAuth());
    };
    // Makes demo the known user before an address is kept. Logging in again under the same name
    // must not drop it, while another name must.
    await logIn('demo');
    keepEmails('partner@example.com');
    await logIn('demo');
    expect(readKnownEmails()).toEqual(['partner@example.com']);
    await logIn('director');
    expect(readKnownEmails()).toEqual([]);
  });

  it('warns a minute before an idle session ends, and extends it or logs out', async () => {
    const service = start();
    events.authorizationEvent();
    service.initSessionController();
    // `authorizationEvent` has already started the controller, so the explicit call returns at
    // once and the times are read once.
    expect(lifeReads()).toBe(1);
    await vi.advanceTimersByTimeAsync(539_000);
    expect(warnings).toHaveLength(0);
    await vi.advanceTimersByTimeAsync(1000);
    expect(warnings.map(({ time }) => time)).toEqual([60]);

    // Closing the modal counts as true, like the button: the session is extended and its times are
    // read again.
    warnings[0].onClose.next();
    expect(lifeReads()).toBe(2);
    await vi.advanceTimersByTimeAsync(540_000);
    warnings[1].content.cancel.next(undefined);
    await vi.advanceTimersByTimeAsync(0);
    expect(endSession).toHaveBeenCalledOnce();
    // An hour without a third warning shows that none is pending after the log-out.
    await vi.advanceTimersByTimeAsync(3_600_000);
    expect(warnings).toHaveLength(2);

    events.authorizationEvent();
    // A third read is possible only if the log-out has reset `_sessionControllerStarted`.
    expect(lifeReads()).toBe(3);
  });

  it('asks for the PIN on a phone after the session has been idle, and keeps the user’s data', async () => {
    const [left, pinStates] = [vi.fn(), vi.fn()];
    const farewell = new Subject<void>();
    endSession.mockReturnValue(farewell);
    store.get.mockReturnValue(of({ login: 'demo', pin: '2580' }));
    const service = start();
    events.authorizationEvent();
    events.onUnauthorize().subscribe(left);
    events.onPinAuthorized().subscribe(pinStates);
    await vi.advanceTimersByTimeAsync(540_000);
    warnings[0].content.cancel.next(timeIsUp);
    // False asks for the PIN. It isn't taken as an answer to the warning, since the controller
    // lets only true through its filter.
    expect(pinStates.mock.calls).toEqual([[false]]);
    expect(endSession).toHaveBeenCalledOnce();
    expect([left.mock.calls.length, store.clear.mock.calls.length]).toEqual([0, 0]);

    // The PIN may be entered before the bank has ended the session, which stops all requests.
    service.getPinAuth();
    expect(server.postLocked).not.toHaveBeenCalled();
    farewell.next();
    expect(server.postLocked).toHaveBeenCalledOnce();
  });

  it('logs out on a phone, too, when the user answers the warning by leaving', async () => {
    const left = vi.fn();
    store.get.mockReturnValue(of({ login: 'demo', pin: '2580' }));
    start();
    events.authorizationEvent();
    events.onUnauthorize().subscribe(left);
    await vi.advanceTimersByTimeAsync(540_000);
    // The leave button sends true. Even with a stored PIN this ends in a log-out, where `timeIsUp`
    // would ask for the PIN.
    warnings[0].content.cancel.next(true);
    expect(left).toHaveBeenCalledOnce();
  });

  it('does not end a session that is used in another window', async () => {
    start();
    events.authorizationEvent();
    await vi.advanceTimersByTimeAsync(500_000);
    // Without `at`, the time of arrival counts as the activity: the warning moves from 540 to 500
    // + 540 = 1040 seconds.
    messages.next({ isActive: true });
    await vi.advanceTimersByTimeAsync(500_000);
    expect(warnings).toHaveLength(0);
    await vi.advanceTimersByTimeAsync(40_000);
    expect(warnings).toHaveLength(1);
    // Drops the shown warning along with its subscription, so the cancel below has no listener.
    messages.next({ isActive: true });
    warnings[0].content.cancel.next(undefined);
    expect(endSession).not.toHaveBeenCalled();
  });

  it('uses the default times when the bank does not send its own', async () => {
    server.getLocked.mockReturnValue(failWith(503));
    start();
    events.authorizationEvent();
    await vi.advanceTimersByTimeAsync(500_000);
    messages.next({ isActive: true });
    await vi.advanceTimersByTimeAsync(500_000);
    expect(warnings).toHaveLength(0);
    // The sums work only if the default times lie more than 500 and at most 540 seconds apart.
    await vi.advanceTimersByTimeAsync(40_000);
    expect(warnings).toHaveLength(1);
  });

  it('takes the right PIN as an answer to its warning', async () => {
    start();
    events.authorizationEvent();
    await vi.advanceTimersByTimeAsync(540_000);
    // Unsubscribes the shown warning and restarts the idle time, so the late cancel has no effect
    // and the next warning is due 540 seconds from here.
    events.pinAuthorized(true);
    warnings[0].content.cancel.next(undefined);
    expect(endSession).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(540_000);
    expect(warnings).toHaveLength(2);
  });

  it('reports also the last request to the other windows, with its time', async () => {
    AppSettings.setOptions({ authType: AuthTypes.OAuth });
    start();
    events.authorizationEvent();
    const begin = Date.now();
    publish.mockClear();
    const told = () => publish.mock.calls.map(([message]) => (message as { at: number }).at - begin);
    // Requests at 0, 10 and 20 seconds. Whether the throttle passes or delays the last one, its
    // report must carry 20,000 milliseconds.
    for (const pause of [0, 10_000, 10_000]) {
      await vi.advanceTimersByTimeAsync(pause);
      server.onRequest$.next(true);
    }
    await vi.advanceTimersByTimeAsync(100_000);
    expect(told().at(-1)).toBe(20_000);
    // An older activity changes nothing here.
    messages.next({ isActive: true, at: begin + 5000 });
    // The clock stands at 120 seconds, so this ends at 559, one second before 20 + 540 = 560. Had
    // the older message counted, the warning would have come at 545.
    await vi.advanceTimersByTimeAsync(439_000);
    expect(warnings).toHaveLength(0);
    await vi.advanceTimersByTimeAsync(1000);
    expect(warnings).toHaveLength(1);
  });

  it('reads from time to time how long the session of an active user lasts', async () => {
    start();
    events.authorizationEvent();
    for (let touch = 0; touch < 5; touch++) events.sessionActivity();
    expect(server.postLocked).toHaveBeenCalledOnce();
    await vi.advanceTimersByTimeAsync(40_000);
    expect(warnings).toHaveLength(1);

    // It may last longer than the bank said at the log-in.
    ping = of({ Data: { passwordExpired: 'false', sessionExpirationTimeout: '1200' } });
    events.sessionActivity();
    // 1200 - 60 = 1140 seconds. The idle limit is then the larger of 600 and 1200; with 600 alone,
    // the session would count as overdue and end without a warning.
    await vi.advanceTimersByTimeAsync(1_140_000);
    expect([warnings.length, endSession.mock.calls.length]).toEqual([2, 0]);
  });

  it('restarts the idle time with every request in a session of the identity service', async () => {
    AppSettings.setOptions({ authType: AuthTypes.OAuth });
    start();
    events.authorizationEvent();
    for (let request = 0; request < 3; request++) {
      await vi.advanceTimersByTimeAsync(500_000);
      server.onRequest$.next(true);
    }
    expect(warnings).toHaveLength(0);
    await vi.advanceTimersByTimeAsync(540_000);
    const left = vi.fn();
    events.onUnauthorize().subscribe(left);
    oAuth.getToken.mockReturnValue(failWith(503));
    warnings[0].content.submit.next(undefined);
    expect(left).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(540_000);
    oAuth.getToken.mockReturnValue(throwError(() => new NotAuthorizedErrorModel()));
    warnings[1].content.submit.next(undefined);
    expect(left).toHaveBeenCalledOnce();
  });

  it.each([
    ['ends with the next request', true, false, false],
    ['ends when its timer fires', false, false, false],
    ['goes on if the user is active in another window', true, true, false],
    ['goes on if a phone asks for the PIN', true, false, true],
  ])('after an hour of sleep, a session %s', async (_, hasRequest, isUsedElsewhere, IsPinOpen) => {
    Object.assign(TestBed.inject(IModalService), { IsPinOpen });
    AppSettings.setOptions({ authType: AuthTypes.OAuth });
    start();
    events.authorizationEvent();
    const left = vi.fn();
    events.onUnauthorize().subscribe(left);
    // Moves the clock but fires no timer, like a computer's sleep.
    vi.setSystemTime(Date.now() + 3_600_000);
    if (hasRequest) server.onRequest$.next(true);
    if (isUsedElsewhere) messages.next({ isActive: true, at: Date.now() });
    // After a request, the check runs at once and then waits 1 second for news from other windows.
    // Without one, the 540-second timer has to run out first: 540 + 1 = 541 seconds.
    await vi.advanceTimersByTimeAsync(hasRequest ? 1000 : 541_000);
    expect([left.mock.calls.length, warnings.length]).toEqual([isUsedElsewhere || IsPinOpen ? 0 : 1, 0]);
  });

  it.each([
    ['an hour of sleep ends the session', AuthTypes.OAuth, 3_600_000, true],
    ['a pause within the limit goes on', AuthTypes.OAuth, 599_000, false],
    ['an hour of sleep leaves a session by password to the bank', AuthTypes.Session, 3_600_000, false],
  ])('a window that starts after %s', (_, authType, pause, isEnded) => {
    AppSettings.setOptions({ authType: AuthTypes.OAuth });
    const service = start();
    events.authorizationEvent();
    vi.advanceTimersByTime(300_000);
    // Keeps a new time in localStorage, so the pause counts from here and not from the log-in 300
    // seconds earlier.
    server.onRequest$.next(true);
    const left = vi.fn();
    events.onUnauthorize().subscribe(left);
    vi.setSystemTime(Date.now() + pause);
    // Switched only now, since activity is kept only in an OAuth session. The last row thus has an
    // old time in storage and must still be left alone.
    AppSettings.setOptions({ authType });
    // The elements are evaluated in order, so the second one sees whether the call before it has
    // logged the user out.
    expect([service.endIfLeftIdle(), left.mock.calls.length]).toEqual([isEnded, Number(isEnded)]);
  });

  it('deletes the user’s data at once when the bank can’t be reached, and lets the next log-in wait for every log-out', async () => {
    const left = vi.fn();
    events.onUnauthorize().subscribe(left);
    endSession.mockReturnValue(NEVER);
    const service = start();
    service.logout();
    expect([endSession.mock.calls.length, left.mock.calls.length]).toEqual([1, 1]);
    expect(store.clear).toHaveBeenCalled();

    const logIn = vi.fn(() => of(true));
    Object.assign(server, { authenticateDigest: logIn });
    await vi.advanceTimersByTimeAsync(3000);
    service.logout();
    // The log-outs are at 0 and 3 seconds, the log-in is at 6. It goes out at 8, so each log-out
    // is waited for up to 5 seconds; waiting for the first alone would have let it pass at 6.
    await vi.advanceTimersByTimeAsync(3000);
    service.authenticate({ login: 'demo', password: 'demo' }).subscribe();
    await vi.advanceTimersByTimeAsync(1999);
    expect(logIn).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(logIn).toHaveBeenCalledOnce();
  });
});

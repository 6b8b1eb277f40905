/*
 * Checks when AuthenticatorGuardService asks for the PIN, when it logs the user out and which page
 * it lets open. The platform, the router, the modal and the session are fakes that the tests
 * steer, while GlobalEventService and DeeplinkService come from the injector. After `build`, a
 * test moves the fake clock between a pause and a resume, or sends an event, and then looks at the
 * recorded calls or at the page that the guard returned. The fakes are shared, so `beforeEach`
 * sets back what the tests change.
 */
import { TestBed } from '@angular/core/testing';
import { Router, UrlTree } from '@angular/router';
import { Platform } from '@ionic/angular';
import { EMPTY, firstValueFrom, Observable, of, Subject, throwError } from 'rxjs';

import { GoBackEventBaseService } from 'corvane/core/application/back/go-back-event-base.service';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { AppPausesService } from 'corvane/mobile-native/services/app-pauses.service';
import { DeeplinkService } from 'corvane/mobile-native/services/deeplink.service';
import { SecurityService } from 'corvane/mobile-native/services/security.service';
import { PinSessionService } from 'corvane/security/pin/pin-session.service';
import { AuthenticatorGuardService } from './authenticator-guard.service';
import { UserBaseService } from './user-base.service';

const minute = 60_000;

describe('AuthenticatorGuardService', () => {
  const platform = { ready: () => Promise.resolve() };
  const pauses = { pause: new Subject<void>(), resume: new Subject<void>() };
  const security = { SecureError: false, checkAuthorized: vi.fn(() => of(true)) };
  const router = {
    url: '/cabinet/main',
    next: undefined as string | undefined,
    navigateByUrl: vi.fn(),
    // Returns the string itself, so a test can compare a redirect with a plain path.
    parseUrl: (url: string) => url as unknown as UrlTree,
    // `next` is the page on the way, while `url` still has the current one. Without a navigation
    // the result is undefined.
    currentNavigation: () => router.next && { extractedUrl: router.next, extras: {} },
  };
  const back = { disableGoingBack: vi.fn(), enableGoingBack: vi.fn() };
  const user = { IsDemoMode: false, logout: vi.fn(() => EMPTY), mayBeSignedIn: vi.fn(() => of(false)), endIfLeftIdle: vi.fn(() => false) };
  let container: { submit: Subject<void>; cancel: Subject<void>; onClose: Subject<void>; open: () => void; close: () => void };
  const showPinModal = vi.fn(() => {
    // Each call makes a new container, so the variable holds the modal that was opened last. The
    // returned object and its inner instance share the same Subjects and spies, so a signal
    // reaches the guard through either of them.
    container = { submit: new Subject(), cancel: new Subject(), onClose: new Subject(), open: vi.fn(), close: vi.fn() };
    return { ...container, InnerComponent: { instance: container } };
  });
  const pinStates = vi.fn();
  const resumeSession = vi.fn((): Observable<void> => of(undefined));

  async function build(isMobile = true): Promise<AuthenticatorGuardService> {
    TestBed.configureTestingModule({
      providers: [
        { provide: Platform, useValue: platform },
        { provide: AppPausesService, useValue: pauses },
        { provide: IPlatformMobileService, useValue: { isMobile: () => isMobile } },
        { provide: IModalService, useValue: { closeAll: () => Promise.resolve(), showPinModal } },
        { provide: SecurityService, useValue: security },
        { provide: GoBackEventBaseService, useValue: back },
        { provide: UserBaseService, useValue: user },
        { provide: UserCredentialsService, useValue: { get: () => of({ pin: '2580' }) } },
        { provide: PinSessionService, useValue: { resume: resumeSession, interrupt: vi.fn() } },
        { provide: Router, useValue: router },
      ],
    });
    const guard = TestBed.inject(AuthenticatorGuardService);
    // Subscribed before the first event, so that no PIN state is missed.
    TestBed.inject(GlobalEventService).onPinAuthorized().subscribe(pinStates);
    // Each test starts with a user who is logged in. Those that need a closed session send
    // `unauthorizationEvent` themselves.
    TestBed.inject(GlobalEventService).authorizationEvent();
    // Loads the module in advance. A later import of it then comes from the module cache;
    // advancing fake timers wouldn't wait for a file to load.
    await import('corvane/security/pin/pin-code-login.modal');
    // Advancing by 0 ms lets waiting promises run, such as the one from `platform.ready()`.
    await vi.advanceTimersByTimeAsync(0);
    return guard;
  }

  /** Timers don't run while an app is suspended, but the clock does. */
  async function leaveFor(time: number, { suspended = true } = {}): Promise<void> {
    pauses.pause.next();
    await vi.advanceTimersByTimeAsync(0);
    // Moves only the clock, so timers that would be due by then don't fire. The other branch moves
    // the clock and runs the timers.
    if (suspended) vi.setSystemTime(Date.now() + time);
    else await vi.advanceTimersByTimeAsync(time);
    pauses.resume.next();
    await vi.advanceTimersByTimeAsync(0);
  }

  beforeEach(() => {
    vi.useFakeTimers();
    // Forgets the recorded calls but keeps the implementations that were given to `vi.fn`.
    vi.clearAllMocks();
    // New Subjects go into the same object. A guard from an earlier test that still listens to the
    // old ones can't add calls to this test.
    Object.assign(pauses, { pause: new Subject(), resume: new Subject() });
    router.url = '/cabinet/main';
    router.next = undefined;
    security.SecureError = false;
  });
  afterEach(() => vi.useRealTimers());

  // The limit is 3 × 60,000 = 180,000 ms: 179,999 opens no modal, 180,000 does. A clock that went
  // backwards must lead to the PIN as well, because the time away can't be known then.
  it.each([
    ['just under three minutes', 3 * minute - 1, {}, 0],
    ['three minutes', 3 * minute, {}, 1],
    ['three minutes in an app that runs on', 3 * minute, { suspended: false }, 1],
    ['a clock that was put back', -minute, {}, 1],
  ])('asks for the PIN after %s', async (_, time, phone, expected) => {
    await build();
    await leaveFor(time, phone);
    expect(showPinModal).toHaveBeenCalledTimes(expected);
    expect(pinStates.mock.calls).toEqual(expected ? [[false]] : []);
  });

  // Ten minutes are well over the limit, so only the page, the phone or the browser can be the
  // reason that no modal opens. `go` runs after `build`, so the guard has to read these values
  // when the app is left or comes back, not when it starts.
  it.each([
    ['on the login page', () => (router.url = '/account/login'), true],
    ['on a phone without a screen lock', () => (security.SecureError = true), true],
    ['in a browser', () => {}, false],
  ])('asks for nothing %s', async (_, go, isMobile) => {
    await build(isMobile);
    go();
    await leaveFor(10 * minute);
    expect(showPinModal).not.toHaveBeenCalled();
  });

  it('shows only one modal until the PIN is right, and starts again after it', async () => {
    await build();
    await leaveFor(5 * minute);
    // This absence is over the limit, too, but the modal from the first one is still open and must
    // stay the only one.
    await leaveFor(5 * minute);
    expect(showPinModal).toHaveBeenCalledTimes(1);
    expect(back.enableGoingBack).not.toHaveBeenCalled();

    container.submit.next();
    expect(container.close).toHaveBeenCalled();
    expect(back.enableGoingBack).toHaveBeenCalled();
    // One minute is under the limit. If the earlier absences still counted after the right PIN, a
    // second modal would open here.
    await leaveFor(minute);
    expect(showPinModal).toHaveBeenCalledTimes(1);
    expect(user.logout).not.toHaveBeenCalled();
  });

  it('logs out when the modal closes without the right PIN', async () => {
    await build();
    await leaveFor(5 * minute);
    // No `submit` came before it, which is how the guard can tell a dismissed modal from a right
    // PIN.
    container.onClose.next();
    await vi.advanceTimersByTimeAsync(0);
    expect(router.navigateByUrl).toHaveBeenCalledWith('/account/login');
    expect(user.logout).toHaveBeenCalledTimes(1);
  });

  it('does not log out a second time when the log-out closes the modal', async () => {
    await build();
    await leaveFor(5 * minute);
    container.onClose.next();
    // Comes before the waiting promises may run. The log-out that `onClose` has started must find
    // the user already logged out and do nothing.
    TestBed.inject(GlobalEventService).unauthorizationEvent();
    await vi.advanceTimersByTimeAsync(0);
    expect(user.logout).not.toHaveBeenCalled();
  });

  it('asks for the PIN after the session has been idle', async () => {
    await build();
    // The app wasn't paused here: the event alone has to open the modal.
    TestBed.inject(GlobalEventService).pinAuthorized(false);
    expect(showPinModal).toHaveBeenCalledTimes(1);
  });

  it('opens no modal above the page that asks for the PIN itself, nor on the way there', async () => {
    await build();
    router.next = '/pincode/login';
    TestBed.inject(GlobalEventService).pinAuthorized(false);
    // The navigation has now ended. Before this line the PIN page was only on its way and `url`
    // still showed the cabinet; the guard has to recognise both states.
    [router.next, router.url] = [undefined, '/pincode/login'];
    TestBed.inject(GlobalEventService).pinAuthorized(false);
    expect(showPinModal).not.toHaveBeenCalled();
  });

  it('lets a browser continue an open session, but never opens a new one', async () => {
    const guard = await build(false);
    TestBed.inject(GlobalEventService).unauthorizationEvent();
    // The event above has closed the session, so this `true` depends on `resume`, which succeeds
    // by default. The session is open again after it, and the next line has to close it once more.
    expect(await firstValueFrom(guard.enterCabinet('/cabinet/user'))).toBe(true);
    TestBed.inject(GlobalEventService).unauthorizationEvent();
    // Prepares a failure for one call only; after that the fake succeeds again.
    const fail = (StatusCode: number) =>
      resumeSession.mockReturnValueOnce(throwError(() => Object.assign(new ErrorModel(), { StatusCode })));
    fail(401);
    expect(await firstValueFrom(guard.enterCabinet('/cabinet/user'))).toBe('/account/login');
    resumeSession.mockReturnValueOnce(throwError(() => new NotAuthorizedErrorModel()));
    expect(await firstValueFrom(guard.enterCabinet('/cabinet/user'))).toBe('/account/login');
    // A 401 says that there is no session, but a 503 says nothing about it. The user therefore
    // isn't sent to the log-in, and the wanted page is kept in the query, where each slash becomes
    // %2F.
    fail(503);
    expect(await firstValueFrom(guard.enterCabinet('/cabinet/user'))).toBe('/unavailable?page=%2Fcabinet%2Fuser');
  });

  it('starts in the cabinet when another window of the browser may be open there', async () => {
    const guard = await build(false);
    expect(await firstValueFrom(guard.getStartPage())).toBe('/account/login');
    // Holds for one call. By default the answer is false, which led to the log-in page above.
    user.mayBeSignedIn.mockReturnValueOnce(of(true));
    expect(await firstValueFrom(guard.getStartPage())).toBe('/cabinet');
  });

  it('asks users who follow a link for the PIN first, and then opens the wanted page', async () => {
    const guard = await build();
    const deeplinks = TestBed.inject(DeeplinkService);
    expect(await firstValueFrom(guard.enterCabinet('/cabinet/user'))).toBe(true);
    TestBed.inject(GlobalEventService).pinAuthorized(false);
    // The same page opened at once before the PIN was needed. Now the guard returns the PIN page
    // and leaves the wanted one with DeeplinkService, since the redirect itself doesn't contain
    // it.
    expect(await firstValueFrom(guard.enterCabinet('/cabinet/user'))).toBe('/pincode/login');
    expect(deeplinks.wantedPage).toBe('/cabinet/user');
    // The next user must not be sent to this page.
    TestBed.inject(GlobalEventService).unauthorizationEvent();
    expect(deeplinks.wantedPage).toBeUndefined();
    // After the log-out, a false from `checkAuthorized` must lead to the full log-in and not to
    // the PIN page.
    security.checkAuthorized.mockReturnValueOnce(of(false));
    expect(await firstValueFrom(guard.enterCabinet('/cabinet/user'))).toBe('/account/login');
  });

  // Only the exact lower-case word counts as true; another case or a '1' doesn't.
  it.each([
    ['true', true],
    ['TRUE', false],
    ['1', false],
    [false, false],
  ])('reads the flag %j', async (word, expected) => expect((await build()).castToBoolean(word)).toBe(expected));
});

import { Injectable, NgZone, Type } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { catchError, map, merge, Observable, of, Subject, switchMap, take } from 'rxjs';

import { GoBackEventBaseService } from 'corvane/core/application/back/go-back-event-base.service';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { loadPart } from 'corvane/core/application/load-part';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { BroadcastService } from 'corvane/core/http-requests/session/broadcast.service';
import { CordovaBackGroundResumeService } from 'corvane/core/platform/background-resume.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { isSet } from 'corvane/core/utils/flag.utils';
import { AppPausesService } from 'corvane/mobile-native/services/app-pauses.service';
import { DeeplinkService } from 'corvane/mobile-native/services/deeplink.service';
import { SecurityService } from 'corvane/mobile-native/services/security.service';
import type { PasswordExpiredComponent } from 'corvane/security/password/password-expired.component';
import { showPasswordExpired } from 'corvane/security/password/show-password-expired';
import type { PinCodeLoginModal } from 'corvane/security/pin/pin-code-login.modal';
import { isRefusal, PinSessionService } from 'corvane/security/pin/pin-session.service';
import { LogInMessage, UserBaseService } from './user-base.service';
import { wrapObservable } from './wrap-observable';

const cabinet = '/cabinet';
const mainPage = '/cabinet/main';
const loginPage = '/account/login';
const pinPages = '/pincode';

/**
 * Protects the cabinet: it only opens after a log-in by password or PIN, and users who have left the app for three minutes must enter
 * the PIN again. The service must be created at the start of the app.
 */
@Injectable({ providedIn: 'root' })
export class AuthenticatorGuardService {
  /** Replaces the usual form of `passwordExpired`. */
  component?: Type<PasswordExpiredComponent>;

  /** Loaded at the start on a phone, as it must open without delay. A browser never shows it. */
  private _pinModal?: Type<PinCodeLoginModal>;
  private readonly _pauseDuration = 3 * 60 * 1000;
  /** The PIN is needed when the app returns from the background. */
  private _isPin = true;
  private _isPause = false;
  private _isPinModal = false;
  private _timer?: ReturnType<typeof setTimeout>;
  /** The time at which the app went into the background. Needed as phones stop the timers there. */
  private _pausedAt?: number;
  /** The user has signed in or entered the PIN, and hasn't been away for too long since. */
  private _isConfirmed = false;
  /** The session may still be open. */
  private _isSignedIn = false;
  /** The login of the session's user. */
  private _login?: string;

  constructor(
    platform: Platform,
    private readonly _platformService: IPlatformMobileService,
    private readonly _zone: NgZone,
    private readonly _modalService: IModalService,
    private readonly _security: SecurityService,
    private readonly _globalEvents: GlobalEventService,
    private readonly _goBack: GoBackEventBaseService,
    private readonly _user: UserBaseService,
    private readonly _credentials: UserCredentialsService,
    private readonly _session: PinSessionService,
    private readonly _deeplinks: DeeplinkService,
    private readonly _router: Router,
    private readonly _background: CordovaBackGroundResumeService,
    pauses: AppPausesService,
    broadcast: BroadcastService,
  ) {
    merge(_globalEvents.onAuthorize().pipe(map(() => true)), _globalEvents.onPinAuthorized()).subscribe((isConfirmed) => {
      this._isConfirmed = isConfirmed;
      this._isSignedIn ||= isConfirmed;
      if (isConfirmed) _credentials.get().subscribe({ next: (user) => (this._login = user?.login), error: () => undefined });
      else if (!this._isPinModal && !this._isAtPinPage) this.toPincodeLogin();
    });
    // Another user has signed in in another window, and requests from here would be sent in their session.
    broadcast.messages$.subscribe((message) => {
      const { isLogIn, login } = message as Partial<LogInMessage>;
      if (isLogIn && this._isSignedIn && (!login || login !== this._login)) location.reload();
    });
    _globalEvents.onUnauthorize().subscribe(() => {
      this._isConfirmed = this._isSignedIn = false;
      this._login = undefined;
      // The next user must not be sent to this page.
      _deeplinks.wantedPage = undefined;
    });
    void platform.ready().then(async () => {
      if (!_platformService.isMobile()) return;
      _globalEvents.onUnauthorize().subscribe(() => {
        void loadPart(() => import('corvane/mobile/file-share/native/file-system.service')).then(({ forgetUserFiles }) =>
          forgetUserFiles(),
        );
      });
      wrapObservable(pauses.pause).then(() => this._isGuarded() && this.initPause());
      wrapObservable(pauses.resume).then(() => this._isGuarded() && this.initResume());
      this._pinModal = (await loadPart(() => import('corvane/security/pin/pin-code-login.modal'))).PinCodeLoginModal;
    });
  }

  initPause(): void {
    if (!this._isPause) this._pausedAt = Date.now();
    this._isPin = false;
    this._isPause = true;
    this.setPauseTimeout(this._pauseDuration);
  }

  initResume(): void {
    if (this._security.SecureError) return;
    clearTimeout(this._timer);
    this._isPause = false;
    this._isPin ||= this._wasLongAway();
    this._pausedAt = undefined;
    const isPinPage = isUnder(this._router.url, pinPages);
    // If the user has left the app during the second factor, they must start with the PIN again.
    if (this._isPin && (this._isPinModal || isPinPage)) this._session.interrupt();
    // A link from another app must not skip the page for the PIN.
    if (this._isPin && isPinPage) this._isConfirmed = false;
    const isOutside = isPinPage || isUnder(this._router.url, '/account');
    // The demo account has no PIN and no data to protect.
    if (isOutside || !this._isPin || this._isPinModal || this._user.IsDemoMode || this._background.BackGroundWork) return;
    this._globalEvents.pinAuthorized(false);
  }

  setPauseTimeout(time: number): void {
    clearTimeout(this._timer);
    this._zone.run(() => (this._timer = setTimeout(() => (this._isPin = true), time)));
  }

  toPincodeLogin(): void {
    if (!this._pinModal) {
      // Without a PIN the user can't identify themselves here.
      this._leaveUnconfirmed();
      return;
    }
    const container = this._modalService.showPinModal(this._pinModal);
    const { instance } = container.InnerComponent;
    let isAnswered = false;
    const markGone = () => {
      this._isPinModal = false;
      this._goBack.enableGoingBack(this);
    };
    merge(instance.submit, instance.cancel)
      .pipe(take(1))
      .subscribe(() => {
        isAnswered = true;
        markGone();
        container.close();
      });
    container.onClose.subscribe(() => {
      markGone();
      if (!isAnswered) this._leaveUnconfirmed();
    });
    void container.open('modal-layout_full', { hideClose: true, offOverlayClose: true });
    this._isPinModal = true;
    this._goBack.disableGoingBack(this);
  }

  passwordExpired(completion = new Subject<void>()): Subject<void> {
    void showPasswordExpired(this._modalService, completion, { component: this.component });
    return completion;
  }

  castToBoolean(word: boolean | string): boolean {
    return isSet(word);
  }

  /** The guard of the cabinet's route. Users who follow a link are sent to the wanted page after they have entered the PIN. */
  enterCabinet(url: string): Observable<boolean | UrlTree> {
    if (!this._platformService.isMobile()) return this._isConfirmed ? of(true) : this._resumeSession(url);
    return this._security.checkAuthorized().pipe(
      switchMap((isAuthorized) => {
        if (this._security.SecureError) return this._goTo('/secure-error');
        if (!isAuthorized) return this._goTo(this._isConfirmed ? '/account/pincode' : loginPage);
        if (this._isConfirmed) return this._enterConfirmed(url);
        this._deeplinks.wantedPage = url;
        return this._goTo('/pincode/login');
      }),
      catchError(() => this._goTo(this._security.SecureError ? '/secure-error' : loginPage)),
    );
  }

  /** The first page: that for the PIN if the phone knows its user, or the cabinet if the browser may have an open session. */
  getStartPage(): Observable<string> {
    if (!this._platformService.isMobile()) return this._user.mayBeSignedIn().pipe(map((isKnown) => (isKnown ? cabinet : loginPage)));
    return this._hasPin().pipe(map((hasPin) => (hasPin ? '/pincode/login' : loginPage)));
  }

  /** The guard of the page for the PIN. If there is no PIN, closing the app has ended the session, so the user is logged out. */
  enterByPin(): Observable<boolean | UrlTree> {
    return this._hasPin().pipe(
      map((hasPin) => {
        if (!hasPin && this._isSignedIn) this._user.logout();
        return hasPin || this._router.parseUrl(loginPage);
      }),
    );
  }

  /** The guard of the page on which the user sets the first PIN. */
  createPin(): Observable<boolean | UrlTree> {
    if (!this._isConfirmed) return this._goTo(loginPage);
    return this._hasPin().pipe(map((hasPin) => (hasPin ? this._router.parseUrl(cabinet) : true)));
  }

  /** Every log-in ends at the main page. If the user has followed a link before, it opens now. */
  private _enterConfirmed(url: string): Observable<boolean | UrlTree> {
    const wanted = this._deeplinks.takeWantedPage();
    return url === mainPage && wanted !== cabinet ? this._goTo(wanted) : of(true);
  }

  private _hasPin(): Observable<boolean> {
    if (!this._platformService.isMobile()) return of(false);
    return this._credentials.get().pipe(
      map((user) => !!user?.pin),
      catchError(() => of(false)),
    );
  }

  private _goTo(page: string): Observable<UrlTree> {
    return of(this._router.parseUrl(page));
  }

  /**
   * After a reload in a browser the user can continue as long as the bank's session is open. If the bank can't be reached, the session may
   * still be open.
   */
  private _resumeSession(url: string): Observable<boolean | UrlTree> {
    if (this._user.endIfLeftIdle()) return this._goTo(loginPage);
    return this._session.resume().pipe(
      map(() => {
        this._globalEvents.pinAuthorized(true);
        return true;
      }),
      catchError((error: ErrorModel) => this._goTo(isRefusal(error) ? loginPage : `/unavailable?page=${encodeURIComponent(url)}`)),
    );
  }

  /** The user is in the cabinet or on the page for the PIN. */
  private _isGuarded(): boolean {
    return this._isInCabinet() || isUnder(this._router.url, pinPages);
  }

  /** The present page, or the one that is about to open, asks for the PIN itself. */
  private get _isAtPinPage(): boolean {
    const next = this._router.currentNavigation()?.extractedUrl.toString();
    return isUnder(next ?? this._router.url, pinPages);
  }

  private _isInCabinet(): boolean {
    return isUnder(this._router.url, cabinet);
  }

  /** If the clock was set back, the real time isn't known, so it counts as long. */
  private _wasLongAway(): boolean {
    if (this._pausedAt === undefined) return false;
    const away = Date.now() - this._pausedAt;
    return away >= this._pauseDuration || away < 0;
  }

  /** The modal was closed without the right PIN: the cabinet must not be visible. */
  private _leaveUnconfirmed(): void {
    // A log-out also closes the modal. Its other listeners run before this, so that the user isn't logged out twice.
    queueMicrotask(() => {
      if (!this._isSignedIn) return;
      if (this._isInCabinet()) void this._router.navigateByUrl(loginPage);
      this._user.logout();
    });
  }
}

function isUnder(url: string, area: string): boolean {
  const path = url.split(/[?#]/)[0];
  return path === area || path.startsWith(`${area}/`);
}

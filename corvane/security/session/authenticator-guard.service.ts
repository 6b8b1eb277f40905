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
 * Stands at the cabinet's door: nobody comes in without a password or the PIN, and whoever was away from the phone for three
 * minutes proves anew who they are. It must be built at the start of the app.
 */
@Injectable({ providedIn: 'root' })
export class AuthenticatorGuardService {
  /** The form of `passwordExpired`, where it isn't the bank's own. */
  component?: Type<PasswordExpiredComponent>;

  /** Loaded at the start of the app on a phone; a browser never shows it. */
  private _pinModal?: Type<PinCodeLoginModal>;
  private readonly _pauseDuration = 3 * 60 * 1000;
  /** The next resume asks for the PIN. */
  private _isPin = true;
  private _isPause = false;
  private _isPinModal = false;
  private _timer?: ReturnType<typeof setTimeout>;
  /** Phones stop the timers of an app in the background, but not the clock. */
  private _pausedAt?: number;
  /** The user has shown, since the app started or asked last, who they are. */
  private _isConfirmed = false;
  /** The session may still live. */
  private _isSignedIn = false;
  /** Whose it is. */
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
    // Another user has signed in in the next window, and this one's requests would be theirs.
    broadcast.messages$.subscribe((message) => {
      const { isLogIn, login } = message as Partial<LogInMessage>;
      if (isLogIn && this._isSignedIn && (!login || login !== this._login)) location.reload();
    });
    _globalEvents.onUnauthorize().subscribe(() => {
      this._isConfirmed = this._isSignedIn = false;
      this._login = undefined;
      // The next user has not asked for it.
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
    // A user who has left the app at the second factor starts with the PIN again.
    if (this._isPin && (this._isPinModal || isPinPage)) this._session.interrupt();
    // A link from outside doesn't lead past the PIN's page.
    if (this._isPin && isPinPage) this._isConfirmed = false;
    const isOutside = isPinPage || isUnder(this._router.url, '/account');
    // The demo account has no PIN, and nothing to hide.
    if (isOutside || !this._isPin || this._isPinModal || this._user.IsDemoMode || this._background.BackGroundWork) return;
    this._globalEvents.pinAuthorized(false);
  }

  setPauseTimeout(time: number): void {
    clearTimeout(this._timer);
    this._zone.run(() => (this._timer = setTimeout(() => (this._isPin = true), time)));
  }

  toPincodeLogin(): void {
    if (!this._pinModal) {
      // Without a PIN the user can't prove here who they are.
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
    return typeof word === 'boolean' ? word : word === 'true';
  }

  /** The cabinet's route. Whoever comes from outside is led back to the wanted page after the PIN. */
  enterCabinet(url: string): Observable<boolean | UrlTree> {
    if (!this._platformService.isMobile()) return this._isConfirmed ? of(true) : this._resumeSession(url);
    return this._security.checkAuthorized().pipe(
      switchMap((isAuthorized) => {
        if (this._security.SecureError) return this._goTo('/secure-error');
        if (!isAuthorized) {
          if (this._deeplinks.isOpening) this._deeplinks.wantedPage = url;
          return this._goTo(this._isConfirmed ? '/account/pincode' : loginPage);
        }
        if (this._isConfirmed) return this._enterConfirmed(url);
        this._deeplinks.wantedPage = url;
        return this._goTo('/pincode/login');
      }),
      catchError(() => this._goTo(this._security.SecureError ? '/secure-error' : loginPage)),
    );
  }

  /** Where the app begins: at the PIN when the phone knows its user, in the cabinet when another window of the browser may be there. */
  getStartPage(): Observable<string> {
    if (!this._platformService.isMobile()) return this._user.mayBeSignedIn().pipe(map((isKnown) => (isKnown ? cabinet : loginPage)));
    return this._hasPin().pipe(map((hasPin) => (hasPin ? '/pincode/login' : loginPage)));
  }

  /** The route of the PIN page. Whoever has closed the app where there is no PIN has left it for good. */
  enterByPin(): Observable<boolean | UrlTree> {
    return this._hasPin().pipe(
      map((hasPin) => {
        if (!hasPin && this._isSignedIn) this._user.logout();
        return hasPin || this._router.parseUrl(loginPage);
      }),
    );
  }

  /** The route of the page that sets the first PIN. */
  createPin(): Observable<boolean | UrlTree> {
    if (!this._isConfirmed) return this._goTo(loginPage);
    return this._hasPin().pipe(map((hasPin) => (hasPin ? this._router.parseUrl(cabinet) : true)));
  }

  /** The log-in and all that may follow it end at the main page: a link that was opened before goes on from there. */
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

  /** A page that a browser has loaded anew goes on while the bank's session lives. A bank that is away hasn't ended it. */
  private _resumeSession(url: string): Observable<boolean | UrlTree> {
    return this._session.resume().pipe(
      map(() => {
        this._globalEvents.pinAuthorized(true);
        return true;
      }),
      catchError((error: ErrorModel) => this._goTo(isRefusal(error) ? loginPage : `/unavailable?page=${encodeURIComponent(url)}`)),
    );
  }

  /** The user is on a page for which the PIN has been given, or on the PIN's own. */
  private _isGuarded(): boolean {
    return this._isInCabinet() || isUnder(this._router.url, pinPages);
  }

  /** The page asks for the PIN itself, also while it is still on its way. */
  private get _isAtPinPage(): boolean {
    const next = this._router.currentNavigation()?.extractedUrl.toString();
    return isUnder(next ?? this._router.url, pinPages);
  }

  private _isInCabinet(): boolean {
    return isUnder(this._router.url, cabinet);
  }

  /** A clock that has been put back proves nothing. */
  private _wasLongAway(): boolean {
    if (this._pausedAt === undefined) return false;
    const away = Date.now() - this._pausedAt;
    return away >= this._pauseDuration || away < 0;
  }

  /** Something else than the PIN took the modal away: the cabinet must not lie open. */
  private _leaveUnconfirmed(): void {
    // A log-out does so too, and its other listeners hear of it within this turn.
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

import { inject, NgZone } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  filter,
  finalize,
  fromEvent,
  map,
  merge,
  NEVER,
  Observable,
  of,
  Subject,
  Subscription,
  switchMap,
  take,
  takeUntil,
  tap,
  throttleTime,
  timer,
} from 'rxjs';

import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { TrackerEventDataType } from 'corvane/core/event-tracker/tracker-event-data-type.enum';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { BroadcastService } from 'corvane/core/http-requests/session/broadcast.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { OAuthBaseService } from 'corvane/security/oauth/oauth-base.service';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { keepActivity, wasLeftIdle } from './last-activity';
import { PingDto, SessionTimeLifeDto } from './session.dto';
import { IUserModuleBindings } from './user-module-options.token';

/** Sent to the other windows, which share the session: the user is active here. */
export interface ActivityMessage {
  isActive: true;
  /** The time of the last activity, as the message may arrive later. */
  at: number;
}

/** What the warning cancels with when nobody has answered it. Any other value is the user's wish to log out. */
export const timeIsUp = 'timeIsUp';

/** In milliseconds: how long a window that was asleep waits to hear whether the user was active in another one. */
const messageTime = 1000;

/** Warns the user before an idle session ends, and then extends or ends it. */
export abstract class IdleSessionBaseService {
  protected readonly _broadcast = inject(BroadcastService);
  private readonly _jsTracker = inject(JsTrackerService);
  private readonly _zone = inject(NgZone);
  private _sessionControllerStarted = false;
  private _stopSessionChecks = new Subject<void>();
  /** Both times are in seconds. */
  private _maxInactiveInterval = 0;
  private _expireShowTime = 0;
  /** In seconds, as the last ping has told. The bank may keep a session longer than it says at the log-in. */
  private _timeLeft = 0;
  /** The last activity in this window or, as far as known, in another one. */
  private _activeAt = 0;
  private _pendingWarning?: Subscription;
  private _shownWarning?: Subscription;
  /** The last warning was cancelled by its countdown, not by the user. */
  private _isUnanswered = false;

  constructor(
    protected readonly _authorizedRequest: AuthorizedRequestService,
    protected readonly _globalEvents: GlobalEventService,
    protected readonly _modalService: IModalService,
    protected readonly _oAuthService: OAuthBaseService,
    protected readonly _bindings: IUserModuleBindings,
  ) {}

  protected get _isOAuth(): boolean {
    return AppSettings.Instance.AuthType === AuthTypes.OAuth;
  }

  /** Checks whether the password and the session are still valid. */
  abstract checkAuth(checkSession?: boolean): Observable<PingDto>;

  abstract logout(): Observable<void>;

  /** Watches for the end of an idle session, from the log-in to the log-out. */
  initSessionController(): void {
    const session = UserModuleOptions.Instance.Session;
    if (this._sessionControllerStarted || !session.OnSessionCheckTimeLife) return;
    this._sessionControllerStarted = true;
    this._stopSessionChecks = new Subject<void>();
    this._activeAt = Date.now();
    this._followOtherWindows();
    // Entering the right PIN counts as an answer to the warning.
    this._globalEvents
      .onPinAuthorized()
      .pipe(
        filter((isRight) => isRight && this._maxInactiveInterval > this._expireShowTime),
        takeUntil(this._stopSessionChecks),
      )
      .subscribe(() => {
        this._shownWarning?.unsubscribe();
        this._restartIdleTime();
        this._tellOfActivity();
      });
    if (this._isOAuth) {
      this._maxInactiveInterval = session.SessionMaxInactiveInterval;
      this._expireShowTime = session.SessionExpireShowTime;
      const requests = this._authorizedRequest.onRequest$.pipe(takeUntil(this._stopSessionChecks));
      requests.subscribe(() => {
        if (this._isOverdue()) return this._scheduleShowSessionWarning(0);
        keepActivity();
        this._restartIdleTime();
      });
      // Also reports the last request of a series. Otherwise one window could warn earlier than the others and end their session.
      requests
        .pipe(
          throttleTime(session.ThrottleTimeForCheckSession, undefined, { leading: true, trailing: true }),
          takeUntil(this._stopSessionChecks),
        )
        .subscribe(() => this._tellOfActivity());
      return;
    }
    this._readSessionTimeLife();
    this._checkSessionOnActivity(session.ThrottleTimeForCheckSession);
  }

  /** For a window that starts: ends a session of the identity service that has been idle past the limit. True if it did. */
  endIfLeftIdle(): boolean {
    if (!this._isOAuth || !wasLeftIdle()) return false;
    this._endIdle();
    return true;
  }

  /** Yields true to extend the session and false to end it. */
  showSessionWarning(time: number): Observable<boolean> {
    const { sessionWarningComponent } = this._bindings;
    if (!sessionWarningComponent) return NEVER;
    return defer(() => {
      // Shown above other modals, as one of them may be waiting for a confirmation.
      const container = this._modalService.showConfirmModal(sessionWarningComponent);
      if (!container) return NEVER;
      const { instance } = container.InnerComponent;
      instance.initialize(time);
      void container.open();
      return merge(
        container.onClose.pipe(map(() => true)),
        instance.submit.pipe(map(() => true)),
        instance.cancel.pipe(
          tap((reason) => (this._isUnanswered = reason === timeIsUp)),
          map(() => false),
        ),
      ).pipe(
        take(1),
        finalize(() => container.close()),
      );
    });
  }

  protected abstract _endIdle(): void;

  protected _stopSessionController(): void {
    this._stopSessionChecks.next();
    this._pendingWarning?.unsubscribe();
    this._shownWarning?.unsubscribe();
    this._sessionControllerStarted = false;
  }

  /** Replaces an earlier warning that hasn't been shown yet. `delay` is in milliseconds. */
  protected _scheduleShowSessionWarning(delay: number): void {
    this._pendingWarning?.unsubscribe();
    const due = timer(delay).pipe(switchMap((time) => (this._isOverdue() ? timer(messageTime) : of(time))));
    this._pendingWarning = due.subscribe(() => {
      this._shownWarning?.unsubscribe();
      if (this._isOverdue()) {
        // A phone asks for the PIN when its user comes back. Ending the session then would stop the requests that open the next one.
        if (!this._modalService.IsPinOpen) this._endIdleSession(delay);
        return;
      }
      this._shownWarning = this.showSessionWarning(this._expireShowTime).subscribe((goesOn) =>
        goesOn ? this._extendSession() : this._endIdleSession(delay, this._isUnanswered),
      );
    });
  }

  /** A computer's sleep stops the timers, but not the clock. Whoever wakes it may be somebody else, so they aren't asked. */
  private _isOverdue(): boolean {
    const limit = Math.max(this._maxInactiveInterval, this._timeLeft) * 1000;
    return this._maxInactiveInterval > this._expireShowTime && Date.now() - this._activeAt >= limit;
  }

  private _restartIdleTime(activeAt = Date.now()): void {
    this._activeAt = activeAt;
    const time = (this._maxInactiveInterval - this._expireShowTime) * 1000;
    this._scheduleShowSessionWarning(Math.max(0, time - (Date.now() - activeAt)));
  }

  private _tellOfActivity(): void {
    this._broadcast.publish({ isActive: true, at: this._activeAt } satisfies ActivityMessage);
  }

  private _followOtherWindows(): void {
    this._broadcast.messages$
      .pipe(
        map((message) => message as Partial<ActivityMessage>),
        filter(({ isActive }) => !!isActive && this._maxInactiveInterval > this._expireShowTime),
        map(({ at = Date.now() }) => at),
        // Ignored if the user was active here after that.
        filter((at) => at > this._activeAt),
        takeUntil(this._stopSessionChecks),
      )
      .subscribe((at) => {
        this._shownWarning?.unsubscribe();
        this._restartIdleTime(at);
      });
  }

  /** This request also extends the session on the server. */
  private _readSessionTimeLife(): void {
    this._authorizedRequest
      .getLocked(UserModuleOptions.Instance.EndPoints.GetSessionTimeLife)
      .pipe(map(readAnswer<SessionTimeLifeDto>), takeUntil(this._stopSessionChecks))
      .subscribe({
        next: (answer) => {
          this._maxInactiveInterval = Number(answer['SESSION_MANAGEMENT/MAX_INACTIVE_INTERVAL']);
          this._expireShowTime = Number(answer['SESSION_MANAGEMENT/TIMEOUT_EXPIRE_MESSAGE_SHOWTIME']);
          if (this._maxInactiveInterval > this._expireShowTime) this._restartIdleTime();
        },
        // Uses the default times: without any, this window would ignore activity in others, and could end the session for all of them.
        error: () => {
          const { SessionMaxInactiveInterval, SessionExpireShowTime } = UserModuleOptions.Instance.Session;
          this._maxInactiveInterval ||= SessionMaxInactiveInterval;
          this._expireShowTime ||= SessionExpireShowTime;
          this._restartIdleTime();
        },
      });
  }

  private _checkSessionOnActivity(pause: number): void {
    // Outside Angular's zone, as otherwise every tap would make the page check for changes.
    this._zone.runOutsideAngular(() =>
      merge(fromEvent(document, 'pointerdown'), fromEvent(document, 'keydown'))
        .pipe(takeUntil(this._stopSessionChecks))
        .subscribe(() => this._globalEvents.sessionActivity()),
    );
    const due = this._globalEvents.checkSessionEvent().pipe(throttleTime(pause));
    new Observable<void>((observer) => due.subscribe(() => this._zone.run(() => observer.next())))
      .pipe(
        tap(() => {
          this._activeAt = Date.now();
          this._tellOfActivity();
        }),
        // A failed ping must not end the checks.
        switchMap(() => this.checkAuth(true).pipe(catchError(() => EMPTY))),
        takeUntil(this._stopSessionChecks),
      )
      .subscribe(({ sessionExpirationTimeout }) => {
        const left = parseFloat(String(sessionExpirationTimeout));
        const delay = (left - this._expireShowTime) * 1000;
        if (left === -1 || !(delay > 0)) return;
        this._timeLeft = left;
        this._scheduleShowSessionWarning(delay);
      });
  }

  private _extendSession(): void {
    this._activeAt = Date.now();
    this._tellOfActivity();
    if (!this._isOAuth) {
      this._readSessionTimeLife();
      return;
    }
    keepActivity();
    this._oAuthService
      .getToken()
      .pipe(takeUntil(this._stopSessionChecks))
      .subscribe({
        next: (token) => token && this._restartIdleTime(),
        // If the service can't be reached, the next request will show the error.
        error: (error) => (error instanceof NotAuthorizedErrorModel ? this.logout() : this._restartIdleTime()),
      });
  }

  private _endIdleSession(delay: number, isUnanswered = true): void {
    if (isUnanswered) this._endIdle();
    else this.logout();
    this._jsTracker.trackEvent(
      'View',
      { type: TrackerEventDataType.ActiveStatus, status: 'timeout', timeToClose: String(delay / 1000) },
      'timeout',
      'Завершение времени в интерфейсе по таймауту', // untranslated
      true,
    );
  }
}

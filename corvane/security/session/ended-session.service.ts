import { Injectable, Injector } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  defer,
  first,
  map,
  merge,
  Observable,
  of,
  skip,
  switchMap,
  takeUntil,
  throwError,
  timeout,
  timer,
} from 'rxjs';

import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { SessionEndPoints } from 'corvane/app/session.end-points';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { HttpErrorHandlerService } from 'corvane/core/http-requests/http-error-handler.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { RunningTaskContainer } from 'corvane/core/http-requests/running-task-container';
import { BroadcastService } from 'corvane/core/http-requests/session/broadcast.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { PasswordEndPoints } from 'corvane/security/password/password.end-points';
import { PasswordRenewalService } from 'corvane/security/password/password-renewal.service';
import { PinSessionService } from 'corvane/security/pin/pin-session.service';
import { AdditionalAuthEndPoints } from 'corvane/security/second-factor/additional-auth.end-points';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import type { GivenUpMessage, LogInMessage } from './user-base.service';

/** In milliseconds; longer than any code is valid. */
const longestWait = 600_000;

type Visitor = 'nobody' | 'user' | 'behind PIN' | 'in the next window';

/**
 * Handles refusals when the bank's session has ended while the user is signed in. On a phone a new session is opened, and the refused
 * requests are repeated; in a browser the user is logged out. Tokens of the identity service are renewed by the services that send them, so
 * here only a failed renewal is handled.
 */
@Injectable({ providedIn: 'root' })
export class EndedSessionService extends HttpErrorHandlerService {
  private readonly _visitor = new BehaviorSubject<Visitor>('nobody');
  /** The login of the user who is signing in in another window. */
  private _awaited?: string;

  constructor(
    globalEvents: GlobalEventService,
    private readonly _tasks: RunningTaskContainer,
    // Not injected directly, as the services for the session send requests themselves.
    private readonly _injector: Injector,
    broadcast: BroadcastService,
  ) {
    super();
    const isKnown = () => this._visitor.value !== 'nobody';
    merge(
      globalEvents.onAuthorize().pipe(map((): Visitor => 'user')),
      globalEvents.onPinAuthorized().pipe(map((isRight): Visitor => (isRight ? 'user' : isKnown() ? 'behind PIN' : 'nobody'))),
      globalEvents.onUnauthorize().pipe(map((): Visitor => 'nobody')),
    ).subscribe(this._visitor);
    broadcast.messages$.subscribe((message) => this._followNextWindow(message as Partial<LogInMessage & GivenUpMessage>));
  }

  handleError(error: ErrorModel, rerun: () => Observable<ResponseModel>, session: number): Observable<ResponseModel> {
    const refuse = () => throwError(() => error);
    if (error.StatusCode === 403 && this._visitor.value === 'user' && !isOf(error, [...sessionPaths(), ...passwordPaths()]))
      return this._injector
        .get(PasswordRenewalService)
        .renewExpired()
        .pipe(switchMap((isRenewed) => (isRenewed ? rerun() : refuse())));
    if (AppSettings.Instance.AuthType === AuthTypes.OAuth) {
      // Only the first refused request ends the session.
      const isOver = error instanceof NotAuthorizedErrorModel && this._visitor.value === 'user';
      return isOver ? this._injector.get(PinSessionService).leave(error) : refuse();
    }
    if (error.StatusCode !== 401 || isOf(error, sessionPaths())) return refuse();
    return this._awaitUser(this._visitor, rerun, refuse, session);
  }

  /** The user signs in again in another window. The session is shared, so requests from here are answered as soon as that is done. */
  private _followNextWindow({ isLogIn, awaitsFactor, hasGivenUp, login }: Partial<LogInMessage & GivenUpMessage>): void {
    const visitor = this._visitor.value;
    const isWaiting = visitor === 'in the next window';
    if (hasGivenUp && (visitor === 'user' || isWaiting))
      this._awaitNextWindow(login, 'Вход в другом окне не завершён. Войдите там, чтобы продолжить здесь');
    else if (isLogIn && awaitsFactor && visitor === 'user')
      this._awaitNextWindow(login, 'Вы входите в другом окне. Здесь можно будет продолжить после входа');
    // Requests that wait here must not be sent for another user.
    else if (isLogIn && !awaitsFactor && isWaiting && (!login || login === this._awaited)) {
      this._tasks.startSession();
      this._visitor.next('user');
    }
  }

  private _awaitNextWindow(login: string | undefined, message: string): void {
    this._awaited = login;
    this._visitor.next('in the next window');
    // The user may have closed the other window at the second factor, so the wait is limited.
    timer(longestWait)
      .pipe(takeUntil(this._visitor.pipe(skip(1))))
      .subscribe(() => this._visitor.next('user'));
    NotificationsService.showMessage(message);
  }

  private _awaitUser(
    visitors: Observable<Visitor>,
    rerun: () => Observable<ResponseModel>,
    refuse: () => Observable<never>,
    session: number,
  ): Observable<ResponseModel> {
    return visitors.pipe(
      // While the user still has to enter the PIN, no session is opened.
      first((visitor) => visitor === 'user' || visitor === 'nobody'),
      switchMap((visitor) => (visitor === 'nobody' ? refuse() : this._askAgain(rerun, refuse, session))),
    );
  }

  private _askAgain(rerun: () => Observable<ResponseModel>, refuse: () => Observable<never>, session: number): Observable<ResponseModel> {
    const isLate = () => this._tasks.Owner.session !== session;
    const isPinOpen = () => this._injector.get(IModalService).IsPinOpen;
    const next = this._injector.get(PinSessionService);
    if (next.stage !== 'opening' && isLate()) return rerun();
    // The new session has refused it, too. Waiting could block its opening, which may need this request.
    if (next.stage === 'settling') return refuse();
    return defer(() => next.restore()).pipe(
      timeout(longestWait),
      // If the session hasn't changed, the refusal has another reason.
      map(() => (isLate() ? rerun : refuse)),
      // If the PIN is still on the screen, the user can try again.
      catchError(() => of(isPinOpen() ? () => this._awaitUser(this._visitor.pipe(skip(1)), rerun, refuse, session) : refuse)),
      switchMap((answer) => answer()),
    );
  }
}

function isOf({ OriginError }: ErrorModel, paths: string[]): boolean {
  const url = String((OriginError as { url?: string } | undefined)?.url);
  return paths.some((path) => url.includes(path));
}

/** Requests that are needed to set a new password. */
function passwordPaths(): string[] {
  const { ChangePasswordV2, ChangePasswordWithoutConfirm } = UserModuleOptions.Instance.EndPoints;
  return [PasswordEndPoints.Settings, ChangePasswordV2, ChangePasswordWithoutConfirm];
}

/** Requests that open, check or end a session can't wait for a new one. */
function sessionPaths(): string[] {
  const { Login, Logout, Ping } = SessionEndPoints;
  const { AdditionalAuth, AdditionalAuthCheckSign, AdditionalAuthGetDateForSigning } = AdditionalAuthEndPoints;
  return [Login, Logout, Ping, AdditionalAuth, AdditionalAuthCheckSign, AdditionalAuthGetDateForSigning];
}

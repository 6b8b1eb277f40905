import { HttpErrorResponse } from '@angular/common/http';
import { Inject, inject, Injectable } from '@angular/core';
import {
  AsyncSubject,
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  finalize,
  from,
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
  throwError,
  timeout,
  TimeoutError,
  timer,
} from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { JsTrackerService } from 'corvane/core/event-tracker/js-tracker.service';
import { TrackerEventDataType } from 'corvane/core/event-tracker/tracker-event-data-type.enum';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { IAuthorizedRequestOptions } from 'corvane/core/http-requests/authorized-request-options';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { BroadcastService } from 'corvane/core/http-requests/session/broadcast.service';
import { StatefullRequestService } from 'corvane/core/http-requests/session/statefull-request.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { UserSettingStorage } from 'corvane/core/storage/user-setting-storage';
import type { ConfirmationModel } from 'corvane/security/confirmation/confirmation.model';
import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { OAuthBaseService } from 'corvane/security/oauth/o-auth-base.service';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { ChangePasswordRequestModel } from 'corvane/security/password/change-password-request.model';
import type { ChangePasswordSettingsModel } from 'corvane/security/password/change-password-settings.model';
import { ChangeLoginModel } from 'corvane/user/models/change-login.model';
import { CompanyModel } from 'corvane/user/models/company.model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { createSaltedPasswords, encodePassword } from './encode-password';
import { PasswordInfoModel } from './password-info.model';
import { CheckLoginDto, PingDto, PingRequestDto, SessionsSizeDto, SessionTimeLifeDto } from './session.dto';
import { IUserModuleBindings, USER_MODULE_OPTIONS } from './user-module-options.token';
import { UserSessionEndPoints } from './user-session.end-points';

export interface PasswordLoginDto {
  login: string;
  password: string;
  rememberMe?: boolean;
}

export interface NewPassword {
  NewPassword: string;
  OldPassword?: string;
}

/** Who is signed in, as the settings show them. */
export interface CurrentUser {
  Login: string;
}

const pingTime = 10_000;
/** Whoever leaves doesn't wait long for a server that is away. */
const logoutTime = 5000;

/**
 * The session of the signed-in user: log-in and log-out, the ping that tells whether password and session still hold, the
 * warning before an idle session ends, and the change of login and password.
 */
@Injectable()
export class UserBaseService {
  /** The payment region in the user's settings. */
  static readonly PAYMENT_REGION_KEY = 'paymentRegion';

  IsDemoMode = false;
  readonly EventUpdateUserSetting = new Subject<void>();

  protected readonly _userSettings = inject(UserSettingStorage);
  private readonly _jsTracker = inject(JsTrackerService);
  private readonly _broadcast = inject(BroadcastService);

  private _sessionControllerStarted = false;
  private _stopSessionChecks = new Subject<void>();
  /** Both in seconds. */
  private _maxInactiveInterval = 0;
  private _expireShowTime = 0;
  private _pendingWarning?: Subscription;
  private _shownWarning?: Subscription;
  private _leaving?: Observable<void>;

  constructor(
    protected readonly _anonymusRequest: AnonymusRequestService,
    protected readonly _authorizedRequest: AuthorizedRequestService,
    protected readonly _userCredentials: UserCredentialsService,
    protected readonly _globalEvents: GlobalEventService,
    protected readonly _modalService: IModalService,
    protected readonly _securityStorage: ISecurityStorageService,
    protected readonly _oAuthService: OAuthBaseService,
    @Inject(USER_MODULE_OPTIONS) protected readonly _bindings: IUserModuleBindings,
  ) {
    this._globalEvents.onAuthorize().subscribe(() => this.initSessionController());
    this._globalEvents.onUnauthorize().subscribe(() => this._forgetUser());
  }

  private get _isOAuth(): boolean {
    return AppSettings.Instance.AuthType === AuthTypes.OAuth;
  }

  /** Signs in with a password that itself never travels. Fails with status 461 when the server wants a second factor. */
  authenticate({ login, password }: PasswordLoginDto): Observable<boolean> {
    const session = this._authorizedRequest;
    if (!(session instanceof StatefullRequestService)) return throwError(() => new Error('Only a session begins with a password'));
    const seconds = CoreModuleOptions.Instance.CoreOptions.HttpRequestTimeout;
    return session.authenticateDigest({ login, password }).pipe(
      seconds ? timeout({ first: seconds * 1000 }) : tap(),
      catchError((failure) => throwError(() => nameLostConnection(failure))),
    );
  }

  /** A session for the stored user, who has just proved who they are with the PIN; the one that still lives goes on. */
  getPinAuth(): Observable<boolean> {
    return kept(
      this.checkAuth().pipe(
        map(() => true),
        catchError((error: ErrorModel) => (error.StatusCode === 401 && !this._isOAuth ? this._renewSession() : throwError(() => error))),
        tap(() => this.initSessionController()),
      ),
    );
  }

  /** Leaves at once, whether or not anybody listens, and in every window. */
  logout(): Observable<void> {
    if (this._leaving) return this._leaving;
    const leaving = (this._leaving = new AsyncSubject<void>());
    defer(() => this._endServerSession())
      .pipe(
        timeout({ first: logoutTime }),
        // The user is out in any case; a session that the server could not end runs out by itself.
        catchError(() => of(undefined)),
        take(1),
        defaultIfEmpty(undefined),
        switchMap(() => this._userCredentials.clear().pipe(catchError(() => of(undefined)))),
        defaultIfEmpty(undefined),
        map(() => {
          this._leaving = undefined;
          this._broadcast.publish('logout');
          this._globalEvents.unauthorizationEvent();
        }),
      )
      .subscribe(leaving);
    return leaving;
  }

  getUser(): Observable<CurrentUser | undefined> {
    return this._userCredentials.get().pipe(map((user) => (user ? { Login: user.login ?? '' } : undefined)));
  }

  /** What the device keeps for the next entry; null forgets the user. */
  setUserCredentials(credentials?: UserCredentials | null): Observable<void> {
    return credentials ? this._userCredentials.set(credentials, true) : this._userCredentials.clear();
  }

  refreshAuthorizedOptions(options: IAuthorizedRequestOptions): void {
    this._authorizedRequest.refreshOptions(options);
  }

  /** Asks whether password and session still hold. */
  checkAuth(checkSession = false): Observable<PingDto> {
    const body: PingRequestDto = { passwordExpiredOption: true, userIdentityOption: true };
    if (checkSession) body.sessionExpirationTimeoutOption = true;
    return this._authorizedRequest.postLocked(EndPoints.Ping, body, { token: 'ping' }).pipe(
      map(({ Data }) => Data as PingDto),
      timeout({
        first: new Date(Date.now() + (this._bindings.requestTimeout ?? pingTime)),
        with: () => throwError(() => ErrorModel.create('Timeout error')),
      }),
      // A server without the ping knows no expired passwords.
      catchError((error: ErrorModel) =>
        error.StatusCode === 404 ? of<PingDto>({ passwordExpired: 'false', userIdentity: '' }) : throwError(() => error),
      ),
    );
  }

  /** Whether the login must be changed before the user may work. */
  checkLogin(): Observable<boolean> {
    if (!SecurityModuleOptions.Instance.CheckLoginOnAuth) return of(false);
    return this._authorizedRequest
      .getLocked(UserSessionEndPoints.CheckLogin)
      .pipe(map(({ Data }) => (Data as CheckLoginDto).changeLoginRequired === 'true'));
  }

  getSessionsSize(): Observable<SessionsSizeDto> {
    return this._anonymusRequest.getLocked(UserSessionEndPoints.SessionsSize).pipe(map(({ Data }) => Data as SessionsSizeDto));
  }

  getActiveCompany(): Observable<CompanyModel | undefined> {
    return this._authorizedRequest
      .getLocked(UserSessionEndPoints.ActiveCompany)
      .pipe(map(({ Data }) => (Data ? CompanyModel.prepareData(Data as never)?.[0] : undefined)));
  }

  removeUserSetting(): void {
    this._userSettings.reset();
  }

  encodePassword(password: string, hashAlg = HashAlgTypes.md5, salt?: string): PasswordInfoModel {
    return encodePassword(password, hashAlg, salt);
  }

  createSaltedPasswords(password: string, hashAlgs: HashAlgTypes[], salts: (string | undefined)[]): string[] {
    return createSaltedPasswords(password, hashAlgs, salts);
  }

  /** True when the new password is one of the old ones. */
  checkPasswordNotRepeat(oldPasswords: PasswordInfoModel[], newPassword: string): boolean {
    return oldPasswords.some(
      ({ HashAlg, HashedPassword, Salt }) => this.encodePassword(newPassword, HashAlg, Salt).HashedPassword === HashedPassword,
    );
  }

  changePasswordWithoutConfirm(data: NewPassword, settings: ChangePasswordSettingsModel): Observable<OperationActionResultModel> {
    return this._changePassword(
      UserModuleOptions.Instance.EndPoints.ChangePasswordWithoutConfirm,
      this._getPasswordRequest(data, settings),
    );
  }

  /** Also lets the server compare the new password with those of the history, each hashed in its own way. */
  changePasswordV2(data: NewPassword, settings: ChangePasswordSettingsModel): Observable<OperationActionResultModel> {
    const request = this._getPasswordRequest(data, settings);
    request.SaltedPassword = this.createSaltedPasswords(data.NewPassword, settings.getOnlyOldAlgs(), settings.getOnlyOldSalts());
    return this._changePassword(UserModuleOptions.Instance.EndPoints.ChangePasswordV2, request);
  }

  changeLoginWithoutConfirm(newLogin: string): Observable<OperationActionResultModel> {
    const params = ChangeLoginModel.createRequest(newLogin).toDto();
    return this._authorizedRequest
      .postLocked(UserModuleOptions.Instance.EndPoints.ChangeLoginWithoutConfirm, {}, { params })
      .pipe(map(OperationActionResultModel.handleResponse));
  }

  changeLoginRequest(model: ChangeLoginModel): Observable<OperationFunctionResultModel<ConfirmationModel>> {
    return this._authorizedRequest
      .postLocked(UserModuleOptions.Instance.EndPoints.ChangeLoginRequest, {}, { params: model.toDto() })
      .pipe(
        switchMap((response) =>
          from(confirmation()).pipe(
            map(({ ConfirmationModel, confirmationTypeResponseToSecurityModel }) =>
              OperationFunctionResultModel.handleResponseWithMap(response, ({ docId, confirmData }: ChangeLoginDto) =>
                confirmationTypeResponseToSecurityModel(new ConfirmationModel(docId), confirmData),
              ),
            ),
          ),
        ),
      );
  }

  confirmChangeLogin(model: ConfirmationModel): Observable<OperationFunctionResultModel<ConfirmationModel>> {
    return from(confirmation()).pipe(
      switchMap(({ confirmationModelToConfirmRequest, confirmationResultToConfirmModel }) =>
        this._authorizedRequest
          .postLocked(UserModuleOptions.Instance.EndPoints.ChangeLoginConfirm, confirmationModelToConfirmRequest(model))
          .pipe(
            map((response) =>
              OperationFunctionResultModel.handleResponseWithMap(response, ({ confirmResult }: ConfirmLoginDto) =>
                confirmationResultToConfirmModel(model, confirmResult),
              ),
            ),
          ),
      ),
    );
  }

  /** Watches for the end of an idle session, from the log-in to the log-out. */
  initSessionController(): void {
    const session = UserModuleOptions.Instance.Session;
    if (this._sessionControllerStarted || !session.OnSessionCheckTimeLife) return;
    this._sessionControllerStarted = true;
    this._stopSessionChecks = new Subject<void>();
    if (this._isOAuth) {
      this._maxInactiveInterval = session.SessionMaxInactiveInterval;
      this._expireShowTime = session.SessionExpireShowTime;
      this._authorizedRequest.onRequest$.pipe(takeUntil(this._stopSessionChecks)).subscribe(() => this._restartIdleTime());
      return;
    }
    this._readSessionTimeLife();
    this._checkSessionOnActivity(session.ThrottleTimeForCheckSession);
  }

  /** Yields true to go on and false to end the session. */
  showSessionWarning(time: number): Observable<boolean> {
    const { sessionWarningComponent } = this._bindings;
    if (!sessionWarningComponent) return NEVER;
    return from(this._modalService.closeAll()).pipe(
      switchMap(() => {
        const container = this._modalService.showModal(sessionWarningComponent);
        const { instance } = container.InnerComponent;
        instance.initialize(time);
        void container.open();
        return merge(
          container.onClose.pipe(map(() => true)),
          instance.submit.pipe(map(() => true)),
          instance.cancel.pipe(map(() => false)),
        ).pipe(
          take(1),
          finalize(() => container.close()),
        );
      }),
    );
  }

  protected _stopSessionController(): void {
    this._stopSessionChecks.next();
    this._pendingWarning?.unsubscribe();
    this._shownWarning?.unsubscribe();
    this._sessionControllerStarted = false;
  }

  /** At most one warning is pending. `delay` is in milliseconds. */
  protected _scheduleShowSessionWarning(delay: number): void {
    this._pendingWarning?.unsubscribe();
    this._pendingWarning = timer(delay).subscribe(() => {
      this._shownWarning?.unsubscribe();
      this._shownWarning = this.showSessionWarning(this._expireShowTime).subscribe((goesOn) =>
        goesOn ? this._extendSession() : this._endIdleSession(delay),
      );
    });
  }

  private _endServerSession(): Observable<unknown> {
    const session = this._authorizedRequest;
    return session instanceof StatefullRequestService ? session.logoutInternal() : this._oAuthService.logout();
  }

  private _forgetUser(): void {
    this.IsDemoMode = false;
    this._userSettings.updateSetting(UserBaseService.PAYMENT_REGION_KEY, null);
    this.removeUserSetting();
    this._stopSessionController();
    this._userCredentials.clear().subscribe({ error: () => undefined });
  }

  private _renewSession(): Observable<boolean> {
    return this._userCredentials.get().pipe(
      switchMap((user) => {
        if (!user?.login || !user.password) return throwError(() => ErrorModel.create('Войдите с логином и паролем'));
        return this.authenticate({ login: user.login, password: user.password });
      }),
    );
  }

  private _getPasswordRequest(
    { NewPassword, OldPassword }: NewPassword,
    settings: ChangePasswordSettingsModel,
  ): ChangePasswordRequestModel {
    const request = new ChangePasswordRequestModel();
    request.NewPassword = this.encodePassword(NewPassword, settings.NewHashPasswordAlg, settings.NewSaltPassword);
    if (OldPassword) request.OldPassword = this.encodePassword(OldPassword, settings.OldHashPasswordAlg, settings.OldSaltPassword);
    return request;
  }

  private _changePassword(endPoint: string, request: ChangePasswordRequestModel): Observable<OperationActionResultModel> {
    return this._authorizedRequest.postLocked(endPoint, request.toDto()).pipe(map(OperationActionResultModel.handleResponse));
  }

  private _restartIdleTime(): void {
    this._scheduleShowSessionWarning((this._maxInactiveInterval - this._expireShowTime) * 1000);
  }

  /** The read is itself a request that keeps the server's session alive. */
  private _readSessionTimeLife(): void {
    this._authorizedRequest
      .getLocked(UserModuleOptions.Instance.EndPoints.GetSessionTimeLife)
      .pipe(takeUntil(this._stopSessionChecks))
      .subscribe({
        next: ({ Data }) => {
          const answer = Data as SessionTimeLifeDto;
          this._maxInactiveInterval = Number(answer['SESSION_MANAGEMENT/MAX_INACTIVE_INTERVAL']);
          this._expireShowTime = Number(answer['SESSION_MANAGEMENT/TIMEOUT_EXPIRE_MESSAGE_SHOWTIME']);
          if (this._maxInactiveInterval > this._expireShowTime) this._restartIdleTime();
        },
        // Without the answer nobody is warned; the next request tells that the session is over.
        error: () => undefined,
      });
  }

  private _checkSessionOnActivity(pause: number): void {
    merge(fromEvent(document, 'pointerdown'), fromEvent(document, 'keydown'))
      .pipe(takeUntil(this._stopSessionChecks))
      .subscribe(() => this._globalEvents.sessionActivity());
    this._globalEvents
      .checkSessionEvent()
      .pipe(
        throttleTime(pause),
        // A ping that fails is no reason to stop asking.
        switchMap(() => this.checkAuth(true).pipe(catchError(() => EMPTY))),
        takeUntil(this._stopSessionChecks),
      )
      .subscribe(({ sessionExpirationTimeout }) => {
        const left = parseFloat(String(sessionExpirationTimeout));
        const delay = (left - this._expireShowTime) * 1000;
        if (left !== -1 && delay > 0) this._scheduleShowSessionWarning(delay);
      });
  }

  private _extendSession(): void {
    if (!this._isOAuth) {
      this._readSessionTimeLife();
      return;
    }
    this._oAuthService
      .getToken()
      .pipe(takeUntil(this._stopSessionChecks))
      .subscribe({
        next: (token) => token && this._restartIdleTime(),
        error: () => this._globalEvents.unauthorizationEvent(),
      });
  }

  private _endIdleSession(delay: number): void {
    this.logout();
    this._jsTracker.trackEvent(
      'View',
      { type: TrackerEventDataType.ActiveStatus, status: 'timeout', timeToClose: String(delay / 1000) },
      'timeout',
      'Завершение времени в интерфейсе по таймауту',
      true,
    );
  }
}

interface ChangeLoginDto {
  docId: string;
  confirmData: never;
}

interface ConfirmLoginDto {
  confirmResult: never;
}

/** Loaded when a login is changed, so that the first page doesn't wait for it. */
function confirmation() {
  return import('corvane/security/confirmation/confirmation-mapping');
}

/** Runs at once; everybody who listens gets the outcome. */
function kept<T>(work: Observable<T>): Observable<T> {
  const outcome = new AsyncSubject<T>();
  work.subscribe(outcome);
  return outcome.asObservable();
}

function nameLostConnection(failure: unknown): ErrorModel {
  const isLost = failure instanceof TimeoutError || (failure instanceof HttpErrorResponse && !failure.status);
  const error = ErrorModel.safeCast(failure);
  if (isLost) error.ErrorText = 'Нет связи с банком. Проверьте подключение к интернету и попробуйте снова';
  return error;
}

import { Inject, inject, Injectable } from '@angular/core';
import {
  AsyncSubject,
  catchError,
  defaultIfEmpty,
  defer,
  from,
  map,
  merge,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  tap,
  throwError,
  timeout,
} from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { loadPart } from 'corvane/core/application/load-part';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { IAuthorizedRequestOptions } from 'corvane/core/http-requests/authorized-request-options';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { lostAnswer, nameFailure } from 'corvane/core/http-requests/name-failure';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { StatefullRequestService } from 'corvane/core/http-requests/session/statefull-request.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { forgetEmailsOfOthers } from 'corvane/core/storage/email-store';
import { UserSettingStorage } from 'corvane/core/storage/user-setting-storage';
import { isSet } from 'corvane/core/utils/flag.utils';
import { runNow } from 'corvane/core/utils/run-now';
import type { ConfirmDataDto, ConfirmResultDto } from 'corvane/security/confirmation/confirmation-mapping';
import type { ConfirmationModel } from 'corvane/security/confirmation/confirmation.model';
import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { OAuthBaseService } from 'corvane/security/oauth/oauth-base.service';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { ChangePasswordRequestModel } from 'corvane/security/password/change-password-request.model';
import type { ChangePasswordSettingsModel } from 'corvane/security/password/change-password-settings.model';
import { ChangeLoginModel } from 'corvane/user/models/change-login.model';
import { CompanyDto, CompanyModel } from 'corvane/user/models/company.model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { createSaltedPasswords, encodePassword } from './encode-password';
import { IdleSessionBaseService } from './idle-session-base.service';
import { PasswordInfoModel } from './password-info.model';
import { CheckLoginDto, PingDto, PingRequestDto, SessionsSizeDto } from './session.dto';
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

/** The signed-in user, as the settings show them. */
export interface CurrentUser {
  Login: string;
}

/** Sent to the other windows, which share the session: a user has signed in here. */
export interface LogInMessage {
  isLogIn: true;
  login?: string;
  /** The bank refuses requests from all windows until the user has passed the second factor. */
  awaitsFactor?: boolean;
}

/** Sent to the other windows: the user has cancelled a log-in, so the bank refuses requests until the next one. */
export interface GivenUpMessage {
  hasGivenUp: true;
  login: string;
}

const pingTime = 10_000;
/** How long a log-out waits for the server. */
const logoutTime = 5000;

/**
 * The session of the signed-in user: log-in and log-out, the ping that checks password and session, and changes of login and password.
 * The base class warns before an idle session ends.
 */
@Injectable()
export class UserBaseService extends IdleSessionBaseService {
  /** The key of the payment region in the user's settings. */
  static readonly PAYMENT_REGION_KEY = 'paymentRegion';

  IsDemoMode = false;
  readonly EventUpdateUserSetting = new Subject<void>();

  protected readonly _userSettings = inject(UserSettingStorage);

  private _leaving?: Observable<void>;
  private _farewells: Observable<unknown> = of(undefined);

  constructor(
    protected readonly _anonymusRequest: AnonymusRequestService,
    authorizedRequest: AuthorizedRequestService,
    protected readonly _userCredentials: UserCredentialsService,
    globalEvents: GlobalEventService,
    modalService: IModalService,
    protected readonly _securityStorage: ISecurityStorageService,
    oAuthService: OAuthBaseService,
    @Inject(USER_MODULE_OPTIONS) bindings: IUserModuleBindings,
  ) {
    super(authorizedRequest, globalEvents, modalService, oAuthService, bindings);
    this._globalEvents.onAuthorize().subscribe(() => {
      this.initSessionController();
      this._userCredentials.get().subscribe({ next: (user) => this._tellOfLogIn(user?.login), error: () => this._tellOfLogIn() });
    });
    this._globalEvents.onUnauthorize().subscribe(() => this._forgetUser());
  }

  /**
   * Signs in after `gate` has yielded. The password itself is never sent. Fails with status 461 when the server requires a
   * second factor.
   */
  authenticate({ login, password }: PasswordLoginDto, gate?: Observable<unknown>): Observable<boolean> {
    const session = this._authorizedRequest;
    if (!(session instanceof StatefullRequestService)) return throwError(() => new Error('Only a session begins with a password'));
    const seconds = CoreModuleOptions.Instance.CoreOptions.HttpRequestTimeout;
    return defer(() => this._farewells).pipe(
      switchMap(() => session.authenticateDigest({ login, password }, gate).pipe(seconds ? timeout({ first: seconds * 1000 }) : tap())),
      catchError((failure) => throwError(() => nameFailure(failure))),
      tap({
        next: () => this._tellOfLogIn(login),
        error: ({ StatusCode }: ErrorModel) => StatusCode === 461 && this._tellOfLogIn(login, true),
      }),
    );
  }

  /**
   * Opens a session for the stored user after they have entered the PIN, or continues the open one. Yields false when the password has
   * expired.
   */
  getPinAuth(): Observable<boolean> {
    return runNow(
      // The end of the former session would stop this request.
      defer(() => this._farewells).pipe(
        switchMap(() => this.checkAuth()),
        catchError((error: ErrorModel) =>
          error.StatusCode === 401 && !this._isOAuth
            ? this._renewSession().pipe(switchMap(() => this.checkAuth()))
            : throwError(() => error),
        ),
        tap(() => this.initSessionController()),
        map(({ passwordExpired }) => !isSet(passwordExpired)),
      ),
    );
  }

  /** Deletes the user's data at once and in all windows, also without a subscriber. The request to the bank is sent at the same time. */
  logout(): Observable<void> {
    return this._leave('logout');
  }

  /** Ends a log-in that isn't complete. Other windows keep the user's input and continue after the next log-in. */
  giveUpLogIn(login: string): Observable<void> {
    return this._leave({ hasGivenUp: true, login } satisfies GivenUpMessage);
  }

  /** Whether this device has data of a session. Only the bank knows whether the session is still open. */
  mayBeSignedIn(): Observable<boolean> {
    return this._authorizedRequest.hasSession().pipe(catchError(() => of(false)));
  }

  getUser(): Observable<CurrentUser | undefined> {
    return this._userCredentials.get().pipe(map((user) => (user ? { Login: user.login ?? '' } : undefined)));
  }

  /**
   * Deletes the stored user, as the former password is no longer valid. With the identity service nothing is deleted: its tokens and the
   * PIN stay valid.
   */
  forgetPassword(): Observable<void> {
    return this._isOAuth ? of(undefined) : this.setUserCredentials();
  }

  /** Stores the data for the next log-in; without `credentials` it is deleted. */
  setUserCredentials(credentials?: UserCredentials | null): Observable<void> {
    return credentials ? this._userCredentials.set(credentials, true) : this._userCredentials.clear();
  }

  refreshAuthorizedOptions(options: IAuthorizedRequestOptions): void {
    this._authorizedRequest.refreshOptions(options);
  }

  /** Checks whether the password and the session are still valid. */
  checkAuth(checkSession = false): Observable<PingDto> {
    const body: PingRequestDto = { passwordExpiredOption: true, userIdentityOption: true };
    if (checkSession) body.sessionExpirationTimeoutOption = true;
    return this._authorizedRequest.postLocked(EndPoints.Ping, body, { token: 'ping' }).pipe(
      map(readAnswer<PingDto>),
      timeout({
        first: new Date(Date.now() + (this._bindings.requestTimeout ?? pingTime)),
        with: () => throwError(() => ErrorModel.create(lostAnswer)),
      }),
      // A server without this request has no expired passwords.
      catchError((error: ErrorModel) =>
        error.StatusCode === 404 ? of<PingDto>({ passwordExpired: 'false', userIdentity: '' }) : throwError(() => error),
      ),
      // Done here, as every log-in calls this method.
      tap(({ userIdentity }) => userIdentity && forgetEmailsOfOthers(userIdentity)),
    );
  }

  /** Whether the login must be changed before the user may work. */
  checkLogin(): Observable<boolean> {
    if (!SecurityModuleOptions.Instance.CheckLoginOnAuth) return of(false);
    return this._authorizedRequest
      .getLocked(UserSessionEndPoints.CheckLogin)
      .pipe(map((response) => readAnswer<CheckLoginDto>(response).changeLoginRequired === 'true'));
  }

  getSessionsSize(): Observable<SessionsSizeDto> {
    return this._anonymusRequest.getLocked(UserSessionEndPoints.SessionsSize).pipe(map(readAnswer<SessionsSizeDto>));
  }

  getActiveCompany(): Observable<CompanyModel | undefined> {
    return this._authorizedRequest
      .getLocked(UserSessionEndPoints.ActiveCompany)
      .pipe(map((response) => CompanyModel.prepareData(readAnswer<CompanyDto | CompanyDto[] | null>(response))?.[0]));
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

  /** True when the new password is the same as a former one. */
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

  /** Also sends the new password hashed like each former one, so that the server can recognise a repeated password. */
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

  /** On a phone the user has to enter the PIN, which opens a new session. Without a PIN they are logged out. */
  protected override _endIdle(): void {
    this._userCredentials
      .get()
      .pipe(
        take(1),
        catchError(() => of(undefined)),
      )
      .subscribe((user) => {
        if (!user?.pin) {
          this.logout();
          return;
        }
        this._stopSessionController();
        const session = this._authorizedRequest;
        // Sessions of the identity service stay open, as their tokens are protected by the PIN.
        if (session instanceof StatefullRequestService) this._sayFarewell(() => session.endSession());
        this._globalEvents.pinAuthorized(false);
      });
  }

  private _leave(message: GivenUpMessage | 'logout'): Observable<void> {
    if (this._leaving) return this._leaving;
    const leaving = (this._leaving = new AsyncSubject<void>());
    this._tellOfLeaving();
    // The request must be sent first, as it needs the tokens, which are deleted next.
    this._sayFarewell(() => this._endServerSession());
    this._userCredentials
      .clear()
      .pipe(
        catchError(() => of(undefined)),
        defaultIfEmpty(undefined),
        take(1),
        map(() => (this._leaving = undefined)),
      )
      .subscribe(leaving);
    this._broadcast.publish(message);
    this._globalEvents.unauthorizationEvent();
    return leaving;
  }

  private _tellOfLeaving(): void {
    const session = this._authorizedRequest;
    const tell = () => this._globalEvents.leavingEvent();
    if (session instanceof StatefullRequestService) session.letFinish(tell);
    else tell();
  }

  private _endServerSession(): Observable<unknown> {
    const session = this._authorizedRequest;
    return session instanceof StatefullRequestService ? session.endSession() : this._oAuthService.logout();
  }

  /**
   * Ends the session on the server; if that fails, it ends by itself later. The next log-in must wait, as the server's answer deletes the
   * cookie. It also waits for an earlier one, which stops all requests when its time is up.
   */
  private _sayFarewell(end: () => Observable<unknown>): void {
    const farewell = defer(end).pipe(
      timeout({ first: logoutTime }),
      catchError(() => of(undefined)),
      take(1),
    );
    this._farewells = runNow(merge(this._farewells, farewell));
  }

  /**
   * Tells the browser's other windows who has signed in, as they share the session's cookie: windows of another user have to reload.
   * Without a login, all of them do.
   */
  private _tellOfLogIn(login?: string, awaitsFactor = false): void {
    this._broadcast.publish({ isLogIn: true, login, awaitsFactor } satisfies LogInMessage);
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
        if (!user?.login || !user.password)
          return throwError(() => Object.assign(ErrorModel.create('Войдите с логином и паролем'), { StatusCode: 401 }));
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
}

interface ChangeLoginDto {
  docId: string;
  confirmData: ConfirmDataDto;
}

interface ConfirmLoginDto {
  confirmResult: ConfirmResultDto;
}

/** Loaded separately, so that the first page doesn't have to wait for it. */
function confirmation() {
  return loadPart(() => import('corvane/security/confirmation/confirmation-mapping'));
}

import { Inject, inject, Injectable } from '@angular/core';
import {
  AsyncSubject,
  catchError,
  defaultIfEmpty,
  defer,
  from,
  map,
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

/** Who is signed in, as the settings show them. */
export interface CurrentUser {
  Login: string;
}

/** To the other windows, as `ActivityMessage`. */
export interface LogInMessage {
  isLogIn: true;
  login?: string;
  /** The bank answers nobody until the user has passed the second factor there. */
  awaitsFactor?: boolean;
}

/** To the other windows: the user has left a log-in half done, and the bank answers nobody before the next one. */
export interface GivenUpMessage {
  hasGivenUp: true;
  login: string;
}

const pingTime = 10_000;
/** Whoever leaves doesn't wait long for a server that is away. */
const logoutTime = 5000;

/**
 * The session of the signed-in user: log-in and log-out, the ping that tells whether password and session still hold, and the
 * change of login and password. The base class warns before an idle session ends.
 */
@Injectable()
export class UserBaseService extends IdleSessionBaseService {
  /** The payment region in the user's settings. */
  static readonly PAYMENT_REGION_KEY = 'paymentRegion';

  IsDemoMode = false;
  readonly EventUpdateUserSetting = new Subject<void>();

  protected readonly _userSettings = inject(UserSettingStorage);

  private _leaving?: Observable<void>;
  private _farewell?: Observable<unknown>;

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
   * Signs in with a password that itself never travels, and only when `gate` has yielded. Fails with status 461 when the server
   * wants a second factor.
   */
  authenticate({ login, password }: PasswordLoginDto, gate?: Observable<unknown>): Observable<boolean> {
    const session = this._authorizedRequest;
    if (!(session instanceof StatefullRequestService)) return throwError(() => new Error('Only a session begins with a password'));
    const seconds = CoreModuleOptions.Instance.CoreOptions.HttpRequestTimeout;
    return defer(() => this._farewell ?? of(undefined)).pipe(
      switchMap(() => session.authenticateDigest({ login, password }, gate).pipe(seconds ? timeout({ first: seconds * 1000 }) : tap())),
      catchError((failure) => throwError(() => nameFailure(failure))),
      tap({
        next: () => this._tellOfLogIn(login),
        error: ({ StatusCode }: ErrorModel) => StatusCode === 461 && this._tellOfLogIn(login, true),
      }),
    );
  }

  /**
   * A session for the stored user, who has just proved who they are with the PIN; the one that still lives goes on. Yields false
   * when the password has expired.
   */
  getPinAuth(): Observable<boolean> {
    return runNow(
      this.checkAuth().pipe(
        catchError((error: ErrorModel) =>
          error.StatusCode === 401 && !this._isOAuth
            ? this._renewSession().pipe(switchMap(() => this.checkAuth()))
            : throwError(() => error),
        ),
        tap(() => this.initSessionController()),
        map(({ passwordExpired }) => String(passwordExpired) !== 'true'),
      ),
    );
  }

  /** Forgets the user at once, whether or not anybody listens, and in every window; the bank hears of it meanwhile. */
  logout(): Observable<void> {
    return this._leave('logout');
  }

  /** The same in the middle of a log-in. The user's other window keeps what is typed there: it goes on after the next log-in. */
  giveUpLogIn(login: string): Observable<void> {
    return this._leave({ hasGivenUp: true, login } satisfies GivenUpMessage);
  }

  /** Whether this device holds what belongs to a session; the bank alone knows whether that still lives. */
  mayBeSignedIn(): Observable<boolean> {
    return this._authorizedRequest.hasSession().pipe(catchError(() => of(false)));
  }

  getUser(): Observable<CurrentUser | undefined> {
    return this._userCredentials.get().pipe(map((user) => (user ? { Login: user.login ?? '' } : undefined)));
  }

  /** The former password opens nothing any more. The identity service's tokens and the PIN that guards them still do. */
  forgetPassword(): Observable<void> {
    return this._isOAuth ? of(undefined) : this.setUserCredentials();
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
      map(readAnswer<PingDto>),
      timeout({
        first: new Date(Date.now() + (this._bindings.requestTimeout ?? pingTime)),
        with: () => throwError(() => ErrorModel.create(lostAnswer)),
      }),
      // A server without the ping knows no expired passwords.
      catchError((error: ErrorModel) =>
        error.StatusCode === 404 ? of<PingDto>({ passwordExpired: 'false', userIdentity: '' }) : throwError(() => error),
      ),
      // Every way into the cabinet leads past here.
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

  /** A phone asks for the PIN, which opens the next session; whoever has none is logged out. */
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
        // The PIN guards the identity service's tokens, which would end with their session.
        if (session instanceof StatefullRequestService) this._sayFarewell(() => session.endSession());
        this._globalEvents.pinAuthorized(false);
      });
  }

  private _leave(message: GivenUpMessage | 'logout'): Observable<void> {
    if (this._leaving) return this._leaving;
    const leaving = (this._leaving = new AsyncSubject<void>());
    this._tellOfLeaving();
    // This request goes first, as it needs the tokens, which are deleted next.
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

  /** A session that the server could not end runs out by itself. The next log-in waits: the answer takes the cookie away. */
  private _sayFarewell(end: () => Observable<unknown>): void {
    const done = () => (this._farewell = undefined);
    const farewell = (this._farewell = new AsyncSubject<unknown>());
    defer(end)
      .pipe(
        timeout({ first: logoutTime }),
        catchError(() => of(undefined)),
        defaultIfEmpty(undefined),
        take(1),
        tap(done),
      )
      .subscribe(farewell);
  }

  /** The browser's windows share a cookie: those of another user have to look whose it is now, and so has everybody while it is nobody's. */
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

/** Loaded when a login is changed, so that the first page doesn't wait for it. */
function confirmation() {
  return loadPart(() => import('corvane/security/confirmation/confirmation-mapping'));
}

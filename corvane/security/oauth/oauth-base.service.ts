import { Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  finalize,
  firstValueFrom,
  map,
  Observable,
  of,
  shareReplay,
  Subject,
  Subscription,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
  timer,
} from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { decodeToken } from 'corvane/core/utils/decode-token';
import { forgetActivity, keepActivity, wasLeftIdle } from 'corvane/security/session/last-activity';
import { GrantTypes } from './grant-types';
import { OAuthModuleOptions } from './oauth-module.options';
import { OAuthEndPoints } from './oauth.end-points';
import { createPkce, Pkce } from './pkce';
import { OAuthErrorDto, TokenDto, toUserTokens } from './token.dto';

/** In `localStorage` until the identity service has ended the session of the last log-out. Until then it would let anybody in unasked. */
const openSessionKey = 'identitySessionOpen';
const unheardLogOut = 'Вы вышли, но банк об этом не узнал. При следующем входе понадобится пароль';

/** An error from the identity service, whose text should be shown to the user. */
export type OAuthError = ErrorModel & Partial<OAuthErrorDto>;

/** Log-in through the identity service: an authorisation code with PKCE, tokens that are renewed before they expire, and the log-out. */
@Injectable()
export class OAuthBaseService {
  static readonly CODE_VERIFIER = 'CODE_VERIFIER';

  /** Emits when the session has ended, so that its idle time is no longer watched. */
  readonly onSessionStop = new Subject<void>();

  protected _renewal?: Observable<TokenDto>;
  private _tokenUpdate?: Subscription;

  constructor(
    protected readonly _request: AnonymusRequestService,
    protected readonly _credentials: UserCredentialsService,
    protected readonly _modalService: IModalService,
    protected readonly _secureStorage: ISecurityStorageService,
    protected readonly _globalEvents: GlobalEventService,
  ) {
    _globalEvents.onUnauthorize().subscribe(() => this.unsubscribeFromTokenUpdate());
  }

  /** The address to which the identity service returns the user. */
  get redirectAddress(): string {
    return location.origin + OAuthModuleOptions.Instance.RedirectUri;
  }

  /** The address to which the user returns after the log-out. */
  get postLogoutAddress(): string {
    return `${location.origin}/account/login`;
  }

  login(): void {
    void this.goToKeycloakLogin();
  }

  /**
   * Exchanges the code of a log-in for tokens; without a code it renews them, once for all callers. Fails with `NotAuthorizedErrorModel`
   * when the session is over, and with another error when the service can't be reached.
   */
  getToken(code?: string): Observable<TokenDto | undefined> {
    if (code) return this._exchange(code);
    this._renewal ??= this._renew().pipe(
      finalize(() => (this._renewal = undefined)),
      shareReplay(1),
    );
    return this._renewal;
  }

  logout(): Observable<string> {
    this.unsubscribeFromTokenUpdate();
    this.stopSessionController();
    localStorage.setItem(openSessionKey, 'true');
    forgetActivity();
    const idToken = this._credentials.lastIdToken;
    const params = {
      client_id: OAuthModuleOptions.Instance.ClientId,
      post_logout_redirect_uri: this.postLogoutAddress,
      ...(idToken ? { id_token_hint: idToken } : {}),
    };
    return this._request.get(OAuthEndPoints.KeycloakLogout, { params, responseType: 'text' }).pipe(
      map(({ Data }) => {
        // Without the token the service only asks its user whether to end the session.
        if (idToken) localStorage.removeItem(openSessionKey);
        return Data as string;
      }),
      catchError((error: ErrorModel) => {
        this._modalService.showError((error.Data as OAuthErrorDto | undefined)?.error_description || unheardLogOut);
        return EMPTY;
      }),
    );
  }

  getCodeVerifierAndChallenge(): Promise<Pkce> {
    return createPkce();
  }

  /** Reads the description of the realm: if it is there, the log-in page is available, too. */
  async isKeycloakAvailable(url: string): Promise<boolean> {
    const realm = url.replace(/protocol\/openid-connect\/.*$/, '');
    return firstValueFrom(
      this._request.get(`${realm}.well-known/openid-configuration`).pipe(
        map(() => true),
        catchError(() => of(false)),
      ),
    );
  }

  /** In a browser the page itself changes to the identity service. */
  async goToKeycloakLogin(): Promise<void> {
    this.openPage(await this.getAuthLink());
  }

  async getAuthLink(): Promise<string> {
    const { code_verifier, code_challenge } = await this.getCodeVerifierAndChallenge();
    await firstValueFrom(this._secureStorage.set(OAuthBaseService.CODE_VERIFIER, code_verifier), { defaultValue: undefined });
    const query = new URLSearchParams({
      client_id: OAuthModuleOptions.Instance.ClientId,
      response_type: 'code',
      code_challenge,
      code_challenge_method: 'S256',
      ui_locales: localStorage.getItem('lang') || 'ru',
      scope: 'openid',
      redirect_uri: this.redirectAddress,
      ...(localStorage.getItem(openSessionKey) || wasLeftIdle() ? { prompt: 'login' } : {}),
    });
    const link = `${OAuthEndPoints.KeycloakAuth}?${query}`;
    if (!(await this.isKeycloakAvailable(link))) throw ErrorModel.create('Сервер авторизации недоступен');
    return new URL(link, document.baseURI).href;
  }

  unsubscribeFromTokenUpdate(): void {
    this._tokenUpdate?.unsubscribe();
  }

  stopSessionController(): void {
    this.onSessionStop.next();
  }

  protected openPage(address: string): void {
    location.assign(address);
  }

  private _exchange(code: string): Observable<TokenDto> {
    return this._secureStorage.get<string>(OAuthBaseService.CODE_VERIFIER).pipe(
      take(1),
      switchMap((code_verifier) =>
        this._post({ grant_type: GrantTypes.authorization_code, code, code_verifier, redirect_uri: this.redirectAddress }),
      ),
      tap(() => {
        localStorage.removeItem(openSessionKey);
        keepActivity();
      }),
      // The login is taken from the id token, so that the PIN of a former user can't open this session.
      switchMap((token) => this._store(token, readLogin(token))),
    );
  }

  private _renew(): Observable<TokenDto> {
    const { accessToken: ended } = this._credentials.token$.value;
    const renew = () =>
      this._credentials.get().pipe(
        take(1),
        switchMap((user) => {
          // Another window has already renewed the tokens.
          if (ended && user?.accessToken && user.accessToken !== ended) return of({ access_token: user.accessToken });
          if (!user?.refreshToken) return throwError(() => new NotAuthorizedErrorModel());
          return this._post({ grant_type: GrantTypes.refresh_token, refresh_token: user.refreshToken }).pipe(
            catchError((error: OAuthError) =>
              throwError(() => ([400, 401].includes(error.StatusCode ?? 0) ? new NotAuthorizedErrorModel() : error)),
            ),
          );
        }),
        // After a log-out the new tokens must not be stored.
        takeUntil(this._globalEvents.onUnauthorize()),
        switchMap((token) => this._store(token)),
      );
    return oneWindowAtATime(renew);
  }

  private _post(form: Record<string, string | undefined>): Observable<TokenDto> {
    const data = { ...form, client_id: OAuthModuleOptions.Instance.ClientId };
    return this._request.post(OAuthEndPoints.GetToken, data, { contentType: ContentType.FormUrlEncoded }).pipe(
      map(({ Data }) => Data as TokenDto),
      catchError((error: OAuthError) => throwError(() => withReason(error))),
    );
  }

  private _store(token: TokenDto, login?: string): Observable<TokenDto> {
    const tokens = toUserTokens(token);
    return defer(() => this._credentials.set(login ? { login, ...tokens } : tokens, Boolean(login))).pipe(
      take(1),
      map(() => {
        this._planRenewal(token);
        return token;
      }),
    );
  }

  /** A failure is ignored here: the next request that is refused tries to renew the token again, and ends the session if that fails. */
  private _planRenewal({ expires_in }: TokenDto): void {
    this.unsubscribeFromTokenUpdate();
    const seconds = (expires_in ?? 0) - OAuthModuleOptions.Instance.TokenRefreshOffset;
    if (seconds > 0) this._tokenUpdate = timer(seconds * 1000).subscribe(() => this.getToken().subscribe({ error: () => undefined }));
  }
}

/** If two windows used the same refresh token, the session would end. */
function oneWindowAtATime<T>(work: () => Observable<T>): Observable<T> {
  // Locks are only available on pages with a secure origin.
  return navigator.locks ? defer(() => navigator.locks.request('token renewal', () => firstValueFrom(work()))) : defer(work);
}

function readLogin({ id_token }: TokenDto): string | undefined {
  if (!id_token) return undefined;
  const { preferred_username, sub } = decodeToken<{ preferred_username?: string; sub?: string }>(id_token);
  return preferred_username ?? sub;
}

function withReason(error: OAuthError): OAuthError {
  const reason = error.Data as OAuthErrorDto | undefined;
  if (reason?.error)
    Object.assign(error, { error: reason.error, error_description: reason.error_description, ErrorText: reason.error_description });
  return error;
}

import { HttpHeaders, HttpResponse } from '@angular/common/http';
import { Inject, Injectable, Optional } from '@angular/core';
import { catchError, defer, EMPTY, endWith, from, ignoreElements, map, Observable, of, switchMap, take, tap, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { appendQueryParams } from 'corvane/core/http-requests/append-query-params';
import { IAuthorizedRequestOptions } from 'corvane/core/http-requests/authorized-request-options';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { BaseRequestService } from 'corvane/core/http-requests/base-request.service';
import { getContentTypeHeaders } from 'corvane/core/http-requests/get-content-type-headers';
import { HttpErrorHandlerService } from 'corvane/core/http-requests/http-error-handler.service';
import { HTTP_SERVICE, IHttpService } from 'corvane/core/http-requests/http-service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { RequestOptionsArgs } from 'corvane/core/http-requests/models/request-options-args';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { prepareData } from 'corvane/core/http-requests/prepare-data';
import { HTTP_REQUEST_CONTAINER, RunningTaskContainer } from 'corvane/core/http-requests/running-task-container';
import { StatefullRequestService } from 'corvane/core/http-requests/session/statefull-request.service';
import { LoggerService } from 'corvane/core/logging/logger.service';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { b64EncodeUnicode } from 'corvane/core/utils/base64.utils';
import { encrypt } from 'corvane/core/utils/encrypt';
import { GrantTypes } from 'corvane/security/oauth/grant-types';
import { IdentityEndPoints } from 'corvane/security/oauth/identity.end-points';
import { TokenDto, toUserTokens } from 'corvane/security/oauth/token.dto';

type TokenForm = Record<string, string | undefined>;

/** Requests to the identity service's own API, and to get the tokens for them. */
@Injectable({ providedIn: 'root' })
export class IdentityRequestService extends BaseRequestService {
  /** Part of requests with the password grant. */
  RequestToken = '';

  private _settings: IAuthorizedRequestOptions = {};

  constructor(
    @Inject(HTTP_SERVICE) private readonly _http: IHttpService,
    @Inject(HTTP_REQUEST_CONTAINER) container: RunningTaskContainer,
    logger: LoggerService,
    @Optional() errorHandler: HttpErrorHandlerService | null,
    private readonly _credentials: UserCredentialsService,
    // The session at the bank's server, which exists even if requests to the bank are sent with tokens.
    @Inject(StatefullRequestService) private readonly _session: AuthorizedRequestService,
    private readonly _globalEvents: GlobalEventService,
  ) {
    super(container, logger, errorHandler);
  }

  refreshOptions(settings: IAuthorizedRequestOptions): void {
    this._settings = settings;
  }

  /** True when there is a token; false if the user has never signed in here, or if the grant needs a password. */
  login(): Observable<boolean> {
    return this._readUser().pipe(
      switchMap((user) => {
        if (!user?.login) return of(false);
        if (user.accessToken) return of(true);
        const username = encrypt(user.login).slice(0, 10);
        if (this._settings.GrantType === GrantTypes.kw) return this.getKwToken(username).pipe(map(() => true));
        if (this._settings.GrantType === GrantTypes.on_behalf_of) return this.getOnBehalfOfToken(username).pipe(map(() => true));
        return of(false);
      }),
    );
  }

  getLPToken({ login, password }: { login: string; password: string }): Observable<null> {
    return this.getToken({ ...this._grant(GrantTypes.password), username: login, password, token: this.RequestToken });
  }

  getALToken({ username, code }: { username: string; code: string }): Observable<null> {
    return this.getToken({ ...this._grant(GrantTypes.auth_link), username, code });
  }

  getKwToken(username: string): Observable<null> {
    return this.getToken({ ...this._grant(GrantTypes.kw), username });
  }

  getOnBehalfOfToken(username: string): Observable<unknown> {
    const { ClientId, ClientSecret, Scope, VornectClientId, VornectClientSecret, VornectScope } = this._settings;
    const client = { client_id: VornectClientId, client_secret: VornectClientSecret, scope: VornectScope };
    const options = { contentType: ContentType.FormUrlEncoded, withCredentials: true };
    return this._session.post(IdentityEndPoints.VornectOnBehalfOfToken, client, options).pipe(
      switchMap(({ Data }) => {
        const form = {
          client_id: ClientId,
          client_secret: ClientSecret,
          username,
          auth_data: b64EncodeUnicode(JSON.stringify(Data)),
          scope: Scope,
          provider: 'vornect',
          grant_type: GrantTypes.on_behalf_of,
        };
        return this.handleResponse(() => this._postForm(IdentityEndPoints.Token, form, true));
      }),
      switchMap(({ Data }) => this.updateUser(Data as TokenDto)),
    );
  }

  /**
   * Requests tokens; equal requests are sent only once. Waits for a running renewal, whose answer belongs to the former user: it must not
   * be stored after this one.
   */
  getToken(form: TokenForm): Observable<null> {
    const renewal = this.container.get(IdentityEndPoints.Token);
    const idle = renewal
      ? renewal.pipe(
          ignoreElements(),
          catchError(() => EMPTY),
          endWith(null),
        )
      : of(null);
    const grant = () =>
      idle.pipe(
        switchMap(() => this._postForm(IdentityEndPoints.Token, form)),
        switchMap(({ body }) => this.updateUser(body as TokenDto)),
        switchMap(() => this.getUserInfo()),
        map(() => null),
      );
    return this.wrapLockedRequest(grant, `${IdentityEndPoints.Token} ${encrypt(JSON.stringify(form), 'sha256')}`);
  }

  /** All requests with an expired token wait for the same renewal, as a second one with the same refresh token would end the session. */
  refreshToken(): Observable<TokenDto> {
    const { ClientId, ClientSecret } = this._settings;
    const renew = () =>
      this._readUser().pipe(
        switchMap((user) => {
          if (!user?.refreshToken) return throwError(() => 'Не удалось получить refresh_token');
          const form = {
            grant_type: GrantTypes.refresh_token,
            client_id: ClientId,
            client_secret: ClientSecret,
            refresh_token: user.refreshToken,
          };
          return this._postForm(IdentityEndPoints.Token, form).pipe(
            switchMap(({ body }) => this._storeRenewed(body as TokenDto, user.refreshToken)),
          );
        }),
      );
    return this.wrapLockedRequest(renew, IdentityEndPoints.Token);
  }

  revokeToken(): Observable<void> {
    const { ClientId, ClientSecret } = this._settings;
    const revoke = () =>
      this._readUser().pipe(
        switchMap((user) => this.updateUser().pipe(map(() => user?.refreshToken))),
        switchMap((token) => {
          const form = { token_type_hint: GrantTypes.refresh_token, client_id: ClientId, client_secret: ClientSecret, token };
          return token ? this._postForm(IdentityEndPoints.Revoke, form) : of(null);
        }),
        map(() => undefined),
      );
    return this.wrapLockedRequest(revoke, IdentityEndPoints.Revoke);
  }

  seedAuthorizationHeader(options: RequestOptionsArgs = {}): Observable<RequestOptionsArgs> {
    return this._readUser().pipe(
      map((user) => {
        if (!user?.accessToken) throw ErrorModel.create('Не удалось получить access_token');
        return { ...options, headers: (options.headers ?? new HttpHeaders()).set('Authorization', `Bearer ${user.accessToken}`) };
      }),
    );
  }

  /** Sends a request with the stored token. If the token has expired, it is renewed once, and the request is repeated. */
  tokenRequest(options: RequestOptionsArgs, data?: unknown): Observable<HttpResponse<unknown>> {
    const send = () => this.seedAuthorizationHeader(options).pipe(switchMap((prepared) => this._send(prepared, data)));
    return send().pipe(
      catchError((failure) => {
        if (failure?.status !== 401) return throwError(() => failure);
        return this.refreshToken().pipe(
          catchError((reason) => {
            this._globalEvents.unauthorizationEvent();
            const text = typeof reason === 'string' ? reason : (reason?.message ?? String(reason));
            return throwError(() => `refreshTokenError. Не удалось получить access_token = ${text}`); // untranslated
          }),
          switchMap(send),
        );
      }),
    );
  }

  /** Stores the tokens; without an answer they are deleted. */
  updateUser(answer?: TokenDto): Observable<unknown> {
    const tokens = answer ? toUserTokens(answer) : { accessToken: undefined, refreshToken: undefined, idToken: undefined };
    return this._credentials.set(tokens);
  }

  /** Stores the login of users who have signed in with a link or a code, as it isn't known before. */
  getUserInfo(): Observable<unknown> {
    return this.tokenRequest({ url: IdentityEndPoints.UserInfo, method: 'GET' }).pipe(
      switchMap(({ body }) => {
        const { preferred_username: login } = (body ?? {}) as { preferred_username?: string };
        return this._readUser().pipe(
          switchMap((user) => (login && !user?.login ? this._credentials.update({ ...user, login }) : of(null))),
        );
      }),
    );
  }

  getHeaderWithXwwwForm(): RequestOptionsArgs {
    return { headers: new HttpHeaders({ 'Content-Type': 'application/x-www-form-urlencoded' }), withCredentials: false };
  }

  protected withoutBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    const prepared = this._prepare(options);
    return this.handleResponse(() => this.tokenRequest(prepared));
  }

  protected withBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    const { contentType = ContentType.JSON } = options;
    const mediaType = contentType === ContentType.MultipartFormData ? undefined : getContentTypeHeaders(contentType);
    const headers = mediaType ? (options.headers ?? new HttpHeaders()).set('Content-Type', mediaType) : options.headers;
    const prepared = this._prepare({ ...options, headers });
    const data = prepareData(options.data, contentType);
    return this.handleResponse(() =>
      this.timeoutPipe(this.tokenRequest(prepared, data), prepared).pipe(
        tap(() => localStorage.setItem('loginTime', Date.now().toString())),
      ),
    );
  }

  /** Stored only if the refresh token is still the same: the user may have logged out, or another one may have signed in. */
  private _storeRenewed(token: TokenDto, refreshToken?: string): Observable<TokenDto> {
    return this._readUser().pipe(
      switchMap((user) => (user?.refreshToken === refreshToken ? this.updateUser(token) : of(null))),
      map(() => token),
    );
  }

  private _prepare(options: RequestOptionsArgs): RequestOptionsArgs {
    return this.addHeaderNoCache({ ...options, url: appendQueryParams(options.url ?? '', options.params), withCredentials: false });
  }

  private _send({ url = '', method = 'GET', headers, responseType, withCredentials, contentType }: RequestOptionsArgs, data: unknown) {
    return this._http.request(url, method, data, headers, responseType, withCredentials, contentType);
  }

  private _postForm(url: string, form: TokenForm, withCredentials = false): Observable<HttpResponse<unknown>> {
    const options = { ...this.getHeaderWithXwwwForm(), ...(withCredentials && { withCredentials }) };
    return this._send({ ...options, url, method: 'POST' }, prepareData(form, ContentType.FormUrlEncoded));
  }

  private _grant(grant_type: GrantTypes): TokenForm {
    const { Scope, ClientId, ClientSecret } = this._settings;
    return { grant_type, scope: Scope, client_id: ClientId, client_secret: ClientSecret };
  }

  private _readUser(): Observable<UserCredentials | undefined> {
    return defer(() => from(this._credentials.get())).pipe(take(1));
  }
}

import { HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { Inject, Injectable, Optional } from '@angular/core';
import { catchError, defaultIfEmpty, defer, delay, filter, finalize, map, Observable, of, switchMap, take, tap, throwError } from 'rxjs';

import { csrfHeader } from 'corvane/app/session.end-points';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { LoggerService } from 'corvane/core/logging/logger.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { b64EncodeUnicode } from 'corvane/core/utils/base64.utils';
import { encrypt } from 'corvane/core/utils/encrypt';
import { generateSalt } from 'corvane/core/utils/generate-salt';
import { runNow } from 'corvane/core/utils/run-now';
import { AUTHORIZED_REQUEST_OPTIONS, IAuthorizedRequestOptions } from '../authorized-request-options';
import { AuthorizedRequestService } from '../authorized-request.service';
import { HttpErrorHandlerService } from '../http-error-handler.service';
import { HTTP_SERVICE, IHttpService } from '../http-service';
import { ErrorModel } from '../models/error.model';
import { RequestOptionsArgs } from '../models/request-options-args';
import { ResponseModel } from '../models/response.model';
import { HTTP_REQUEST_CONTAINER, RunningTaskContainer } from '../running-task-container';
import { sendRequest } from '../send-request';
import { DigestHeaders } from './digest-headers';
import { DigestHeadersService } from './digest-headers.service';
import { DigestTypes } from './digest-types';

export interface LoginDto {
  login: string;
  password: string;
  demo?: boolean;
}

/** All windows of a browser share the session's cookie, so they share its CSRF token here, too. It also survives a reload. */
const csrfKey = 'csrf-token';

/** Requests in a session that the bank's server keeps by a cookie. A CSRF token proves that they come from the app. */
@Injectable({ providedIn: 'root' })
export class StatefullRequestService extends AuthorizedRequestService {
  private _isForgetting = false;
  private readonly _loginSalt = generateSalt();

  constructor(
    @Inject(HTTP_SERVICE) private readonly _http: IHttpService,
    @Inject(HTTP_REQUEST_CONTAINER) container: RunningTaskContainer,
    logger: LoggerService,
    @Optional() errorHandler: HttpErrorHandlerService | null,
    private readonly _credentials: UserCredentialsService,
    private readonly _globalEvents: GlobalEventService,
    private readonly _digest: DigestHeadersService,
    @Optional() @Inject(AUTHORIZED_REQUEST_OPTIONS) options?: IAuthorizedRequestOptions | null,
  ) {
    super(container, logger, errorHandler);
    if (options) this.refreshOptions(options);
    this._globalEvents.onUnauthorize().subscribe(() => this.clearCSRFToken());
    const storeErrors = this._credentials.errorEvent.pipe(filter(() => !this._isForgetting));
    storeErrors.pipe(delay(500)).subscribe(() => this.logout());
  }

  private get loginEndpoint(): string {
    return this.requestOptions?.loginEndpoint ?? '';
  }

  authenticateBasic({ login, password, demo = false }: LoginDto): Observable<boolean> {
    const authorization = `Basic ${b64EncodeUnicode(`${login}:${password}`)}`;
    // Log-ins with equal credentials share one request. The salted hash keeps the credentials out of the token.
    const token = `${this.loginEndpoint} ${encrypt(authorization, 'sha256', this._loginSalt)}`;
    return this.postLocked(this.loginEndpoint, undefined, { headers: new HttpHeaders({ Authorization: authorization }), token }).pipe(
      // A log-in that still needs a second factor is refused, but the session has begun.
      tap({ next: ({ Headers }) => this.saveCSRFtoken(Headers), error: ({ Headers }: ErrorModel) => this.saveCSRFtoken(Headers) }),
      switchMap(() => whenDone(this._credentials.set({ login, demo }, true))),
      map(() => true),
    );
  }

  /** Asks the server for its challenge at once, but sends the password's answer only after `gate` has emitted. */
  authenticateDigest(user: LoginDto, gate: Observable<unknown> = of(true)): Observable<boolean> {
    return this._digest.getDigestModel(DigestTypes.HDigest).pipe(
      tap((model) => model.setUserCredentials(user)),
      switchMap((model) => {
        const challenge = runNow(this.postLogin(model.getFirstHeader())).pipe(
          catchError((failure: HttpErrorResponse) =>
            failure.status === 401 ? this.answerChallenge(model, failure, user.login) : throwError(() => failure),
          ),
        );
        return gate.pipe(
          take(1),
          switchMap(() => challenge),
        );
      }),
      map(() => true),
    );
  }

  /** Ends the session on the server. Unsubscribing stops the request, as a late answer would delete the cookie of the next session. */
  endSession(): Observable<void> {
    this.unsub();
    const stop = () => this.unsub();
    return this.getLocked(this.requestOptions?.logoutEndpoint ?? '').pipe(
      tap({ next: stop, unsubscribe: stop }),
      map(() => undefined),
    );
  }

  /** Ends the session on the server and then forgets the stored user. */
  logoutInternal(): Observable<void> {
    return this.endSession().pipe(switchMap(() => this.forgetUser()));
  }

  /** Logs out after the stored user couldn't be read: the user has to log in again in any case. */
  logout(): void {
    const leave = () => this._globalEvents.unauthorizationEvent();
    this.logoutInternal().subscribe({ error: leave, complete: leave });
  }

  override hasSession(): Observable<boolean> {
    return defer(() => of(localStorage.getItem(csrfKey) !== null));
  }

  override getFileUploadAuthHeader(): Observable<Record<string, string>> {
    // The phone's HTTP client has the session's cookie, too.
    return defer(() => {
      const token = localStorage.getItem(csrfKey);
      return of<Record<string, string>>(token ? { [csrfHeader]: token } : {});
    });
  }

  /** The answer to a log-in carries the token of the new session. */
  saveCSRFtoken(headers?: HttpHeaders): void {
    const token = headers?.get(csrfHeader);
    if (!token) return;
    localStorage.setItem(csrfKey, token);
    this.container.startSession();
  }

  setCSRFHeader(options: RequestOptionsArgs): RequestOptionsArgs {
    const token = localStorage.getItem(csrfKey);
    if (token) options.headers = (options.headers ?? new HttpHeaders()).set(csrfHeader, token);
    return options;
  }

  clearCSRFToken(): void {
    localStorage.removeItem(csrfKey);
  }

  protected withoutBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this.send(options, false);
  }

  protected withBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this.send(options, true);
  }

  private send(options: RequestOptionsArgs, hasBody: boolean): Observable<ResponseModel> {
    return this.handleResponse(() => {
      // Set at each sending, as a repeated request may need the token of a new session.
      const prepared = this.addHeaderNoCache(this.setCSRFHeader({ ...options, withCredentials: true }));
      return this.timeoutPipe(sendRequest(this._http, prepared, hasBody), prepared).pipe(tap(keepLoginTime));
    });
  }

  /** An error of the store during the log-out is ignored, as it would start another log-out. */
  private forgetUser(): Observable<void> {
    this._isForgetting = true;
    return whenDone(this._credentials.clear()).pipe(finalize(() => (this._isForgetting = false)));
  }

  private postLogin(authorization: string) {
    return this._http.post(this.loginEndpoint, null, new HttpHeaders({ Authorization: authorization }), true);
  }

  private answerChallenge(model: DigestHeaders, challenge: HttpErrorResponse, login: string): Observable<void> {
    model.setHttpResponse('POST', this.loginEndpoint, challenge.headers);
    if (!model.isChallenged) return throwError(() => challenge);
    return this.postLogin(model.calculateResponse().getSecondHeader()).pipe(
      catchError((failure: HttpErrorResponse) => {
        this.saveCSRFtoken(failure.headers);
        return throwError(() => ErrorModel.safeCast(failure));
      }),
      tap(({ headers }) => this.saveCSRFtoken(headers)),
      switchMap(() => whenDone(this._credentials.set({ login }, true))),
    );
  }
}

/** Emits once when the work is done, even if the store emits nothing. */
function whenDone(work: Observable<unknown>): Observable<void> {
  return work.pipe(
    take(1),
    defaultIfEmpty(undefined),
    map(() => undefined),
  );
}

function keepLoginTime(): void {
  try {
    localStorage.setItem('loginTime', Date.now().toString());
  } catch {
    // The answer matters more than a full storage.
  }
}

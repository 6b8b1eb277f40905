import { HttpHeaders } from '@angular/common/http';
import { Inject, Injectable, Optional } from '@angular/core';
import { asapScheduler, catchError, defer, map, Observable, observeOn, switchMap, take, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { HttpErrorHandlerService } from 'corvane/core/http-requests/http-error-handler.service';
import { HTTP_SERVICE, IHttpService } from 'corvane/core/http-requests/http-service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { RequestOptionsArgs } from 'corvane/core/http-requests/models/request-options-args';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { HTTP_REQUEST_CONTAINER, RunningTaskContainer } from 'corvane/core/http-requests/running-task-container';
import { sendRequest } from 'corvane/core/http-requests/send-request';
import { LoggerService } from 'corvane/core/logging/logger.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { OAuthBaseService } from './oauth-base.service';

/** Sends requests to the bank's server with a token of the identity service. An expired token is renewed once. */
@Injectable({ providedIn: 'root' })
export class OAuthRequestService extends AuthorizedRequestService {
  constructor(
    @Inject(HTTP_SERVICE) private readonly _http: IHttpService,
    @Inject(HTTP_REQUEST_CONTAINER) container: RunningTaskContainer,
    logger: LoggerService,
    @Optional() errorHandler: HttpErrorHandlerService | null,
    private readonly _credentials: UserCredentialsService,
    private readonly _oAuth: OAuthBaseService,
    globalEvents: GlobalEventService,
  ) {
    super(container, logger, errorHandler);
    // After a log-out, running requests are dropped. The delay lets the caller whose request was refused get its error first.
    globalEvents
      .onUnauthorize()
      .pipe(observeOn(asapScheduler))
      .subscribe(() => this.unsub());
  }

  override hasSession(): Observable<boolean> {
    return defer(() => this._credentials.get()).pipe(
      take(1),
      map((user) => !!user?.accessToken),
    );
  }

  override getFileUploadAuthHeader(): Observable<Record<string, string>> {
    return this._getBearer().pipe(map((Authorization) => ({ Authorization })));
  }

  protected withoutBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this._send(options, false);
  }

  protected withBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this._send(options, true);
  }

  protected override renewing<T>(send: () => Observable<T>): Observable<T> {
    return send().pipe(
      catchError((failure) =>
        ErrorModel.safeCast(failure).StatusCode === 401 ? this._oAuth.getToken().pipe(switchMap(send)) : throwError(() => failure),
      ),
    );
  }

  private _send(options: RequestOptionsArgs, hasBody: boolean): Observable<ResponseModel> {
    const prepared = this.addHeaderNoCache({ ...options, withCredentials: false });
    const send = () =>
      this._getBearer().pipe(
        switchMap((bearer) => {
          const headers = (prepared.headers ?? new HttpHeaders()).set('Authorization', bearer);
          return this.timeoutPipe(sendRequest(this._http, { ...prepared, headers }, hasBody), prepared);
        }),
      );
    return this.handleResponse(() => this.renewing(send));
  }

  private _getBearer(): Observable<string> {
    return defer(() => this._credentials.get()).pipe(
      take(1),
      map((user) => {
        if (!user?.accessToken) throw new NotAuthorizedErrorModel();
        return `Bearer ${user.accessToken}`;
      }),
    );
  }
}

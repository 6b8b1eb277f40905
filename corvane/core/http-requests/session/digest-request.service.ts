/*
 * Sends requests that each carry an Authorization header of their own instead of a session. A HEAD
 * request goes out first with the header known so far; if the answer is a 401, its challenge is
 * turned into the second header, and the real request then carries that one. Requests with and
 * without a body share one path, which adds the no-cache header and puts the timeout and response
 * handling of the base class around the whole exchange.
 */
import { HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { Inject, Injectable, Optional } from '@angular/core';
import { catchError, map, Observable, of, switchMap, throwError } from 'rxjs';

import { LoggerService } from 'corvane/core/logging/logger.service';
import { appendQueryParams } from '../append-query-params';
import { AuthorizedRequestService } from '../authorized-request.service';
import { HttpErrorHandlerService } from '../http-error-handler.service';
import { HTTP_SERVICE, IHttpService } from '../http-service';
import { RequestOptionsArgs } from '../models/request-options-args';
import { ResponseModel } from '../models/response.model';
import { HTTP_REQUEST_CONTAINER, RunningTaskContainer } from '../running-task-container';
import { sendRequest } from '../send-request';
import { DigestHeadersService } from './digest-headers.service';
import { DigestTypes } from './digest-types';

/** Requests with a Digest authorisation of their own, for callers that can't use the session. */
@Injectable({ providedIn: 'root' })
export class DigestRequestService extends AuthorizedRequestService {
  constructor(
    @Inject(HTTP_SERVICE) private readonly _http: IHttpService,
    @Inject(HTTP_REQUEST_CONTAINER) container: RunningTaskContainer,
    logger: LoggerService,
    @Optional() errorHandler: HttpErrorHandlerService | null,
    private readonly _digest: DigestHeadersService,
  ) {
    super(container, logger, errorHandler);
  }

  /** Adds an `Authorization` header of the stored user that is valid for this request only. */
  getAuthorizationOptionsArgs(options: RequestOptionsArgs): Observable<RequestOptionsArgs> {
    // The digest is computed over the address with its query, so the parameters have to be joined
    // to it before the challenge is answered.
    const { url = '', params, method = 'GET', headers = new HttpHeaders() } = options;
    const address = appendQueryParams(url, params);
    // HttpHeaders is immutable and the options are copied, so the caller's object stays as it was,
    // and the second header replaces the first rather than joining it.
    const authorize = (value: string) => ({ ...options, headers: headers.set('Authorization', value) });

    return this._digest.getDigestModel(DigestTypes.Digest, true).pipe(
      switchMap((model) => {
        // Remains the result when the HEAD request succeeds: without a challenge, the real request
        // goes out with this header.
        const first = authorize(model.getFirstHeader());
        // HEAD, as only the challenge is needed here and not the file.
        return this._http.request(address, 'HEAD', null, first.headers, 'text', true).pipe(
          map(() => first),
          catchError((failure: HttpErrorResponse) => {
            if (failure.status !== 401) return throwError(() => failure);
            // The answer is made for the method of the real request, not for the HEAD that fetched
            // the challenge, as the method is part of the hash.
            model.setHttpResponse(method, address, failure.headers);
            if (!model.isChallenged) return throwError(() => failure);
            return of(authorize(model.calculateResponse().getSecondHeader()));
          }),
        );
      }),
    );
  }

  override getFileUploadAuthHeader(): Observable<Record<string, string>> {
    // Thrown by the call itself, not through the Observable, so a catchError on the result doesn't
    // see it.
    throw new Error('A Digest header belongs to one address: use getAuthorizationOptionsArgs.');
  }

  protected withoutBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this.send(options, false);
  }

  protected withBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this.send(options, true);
  }

  private send(options: RequestOptionsArgs, hasBody: boolean): Observable<ResponseModel> {
    const prepared = this.addHeaderNoCache(options);
    // A function, so that each call asks for a new challenge.
    const request = () =>
      this.getAuthorizationOptionsArgs(prepared).pipe(switchMap((authorized) => sendRequest(this._http, authorized, hasBody)));
    return this.handleResponse(() => this.timeoutPipe(request(), prepared));
  }
}

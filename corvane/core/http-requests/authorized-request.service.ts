import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { BehaviorSubject, map, Observable, of, switchMap, take } from 'rxjs';

import { IAuthorizedRequestOptions } from './authorized-request-options';
import { BaseRequestService } from './base-request.service';
import { ResponseModel } from './models/response.model';
import { nameCompany } from './name-company';

/** Requests of the signed-in user. The application binds this to the service of its kind of log-in. */
@Injectable()
export abstract class AuthorizedRequestService extends BaseRequestService {
  /** Emits with every request, which prolongs the session. */
  readonly onRequest$ = new BehaviorSubject(false);

  protected requestOptions?: IAuthorizedRequestOptions;

  refreshOptions(options: IAuthorizedRequestOptions): void {
    this.requestOptions = options;
  }

  /** Whether the device holds what a request needs: a token, or for a cookie's session the CSRF token. */
  hasSession(): Observable<boolean> {
    return of(false);
  }

  /** The headers with which the phone's file transfer may fetch a file of this user. */
  getFileUploadAuthHeader(): Observable<Record<string, string>> {
    throw new Error('Method not implemented.');
  }

  /**
   * Runs a request of the phone's file transfer with the user's headers. When the bank refuses it, it is sent once more with new headers,
   * like any other request.
   */
  transfer<T>(send: (headers: Record<string, string>) => Observable<T>): Observable<T> {
    const clientId = nameCompany(new HttpHeaders(), this.container.Owner.company).get('clientId');
    const run = () =>
      this.getFileUploadAuthHeader().pipe(
        take(1),
        switchMap((headers) => send({ ...(clientId && { clientId }), ...headers })),
      );
    return this.handleResponse(() => this.renewing(run)).pipe(map(({ Data }) => Data as T));
  }

  /** For services whose authorisation expires before the session does. */
  protected renewing<T>(send: () => Observable<T>): Observable<T> {
    return send();
  }

  protected override handleResponse(request: () => Observable<unknown>): Observable<ResponseModel> {
    this.onRequest$.next(true);
    return super.handleResponse(request);
  }
}

import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

import { IAuthorizedRequestOptions } from './authorized-request-options';
import { BaseRequestService } from './base-request.service';
import { ResponseModel } from './models/response.model';

/** Requests of the signed-in user. The application binds this to the service of its kind of log-in. */
@Injectable()
export abstract class AuthorizedRequestService extends BaseRequestService {
  /** A new value with every request: the session lives on. */
  readonly onRequest$ = new BehaviorSubject(false);

  protected requestOptions?: IAuthorizedRequestOptions;

  refreshOptions(options: IAuthorizedRequestOptions): void {
    this.requestOptions = options;
  }

  /** The headers with which the phone's file transfer may fetch a file of this user. */
  getFileUploadAuthHeader(): Observable<Record<string, string>> {
    throw new Error('Method not implemented.');
  }

  protected override handleResponse(request: () => Observable<unknown>): Observable<ResponseModel> {
    this.onRequest$.next(true);
    return super.handleResponse(request);
  }
}

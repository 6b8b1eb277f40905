import { Inject, Injectable, Optional } from '@angular/core';
import { Observable } from 'rxjs';

import { LoggerService } from 'corvane/core/logging/logger.service';
import { BaseRequestService } from './base-request.service';
import { HttpErrorHandlerService } from './http-error-handler.service';
import { HTTP_SERVICE, IHttpService } from './http-service';
import { RequestOptionsArgs } from './models/request-options-args';
import { ResponseModel } from './models/response.model';
import { HTTP_REQUEST_CONTAINER, RunningTaskContainer } from './running-task-container';
import { sendRequest } from './send-request';

/** Requests that need no log-in. */
@Injectable({ providedIn: 'root' })
export class AnonymusRequestService extends BaseRequestService {
  constructor(
    @Inject(HTTP_SERVICE) private readonly _http: IHttpService,
    @Inject(HTTP_REQUEST_CONTAINER) container: RunningTaskContainer,
    logger: LoggerService,
    @Optional() errorHandler?: HttpErrorHandlerService | null,
  ) {
    super(container, logger, errorHandler);
  }

  protected withoutBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this.send(options, false);
  }

  protected withBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this.send(options, true);
  }

  private send(options: RequestOptionsArgs, hasBody: boolean): Observable<ResponseModel> {
    const prepared = this.addHeaderNoCache(options);
    return this.handleResponse(() => this.timeoutPipe(sendRequest(this._http, prepared, hasBody), prepared));
  }
}

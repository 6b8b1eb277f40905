import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { DataService } from 'corvane/core/storage/data.service';

/** Tells the server for which company a request is; a company that the caller named stays. */
@Injectable()
export class ClientIdHeaderInterceptor implements HttpInterceptor {
  constructor(private readonly _data: DataService) {}

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const company = this._data.getPersonalKey();
    const isWanted = CoreModuleOptions.Instance.CoreOptions.SendClientId && company && !request.headers.has('clientId');
    return next.handle(isWanted ? request.clone({ setHeaders: { clientId: company } }) : request);
  }
}

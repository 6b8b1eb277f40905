import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { DataService } from 'corvane/core/storage/data.service';
import { nameCompany } from '../name-company';

/** Tells the server for which company a request is sent. The request services have already done so for their own requests. */
@Injectable()
export class ClientIdHeaderInterceptor implements HttpInterceptor {
  constructor(private readonly _data: DataService) {}

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request.clone({ headers: nameCompany(request.headers, this._data.getPersonalKey()) }));
  }
}

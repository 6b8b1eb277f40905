import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { VISITOR_ID } from './visitor-id';

/** Tells the server from which device a request comes. */
@Injectable()
export class FingerprintInterceptor implements HttpInterceptor {
  constructor(@Inject(VISITOR_ID) private readonly _visitorId: string) {}

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const isWanted = CoreModuleOptions.Instance.CoreOptions.SendFingerprint && this._visitorId;
    return next.handle(isWanted ? request.clone({ setHeaders: { Fingerprint: this._visitorId } }) : request);
  }
}

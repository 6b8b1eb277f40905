import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable, InjectionToken } from '@angular/core';
import { Observable, timeout } from 'rxjs';

import { CoreModuleOptions } from 'corvane/core/options/core-module.options';

export const DEFAULT_TIMEOUT = new InjectionToken<number>('defaultTimeout');

/**
 * Ends a request that gets no answer. Its `timeout` header (in seconds) has priority over the core's limit; a negative one means no limit.
 */
@Injectable()
export class TimeoutInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const seconds = Number(request.headers.get('timeout')) || (CoreModuleOptions.Instance.CoreOptions.HttpRequestTimeout ?? 0);
    // The first event only says that the request was sent, so the limit applies to each event.
    return seconds > 0 ? next.handle(request).pipe(timeout({ each: seconds * 1000 })) : next.handle(request);
  }
}

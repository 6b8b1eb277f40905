/*
 * Gives the interceptor chain a link that changes nothing: the request goes to the next handler as
 * received, and that handler's stream is returned directly.
 */
import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

/** Passes everything on as it is. */
@Injectable()
export class BaseInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return next.handle(request);
  }
}

/*
 * Watches the requests that pass through it and hands each failure to `LoggerService` as an ERROR,
 * unless an exclusion in `LoggerOptions` matches. The caller still gets the same failure, as
 * logging is only a side effect.
 */
import { HttpErrorResponse, HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { Injectable, isDevMode } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { Observable, tap } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { BuildRecord } from 'corvane/app/build-record';
import { LogLevels } from './log-levels';
import { LoggerOptions } from './logger.options';
import { LoggerService } from './logger.service';

/** Logs every failed request, except for expected failures. */
@Injectable()
export class LoggingInterceptor implements HttpInterceptor {
  private readonly _appName: string;

  constructor(
    private readonly _logger: LoggerService,
    platform: Platform,
  ) {
    this._appName = platform.is('android') ? 'Velmora Business' : BuildRecord.IOS_APP_NAME;
  }

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    // `tap` lets the failure pass unchanged. An exception thrown in this callback would replace
    // it, which is why `log` catches its own.
    return next.handle(request).pipe(tap({ error: (failure) => this.log(failure) }));
  }

  shouldSkipLogging(failure: Partial<HttpErrorResponse>): boolean {
    // Both given fields must match: a 409 from `/accounts` is logged, as the entries for 409 also
    // name an ending, while a 401 is skipped for any address.
    return LoggerOptions.Instance.LoggingExclusions.some(
      ({ status, urlEndsWith }) =>
        (status === undefined || status === failure.status) && (urlEndsWith === undefined || !!failure.url?.endsWith(urlEndsWith)),
    );
  }

  private log(failure: HttpErrorResponse): void {
    try {
      if (!this._logger.enabled || this.shouldSkipLogging(failure)) return;
      const message = withoutQuery(failure);
      // Without an error body, the message also serves as the full text.
      this._logger.write(LogLevels.ERROR, message, failure.error ?? message, {
        endpoint: EndPoints.BasePath.replace(/\/$/, ''),
        app_name: this._appName,
      });
    } catch (error) {
      if (isDevMode()) console.warn('Graylog error: ', error);
    }
  }
}

/** The query is removed, as it may hold codes and passwords. */
function withoutQuery({ message, url }: HttpErrorResponse): string {
  return url ? message.replaceAll(url, url.split('?')[0]) : message;
}

import { HttpHeaders, HttpResponse } from '@angular/common/http';
import { Inject, Injectable, isDevMode, Optional } from '@angular/core';
import { AsyncSubject, catchError, defer, map, Observable, Subscription, take, tap, throwError, timeout } from 'rxjs';

import { LogLevels } from 'corvane/core/logging/log-levels';
import { LoggerService } from 'corvane/core/logging/logger.service';
import { CoreModuleOptions } from 'corvane/core/options/core-module.options';
import { guid } from 'corvane/core/utils/guid';
import { HttpErrorHandlerService } from './http-error-handler.service';
import { getLockToken } from './lock-token';
import { ContentType } from './models/content-type';
import { ErrorModel } from './models/error.model';
import { HttpMethod, RequestOptionsArgs } from './models/request-options-args';
import { ResponseModel } from './models/response.model';
import { nameCompany } from './name-company';
import { nameFailure } from './name-failure';
import { parseXml } from './parse-xml';
import { HTTP_REQUEST_CONTAINER, RunningTaskContainer } from './running-task-container';

/** In seconds. */
const fileTime = 600;
/** Only a file's content as Base64 is longer than this. */
const longestText = 100_000;

/**
 * What all request services share. A request is sent when its operation is called and its outcome is kept, so a
 * caller may subscribe late or leave early; only `unsub` stops it. How a request is sent is up to the concrete service.
 */
@Injectable()
export abstract class BaseRequestService {
  private _running = new Subscription();

  constructor(
    @Inject(HTTP_REQUEST_CONTAINER) protected readonly container: RunningTaskContainer,
    protected readonly logger: LoggerService,
    @Optional() protected readonly errorHandler?: HttpErrorHandlerService | null,
  ) {}

  get(url: string, options?: RequestOptionsArgs): Observable<ResponseModel> {
    return this.withoutBodyRequest(this.fill('GET', url, options));
  }

  getLocked(url: string, options?: RequestOptionsArgs): Observable<ResponseModel> {
    return this.withoutBodyLockedRequest(this.fill('GET', url, options));
  }

  post(url: string, data?: unknown, options?: RequestOptionsArgs): Observable<ResponseModel> {
    return this.withBodyRequest(this.fill('POST', url, options, data));
  }

  /** For writes: an equal write that still runs is joined, even when data has changed meanwhile. For reads use `queryLocked`. */
  postLocked(url: string, data?: unknown, options?: RequestOptionsArgs): Observable<ResponseModel> {
    return this.withBodyLockedRequest(this.fill('POST', url, options, data));
  }

  /** For reads whose parameters are too long for an address. */
  queryLocked(url: string, data: unknown): Observable<ResponseModel> {
    return this.withBodyLockedRequest(this.fill('POST', url, { isQuery: true }, data));
  }

  put(url: string, data?: unknown, options?: RequestOptionsArgs): Observable<ResponseModel> {
    return this.withBodyRequest(this.fill('PUT', url, options, data));
  }

  putLocked(url: string, data?: unknown, options?: RequestOptionsArgs): Observable<ResponseModel> {
    return this.withBodyLockedRequest(this.fill('PUT', url, options, data));
  }

  delete(url: string, options?: RequestOptionsArgs): Observable<ResponseModel> {
    return this.withoutBodyRequest(this.fill('DELETE', url, options));
  }

  deleteLocked(url: string, options?: RequestOptionsArgs): Observable<ResponseModel> {
    return this.withoutBodyLockedRequest(this.fill('DELETE', url, options));
  }

  patch(url: string, data?: unknown, options?: RequestOptionsArgs): Observable<ResponseModel> {
    return this.withBodyRequest(this.fill('PATCH', url, options, data));
  }

  /** Stops all requests of this service: their callers get no answer. The next locked call of any service sends a new request. */
  unsub(): void {
    if (isDevMode()) console.log('Отписка от запросов');
    this._running.unsubscribe();
    this._running = new Subscription();
    this.container.removeAll();
  }

  /** Requests that `act` starts aren't stopped by a later `unsub`. */
  letFinish(act: () => void): void {
    const running = this._running;
    this._running = new Subscription();
    act();
    this._running = running;
  }

  protected abstract withoutBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel>;
  protected abstract withBodyRequest(options: RequestOptionsArgs): Observable<ResponseModel>;

  protected withoutBodyLockedRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this.lockedRequest(options, () => this.withoutBodyRequest(options));
  }

  protected withBodyLockedRequest(options: RequestOptionsArgs): Observable<ResponseModel> {
    return this.lockedRequest(options, () => this.withBodyRequest(options));
  }

  protected wrapLockedRequest<T>(requestFunction: () => Observable<T>, lockToken: string): Observable<T> {
    return this.container.run(requestFunction, lockToken);
  }

  /** Runs the request at once and keeps its outcome. `request` starts one transport request each time it is called. */
  protected handleResponse(request: () => Observable<unknown>): Observable<ResponseModel> {
    const result = new AsyncSubject<ResponseModel>();
    const { session } = this.container.Owner;
    const send = () =>
      defer(request).pipe(
        map((answer) => this.parseGenericResponse(answer)),
        catchError((failure) => throwError(() => this.parseHttpError(failure))),
      );
    const run = send()
      .pipe(
        catchError((error: ErrorModel) => this.errorHandler?.handleError(error, send, session) ?? throwError(() => error)),
        take(1),
        catchError((failure) => throwError(() => ErrorModel.safeCast(failure))),
      )
      .subscribe(result);
    this._running.add(run);
    return result.asObservable();
  }

  protected parseGenericResponse(answer: unknown): ResponseModel {
    const response = new ResponseModel();
    if (!(answer instanceof HttpResponse)) {
      response.Data = answer;
      return response;
    }
    const { headers, body } = answer;
    response.StatusCode = answer.status;
    response.Headers = new HttpHeaders(Object.fromEntries(headers.keys().map((name) => [name, headers.get(name) ?? ''])));
    const contentType = (headers.get('content-type') ?? '').split(';')[0].trim().toLowerCase();
    const isXml = contentType === 'text/xml' || contentType === 'application/atom+xml';
    // An XML file that was asked for as a file isn't parsed.
    response.Data = isXml && typeof body === 'string' ? parseXml(body) : body;
    return response;
  }

  protected parseHttpError(failure: unknown): ErrorModel {
    if (typeof failure !== 'string') return nameFailure(failure);
    // A text that the code itself has thrown isn't meant for users.
    const error = new ErrorModel();
    error.OriginError = failure;
    return error;
  }

  /** A `timeout` header (in seconds) has priority over the core's limit. Files get more time, for slow connections. */
  protected timeoutPipe<T>(request: Observable<T>, options?: RequestOptionsArgs): Observable<T> {
    const own = Number(options?.headers?.get('timeout'));
    const usual = CoreModuleOptions.Instance.CoreOptions.HttpRequestTimeout ?? 0;
    const seconds = own > 0 ? own : usual && carriesFile(options) ? Math.max(usual, fileTime) : usual;
    return seconds > 0 ? request.pipe(timeout({ first: seconds * 1000 })) : request;
  }

  protected addHeaderNoCache(options: RequestOptionsArgs = {}): RequestOptionsArgs {
    options.headers = (options.headers ?? new HttpHeaders())
      .set('Cache-Control', 'no-cache')
      .set('Pragma', 'no-cache')
      .set('Expires', 'Sat, 01 Jan 2000 00:00:00 GMT');
    return options;
  }

  /** Names the company at the time of the call, as the user may have switched when a request is sent late or repeated. */
  private fill(method: HttpMethod, url: string, options?: RequestOptionsArgs, data?: unknown): RequestOptionsArgs {
    const headers = nameCompany(options?.headers ?? new HttpHeaders(), this.container.Owner.company);
    return { ...options, url, method, headers, ...(data === undefined ? {} : { data }) };
  }

  private lockedRequest(options: RequestOptionsArgs, send: () => Observable<ResponseModel>): Observable<ResponseModel> {
    const task = () => {
      const id = guid();
      return send().pipe(tap(() => this.logger.write(LogLevels.DEBUG, `response [${id}] received:`)));
    };
    return this.wrapLockedRequest(task, getLockToken(options, this.container.Owner));
  }
}

function carriesFile({ contentType, data, responseType }: RequestOptionsArgs = {}): boolean {
  if (contentType === ContentType.MultipartFormData || responseType === 'blob') return true;
  return Object.values(data ?? {}).some((value) => typeof value === 'string' && value.length > longestText);
}

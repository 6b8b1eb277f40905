import { HttpHeaders, HttpResponse } from '@angular/common/http';
import { InjectionToken } from '@angular/core';
import { Observable } from 'rxjs';

import { ContentType } from './models/content-type';
import { ResponseType } from './models/request-options-args';

export interface HttpPostAnswer {
  status: number;
  headers: HttpHeaders;
  json(): Promise<unknown>;
}

/**
 * The transport under the request services. A failed answer fails the stream with an error that carries
 * `status`, `headers`, `error` (the answer's body), `url` and `message`.
 */
export interface IHttpService {
  request(
    url: string,
    method: string,
    data?: unknown,
    headers?: HttpHeaders,
    responseType?: ResponseType,
    withCredentials?: boolean,
    contentType?: ContentType,
  ): Observable<HttpResponse<unknown>>;

  post(url: string, data?: unknown, headers?: HttpHeaders, withCredentials?: boolean): Observable<HttpPostAnswer>;
}

export const HTTP_SERVICE = new InjectionToken<IHttpService>('HTTP_SERVICE');

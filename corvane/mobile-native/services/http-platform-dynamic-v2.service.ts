import { HttpClient, HttpErrorResponse, HttpHeaders, HttpResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { catchError, from, map, Observable, of, throwError } from 'rxjs';

import { getContentTypeHeaders } from 'corvane/core/http-requests/get-content-type-headers';
import { HttpPostAnswer, IHttpService } from 'corvane/core/http-requests/http-service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { ResponseType } from 'corvane/core/http-requests/models/request-options-args';

/**
 * The app's HTTP transport. Angular's client runs the interceptors, and its back end chooses between the phone's HTTP plugin and the web
 * view. The bodies are read here, as the bank's servers also answer "json" requests with XML or plain text, and file requests with a JSON
 * error.
 */
@Injectable()
export class HttpPlatformDynamicV2 implements IHttpService {
  constructor(private readonly _client: HttpClient) {}

  request(
    url: string,
    method: string,
    data?: unknown,
    headers = new HttpHeaders(),
    responseType: ResponseType = 'json',
    withCredentials = false,
    contentType?: ContentType,
  ): Observable<HttpResponse<unknown>> {
    const mediaType = contentType === undefined ? undefined : getContentTypeHeaders(contentType);
    const options = {
      body: data,
      headers: mediaType && !headers.has('Content-Type') ? headers.set('Content-Type', mediaType) : headers,
      withCredentials,
      observe: 'response' as const,
    };
    const answer: Observable<HttpResponse<unknown>> =
      responseType === 'blob'
        ? this._client.request(method, url, { ...options, responseType: 'blob' })
        : this._client.request(method, url, { ...options, responseType: 'text' });

    return answer.pipe(
      map((response) => (responseType === 'json' ? response.clone({ body: readJson(response.body, response.headers) }) : response)),
      catchError(failReadably),
    );
  }

  post(url: string, data?: unknown, headers?: HttpHeaders, withCredentials?: boolean): Observable<HttpPostAnswer> {
    return this.request(url, 'POST', data ?? null, headers, 'text', withCredentials).pipe(
      map((response) => ({
        status: response.status,
        headers: response.headers,
        json: async () => (typeof response.body === 'string' ? JSON.parse(response.body) : response.body),
      })),
    );
  }
}

/** A body with the type JSON must be valid JSON. Any other body is read as JSON only when it looks like an object or a list. */
function readJson(body: unknown, headers: HttpHeaders): unknown {
  if (typeof body !== 'string') return body;
  if (!body) return null;
  if (/\bjson\b/i.test(headers.get('content-type') ?? '')) return JSON.parse(body);
  return /^\s*[{[]/.test(body) ? parseOr(body) : body;
}

function parseOr(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Fails with an error whose body has been read, no matter which type of body was requested. */
function failReadably(failure: unknown): Observable<never> {
  if (!(failure instanceof HttpErrorResponse)) return throwError(() => failure);
  const { error, headers, status, statusText, url } = failure;
  const isText = error instanceof Blob && /json|text|xml/.test(error.type);
  return (isText ? from(error.text()) : of(error)).pipe(
    map((body) => {
      const readable = typeof body === 'string' && /^\s*[{[]/.test(body) ? parseOr(body) : body;
      throw new HttpErrorResponse({ error: readable, headers, status, statusText, url: url ?? undefined });
    }),
  );
}

/*
 * Carries an Angular request through the Capacitor HTTP plugin and gives the result back as
 * Angular's own response or error. send() converts the request and makes the call, read() sorts
 * the answer by status, and handle() delivers the outcome inside Angular's zone.
 */
import { HttpBackend, HttpErrorResponse, HttpEvent, HttpHeaders, HttpRequest, HttpResponse } from '@angular/common/http';
import { Injectable, NgZone } from '@angular/core';
import { CapacitorHttp, HttpResponse as NativeResponse } from '@capacitor/core';
import { Observable } from 'rxjs';

import { readNativeBody, readNativeFailure, writeNativeBody } from 'corvane/mobile-native/services/http-platform-native-body';
import { readData } from './parser-complaint';

/** Sends Angular's requests through the phone's own HTTP client, which has no cross-origin restrictions. */
@Injectable()
export class NativeHttpBackend implements HttpBackend {
  constructor(private readonly _zone: NgZone) {}

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    // Nothing is sent until someone subscribes, and each subscription sends the request again.
    return new Observable((answer) => {
      // The plugin calls back outside Angular's zone, where nothing would be drawn again.
      const inZone = (work: () => void) => this._zone.run(work);
      send(request).then(
        (response) =>
          inZone(() => {
            answer.next(response);
            answer.complete();
          }),
        (failure) => inZone(() => answer.error(failure)),
      );
    });
  }
}

async function send(request: HttpRequest<unknown>): Promise<HttpResponse<unknown>> {
  const url = request.urlWithParams;
  const { contentType, ...body } = await writeNativeBody(request);
  // The plugin takes one string per header, so several values are joined: 'a' and 'b' become
  // 'a,b'.
  const headers = Object.fromEntries(request.headers.keys().map((name) => [name, request.headers.getAll(name)?.join(',') ?? '']));
  // A Content-Type set by the caller wins over the one that comes with the converted body.
  if (contentType && !request.headers.has('Content-Type')) headers['Content-Type'] = contentType;

  const answer = await CapacitorHttp.request({ url, method: request.method, headers, ...body, responseType: request.responseType }).catch(
    (error) => {
      // Status 0 is Angular's sign that no response arrived, so callers can tell this from an
      // error answer of the server.
      throw new HttpErrorResponse({ error, status: 0, statusText: 'No answer', url });
    },
  );
  return read(request, { ...answer, data: await readData(answer, CapacitorHttp.request) }, url);
}

function read(request: HttpRequest<unknown>, answer: NativeResponse, url: string): HttpResponse<unknown> {
  const headers = new HttpHeaders(answer.headers);
  const common = { headers, status: answer.status, url: answer.url || url };
  // Anything outside 200 to 299 is an error, 304 included. The throw rejects the promise of
  // send(), and handle() passes it on to the subscriber.
  if (answer.status < 200 || answer.status >= 300)
    throw new HttpErrorResponse({ ...common, error: readNativeFailure(request, answer.data, headers) });
  return new HttpResponse({ ...common, body: readNativeBody(request.responseType, answer.data, headers) });
}

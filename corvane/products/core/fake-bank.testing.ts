/*
 * Builds a real `ProductService` on top of canned answers, so that its caching and requests can be
 * checked without a network. The HTTP methods of the fake go through `send`, which logs the call
 * and then replies from `answers`. The service, its storage and the event bus are real objects
 * that share one `events` instance, while the request service and the security storage are partial
 * stubs with just the methods listed here.
 */
import { defer, isObservable, map, Observable, of, throwError } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { RequestOptionsArgs } from 'corvane/core/http-requests/models/request-options-args';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { DataService } from 'corvane/core/storage/data.service';
import { ProductAvaibleActionsService } from 'corvane/products/actions/product-avaible-actions.service';
import { ProductService } from './product.service';

export interface Call {
  method: string;
  url: string;
  params?: unknown;
  data?: unknown;
  company?: string | null;
}

/** A product service with a real cache. `answers` contains the bank's answers by the end of the request's path. */
export function createProductService(answers: Record<string, unknown>, visiredCompanies?: string[]) {
  const calls: Call[] = [];
  // The call is logged as soon as the method is invoked, even if nobody subscribes to the result.
  // POST calls pass no options, so their `params` and `company` stay undefined.
  const send = (method: string, url: string, options?: RequestOptionsArgs, data?: unknown): Observable<ResponseModel> => {
    calls.push({ method, url, params: options?.params, data, company: options?.headers?.get('clientId') });
    // The first key that ends the URL wins, in the order of the object's keys, so put a longer
    // ending before a shorter one that it contains.
    const path = Object.keys(answers).find((end) => url.endsWith(end));
    // The answer is read on each subscription, so a test may replace the value of an existing key
    // between reads. An `ErrorModel` becomes a failed request, an observable lets the test control
    // the timing, and an unknown path succeeds with undefined `Data`.
    return defer(() => {
      const answer = path === undefined ? undefined : answers[path];
      if (answer instanceof ErrorModel) return throwError(() => answer);
      return isObservable(answer) ? answer : of(answer);
    }).pipe(map((Data) => Object.assign(new ResponseModel(), { Data })));
  };
  const request = {
    get: (url: string, options?: RequestOptionsArgs) => send('GET', url, options),
    getLocked: (url: string, options?: RequestOptionsArgs) => send('GET', url, options),
    post: (url: string, data: unknown) => send('POST', url, undefined, data),
    postLocked: (url: string, data: unknown) => send('POST', url, undefined, data),
    putLocked: (url: string, data: unknown, options?: RequestOptionsArgs) => send('PUT', url, options, data),
  } as Partial<AuthorizedRequestService> as AuthorizedRequestService;
  // Gives the same list whatever key is asked for.
  const storage = { get: () => of(visiredCompanies) } as Partial<ISecurityStorageService> as ISecurityStorageService;

  const events = new GlobalEventService();
  const data = new DataService(events);
  data.changePersonalKey('A');
  const service = new ProductService(request, new ProductAvaibleActionsService(), events, data, storage);
  /** The number of requests to this path. */
  const count = (end: string) => calls.filter(({ url }) => url.endsWith(end)).length;
  // `calls` is the array that `send` appends to, so it keeps growing after this return.
  return { service, data, events, calls, count };
}

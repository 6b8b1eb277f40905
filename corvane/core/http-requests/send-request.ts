import { HttpResponse } from '@angular/common/http';
import { Observable, tap } from 'rxjs';

import { outdateReads } from 'corvane/core/storage/changes';
import { appendQueryParams } from './append-query-params';
import { IHttpService } from './http-service';
import { ContentType } from './models/content-type';
import { isRead, RequestOptionsArgs } from './models/request-options-args';
import { prepareData } from './prepare-data';

/** Hands a prepared request to the transport: the parameters in the address, the body encoded. */
export function sendRequest(http: IHttpService, options: RequestOptionsArgs, hasBody: boolean): Observable<HttpResponse<unknown>> {
  const data = hasBody ? prepareData(options.data, options.contentType) : null;
  // A request that names a media type and sends nothing is malformed.
  const contentType = data === null ? undefined : (options.contentType ?? ContentType.JSON);
  const answer = http.request(
    appendQueryParams(options.url ?? '', options.params),
    options.method ?? 'GET',
    data,
    options.headers,
    options.responseType,
    options.withCredentials,
    contentType,
  );
  return isRead(options) ? answer : answer.pipe(tap({ next: outdateReads, error: outdateReads }));
}

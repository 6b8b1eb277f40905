import { Observable } from 'rxjs';

import { ErrorModel } from './models/error.model';
import { ResponseModel } from './models/response.model';

/** When a request was sent first. */
export interface RequestStart {
  /** By `performance.now()`. */
  time: number;
  /** The number of its session, see `RequestOwner`. */
  session: number;
}

/** Sees the failure of every request first; the stream that it returns takes the request's place. */
export abstract class HttpErrorHandlerService {
  /** `rerun` sends the same request again. */
  abstract handleError(error: ErrorModel, rerun: () => Observable<ResponseModel>, start: RequestStart): Observable<ResponseModel>;
}

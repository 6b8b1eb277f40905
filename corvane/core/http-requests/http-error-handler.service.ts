import { Observable } from 'rxjs';

import { ErrorModel } from './models/error.model';
import { ResponseModel } from './models/response.model';

/** Sees the failure of every request first; the stream that it returns takes the request's place. */
export abstract class HttpErrorHandlerService {
  /** `rerun` sends the same request again. `session` is the one in which it was sent first, see `RequestOwner`. */
  abstract handleError(error: ErrorModel, rerun: () => Observable<ResponseModel>, session: number): Observable<ResponseModel>;
}

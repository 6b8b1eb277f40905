import { Observable } from 'rxjs';

import { ErrorModel } from './models/error.model';
import { ResponseModel } from './models/response.model';

/** Gets the failure of every request before the caller does. The caller gets the answer of the returned stream. */
export abstract class HttpErrorHandlerService {
  /** `rerun` sends the same request again. `session` is the session in which the request was first sent, see `RequestOwner`. */
  abstract handleError(error: ErrorModel, rerun: () => Observable<ResponseModel>, session: number): Observable<ResponseModel>;
}

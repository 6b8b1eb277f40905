import { Observable } from 'rxjs';

import { ErrorModel } from './models/error.model';
import { ResponseModel } from './models/response.model';

/** Sees the failure of every request first; the stream that it returns takes the request's place. */
export abstract class HttpErrorHandlerService {
  /** `rerun` sends the same request again. */
  abstract handleError(error: ErrorModel, rerun: () => Observable<ResponseModel>): Observable<ResponseModel>;
}

import { ErrorModel, isErrorBody } from './models/error.model';
import { ResponseModel } from './models/response.model';

/** What the server has answered. It also refuses with status 200: then the stream fails. */
export function readAnswer<T>({ Data }: ResponseModel): T {
  if (isErrorBody(Data)) throw new ErrorModel(Data);
  return Data as T;
}

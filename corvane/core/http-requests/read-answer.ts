import { tryParseJson } from 'corvane/core/utils/string.utils';
import { ErrorModel, isErrorBody } from './models/error.model';
import { ResponseModel } from './models/response.model';

/** What the server has answered. It also refuses with status 200: then the stream fails. */
export function readAnswer<T>({ Data }: ResponseModel): T {
  // A request for text gets a refusal as text.
  const body = typeof Data === 'string' && Data.startsWith('{') ? tryParseJson(Data) : Data;
  if (isErrorBody(body)) throw new ErrorModel(body);
  return Data as T;
}

import { tryParseJson } from 'corvane/core/utils/string.utils';
import { ErrorModel, isErrorBody } from './models/error.model';
import { ResponseModel } from './models/response.model';

/** The data of an answer. The server also sends refusals with status 200: then this throws. */
export function readAnswer<T>({ Data }: ResponseModel): T {
  // When a request asks for text, a refusal comes as text, too.
  const body = typeof Data === 'string' && Data.startsWith('{') ? tryParseJson(Data) : Data;
  if (isErrorBody(body)) throw new ErrorModel(body);
  return Data as T;
}

/** The fields of an answer that holds a list. When there is nothing to list, the whole body may be missing. */
export function readFields<T extends object>(response: ResponseModel): Partial<T> {
  return readAnswer<T | null | undefined | ''>(response) || {};
}

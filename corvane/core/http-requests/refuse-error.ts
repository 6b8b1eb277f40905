import { ErrorModel, isErrorBody } from './models/error.model';
import { ResponseModel } from './models/response.model';
import { readAnswer } from './read-answer';

/** The server may refuse with status 200: then the "file" contains the error. */
export async function refuseError(response: ResponseModel): Promise<ResponseModel> {
  const { Data, Headers } = response;
  if (isErrorBody(Data)) throw new ErrorModel(Data);
  if (Data instanceof Blob && /application\/json/i.test(Headers?.get('content-type') ?? Data.type))
    throw new ErrorModel(JSON.parse(await Data.text()));
  return response;
}

/** The same for a file that a user has stored: it may be JSON, too. */
export async function refuseErrorBody(response: ResponseModel): Promise<ResponseModel> {
  const { Data } = response;
  const isJson = Data instanceof Blob && /application\/json/i.test(Data.type);
  readAnswer({ ...response, Data: isJson ? await Data.text() : Data });
  return response;
}

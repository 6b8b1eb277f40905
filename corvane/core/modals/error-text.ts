import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { lostAnswer } from 'corvane/core/http-requests/name-failure';

/** The text that tells the user of a failure, also when no answer has come. */
export function getErrorText(error: ErrorModel): string {
  const { ErrorCode, StatusCode } = error;
  return String(error) || (ErrorCode === undefined && StatusCode === undefined ? lostAnswer : '');
}

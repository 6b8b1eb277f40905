import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { lostAnswer } from 'corvane/core/http-requests/name-failure';

/** What to tell the user of a failure, also of one that came without an answer. */
export function getErrorText(error: ErrorModel): string {
  const { ErrorCode, StatusCode } = error;
  return String(error) || (ErrorCode === undefined && StatusCode === undefined ? lostAnswer : '');
}

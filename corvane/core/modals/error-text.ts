import { ErrorModel } from 'corvane/core/http-requests/models/error.model';

/** The bank may have done what it was asked for: only a look at the result tells. */
const lostAnswer = 'Банк не ответил. Проверьте подключение к интернету и повторите';

/** What to tell the user of a failure, also of one that came without an answer. */
export function getErrorText(error: ErrorModel): string {
  const { ErrorCode, StatusCode } = error;
  return String(error) || (ErrorCode === undefined && StatusCode === undefined ? lostAnswer : '');
}

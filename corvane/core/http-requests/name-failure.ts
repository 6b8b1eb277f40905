import { HttpErrorResponse } from '@angular/common/http';
import { TimeoutError } from 'rxjs';

import { ErrorModel } from './models/error.model';

/** The bank may have carried out the request all the same: the user has to check the result. */
export const lostAnswer = 'Банк не ответил. Проверьте подключение к интернету и повторите';

/** Gives a text for the user to failures that have none, such as a lost connection or a gateway's page. */
export function nameFailure(failure: unknown): ErrorModel {
  const error = ErrorModel.safeCast(failure);
  if (error.ErrorText || error.WarningText) return error;
  const isLost = failure instanceof TimeoutError || (failure instanceof HttpErrorResponse && !failure.status);
  if (isLost) error.ErrorText = lostAnswer;
  else if ((error.StatusCode ?? 0) >= 500) error.ErrorText = 'Сервис временно недоступен. Попробуйте позже';
  error.IsSilent = true;
  return error;
}

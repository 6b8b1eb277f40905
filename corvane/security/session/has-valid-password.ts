import { catchError, map, Observable, take, throwError } from 'rxjs';

import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';

/** Evaluates the ping after a log-in: yields whether the password is still valid. */
export function hasValidPassword(ping: Observable<{ passwordExpired?: boolean | string }>): Observable<boolean> {
  return ping.pipe(
    take(1),
    // The server may send the flag as a text. If it is missing, the password doesn't count as valid.
    map(({ passwordExpired }) => String(passwordExpired) === 'false'),
    catchError((error: ErrorModel) => {
      const text = 'Некорректный логин или пароль. Попробуйте ввести ещё раз.';
      return throwError(() => (error.StatusCode === 401 ? ErrorModel.create(text, ApplicationErrors.AuthError) : error));
    }),
  );
}

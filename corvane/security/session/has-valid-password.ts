import { catchError, map, Observable, take, throwError } from 'rxjs';

import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';

/** What the ping after every log-in says: whether the user may go on with their password. */
export function hasValidPassword(ping: Observable<{ passwordExpired?: boolean | string }>): Observable<boolean> {
  return ping.pipe(
    take(1),
    // The server writes the flag as text, too; an answer without it is none to rely on.
    map(({ passwordExpired }) => String(passwordExpired) === 'false'),
    catchError((error: ErrorModel) => {
      const text = 'Некорректный логин или пароль. Попробуйте ввести ещё раз.';
      return throwError(() => (error.StatusCode === 401 ? ErrorModel.create(text, ApplicationErrors.AuthError) : error));
    }),
  );
}

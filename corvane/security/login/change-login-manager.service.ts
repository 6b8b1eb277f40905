import { Injectable } from '@angular/core';
import { catchError, defer, finalize, map, Observable, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { ChangeLoginFormViewModel } from './change-login-form.view-model';

const unknownOutcome = 'Банк не ответил, и логин мог измениться. Если прежний не подойдёт, войдите с новым';

@Injectable({ providedIn: 'root' })
export class ChangeLoginManagerService {
  constructor(private readonly _userService: UserBaseService) {}

  /** Yields when the login has been changed. */
  changeLoginWithoutConfirm(form: ChangeLoginFormViewModel): Observable<OperationActionResultModel> {
    return defer(() => {
      form.Update = true;
      return this._userService.changeLoginWithoutConfirm(form.toModel());
    }).pipe(
      map((result) => {
        if (!result.IsSuccess) throw result.ErrorModel ?? new ErrorModel();
        return result;
      }),
      // After a lost answer it isn't known which login is valid, and the device still signs in with the former one.
      catchError((failure) => throwError(() => (isLostAnswer(failure) ? ErrorModel.create(unknownOutcome) : failure))),
      finalize(() => (form.Update = false)),
    );
  }
}

import { Injectable } from '@angular/core';
import { catchError, defer, finalize, map, Observable, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { isLostAnswer, untilAnswered } from 'corvane/core/http-requests/until-answered';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { ChangeLoginFormViewModel } from './change-login-form.view-model';

const unknownOutcome = 'Банк не ответил, и логин мог измениться. Если прежний не подойдёт, войдите с новым';

@Injectable({ providedIn: 'root' })
export class ChangeLoginManagerService {
  constructor(private readonly _userService: UserBaseService) {}

  /** Yields when the login has been changed. */
  changeLoginWithoutConfirm(form: ChangeLoginFormViewModel): Observable<OperationActionResultModel> {
    // After a lost answer it isn't known which login is valid, and the device still signs in with the former one.
    return this._change(form, () => throwError(() => ErrorModel.create(unknownOutcome)));
  }

  /** The same for the first login of the user's own. After a lost answer the bank still asks for it, or has it already. */
  chooseFirstLogin(form: ChangeLoginFormViewModel): Observable<OperationActionResultModel> {
    return this._change(form, (failure) =>
      untilAnswered(() => this._userService.checkLogin()).pipe(
        catchError(() => throwError(() => ErrorModel.create(unknownOutcome))),
        map((isMissing) => {
          if (isMissing) throw failure;
          return new OperationActionResultModel().success();
        }),
      ),
    );
  }

  private _change(
    form: ChangeLoginFormViewModel,
    findOut: (failure: unknown) => Observable<OperationActionResultModel>,
  ): Observable<OperationActionResultModel> {
    return defer(() => {
      form.Update = true;
      return this._userService.changeLoginWithoutConfirm(form.toModel());
    }).pipe(
      map((result) => {
        if (!result.IsSuccess) throw result.ErrorModel ?? new ErrorModel();
        return result;
      }),
      catchError((failure) => (isLostAnswer(failure) ? findOut(failure) : throwError(() => failure))),
      finalize(() => (form.Update = false)),
    );
  }
}

import { Injectable } from '@angular/core';
import { defer, finalize, map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { ChangeLoginFormViewModel } from './change-login-form.view-model';

@Injectable({ providedIn: 'root' })
export class ChangeLoginManagerService {
  constructor(private readonly _userService: UserBaseService) {}

  /** Yields once the user has the new login. */
  changeLoginWithoutConfirm(form: ChangeLoginFormViewModel): Observable<OperationActionResultModel> {
    return defer(() => {
      form.Update = true;
      return this._userService.changeLoginWithoutConfirm(form.toModel());
    }).pipe(
      map((result) => {
        if (!result.IsSuccess) throw result.ErrorModel ?? new ErrorModel();
        return result;
      }),
      finalize(() => (form.Update = false)),
    );
  }
}

/*
 * Checks what chooseFirstLogin reports after a failed change, with a stubbed user service in place
 * of the bank. Each row gives the failure of the change, the answer of checkLogin and the expected
 * outcome, which is 'done' or an error text.
 */
import { firstValueFrom, Observable, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import type { UserBaseService } from 'corvane/security/session/user-base.service';
import { ChangeLoginFormViewModel } from './change-login-form.view-model';
import { ChangeLoginManagerService } from './change-login-manager.service';

/**
 * An error without a text stands for a lost answer here, which makes the service ask checkLogin.
 */
const lost = new ErrorModel();
const refused = ErrorModel.create('Этот логин уже занят');

describe('the first login of the user’s own', () => {
  // In the last row checkLogin would report that the login is there, so 'done' would mean that a
  // plain refusal had wrongly led to that question.
  it.each<[string, ErrorModel, Observable<boolean>, string]>([
    ['taken although the answer was lost', lost, of(false), 'done'],
    ['not taken, and the answer was lost', lost, of(true), ErrorModel.EmptyErrorText],
    ['unknown', lost, throwError(() => refused), 'Банк не ответил, и логин мог измениться. Если прежний не подойдёт, войдите с новым'],
    ['refused', refused, of(false), refused.ErrorText!],
  ])('is %s', async (_, failure, isMissing, expected) => {
    const user: Partial<UserBaseService> = {
      changeLoginWithoutConfirm: () => of(new OperationActionResultModel().error(failure)),
      checkLogin: () => isMissing,
    };
    const change = new ChangeLoginManagerService(user as UserBaseService).chooseFirstLogin(new ChangeLoginFormViewModel());
    // Success and failure both become strings, so one comparison covers them.
    const outcome = await firstValueFrom(change).then(
      () => 'done',
      (error: ErrorModel) => error.ErrorText || ErrorModel.EmptyErrorText,
    );
    expect(outcome).toBe(expected);
  });
});

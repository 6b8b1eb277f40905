import { Injectable } from '@angular/core';
import { catchError, map, Observable, switchMap, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { isLostAnswer, untilAnswered } from 'corvane/core/http-requests/until-answered';
import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { ChangePasswordFormViewModel } from './change-password-form.view-model';
import { ChangePasswordSettingsDto, ChangePasswordSettingsModel } from './change-password-settings.model';
import { PasswordEndPoints } from './password.end-points';

/** Prepares the form of a password change and sends what it holds. */
@Injectable({ providedIn: 'root' })
export class ChangePasswordManagerService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _userService: UserBaseService,
  ) {}

  initilaize(): Observable<ChangePasswordFormViewModel> {
    return this._getSettings().pipe(map((settings) => new ChangePasswordFormViewModel(settings)));
  }

  /** Yields once the server has taken the new password, also when its answer was lost: repeated, the old one would be refused. */
  changePasswordWithoutConfirm(model: ChangePasswordFormViewModel): Observable<OperationActionResultModel> {
    const passwords = model.toModel();
    return this._getSettings().pipe(
      switchMap((settings) => {
        // A form that stays open after a change must not go on with the salt of the former password.
        model.Settings = settings;
        const change = SecurityModuleOptions.Instance.UseChangePasswordV2
          ? this._userService.changePasswordV2(passwords, settings)
          : this._userService.changePasswordWithoutConfirm(passwords, settings);
        return change.pipe(
          map((result) => {
            if (!result.IsSuccess) throw result.ErrorModel ?? new ErrorModel();
            return result;
          }),
          catchError((failure) => (isLostAnswer(failure) ? this._findOut(settings, failure) : throwError(() => failure))),
        );
      }),
    );
  }

  /** Every password has a salt of its own. */
  private _findOut({ OldSaltPassword }: ChangePasswordSettingsModel, failure: unknown): Observable<OperationActionResultModel> {
    return untilAnswered(() => this._getSettings()).pipe(
      catchError(() =>
        throwError(() => ErrorModel.create('Банк не ответил, и пароль мог измениться. Если прежний не подойдёт, войдите с новым')),
      ),
      map((now) => {
        if (now.OldSaltPassword === OldSaltPassword) throw failure;
        return new OperationActionResultModel().success();
      }),
    );
  }

  private _getSettings(): Observable<ChangePasswordSettingsModel> {
    return this._request
      .getLocked(PasswordEndPoints.Settings)
      .pipe(
        map(
          (response) =>
            new ChangePasswordSettingsModel({ passwordHashAlg: HashAlgTypes.sha256 }, readAnswer<ChangePasswordSettingsDto>(response)),
        ),
      );
  }
}

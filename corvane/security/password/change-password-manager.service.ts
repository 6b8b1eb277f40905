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

/** Prepares the form for a new password and sends it. */
@Injectable({ providedIn: 'root' })
export class ChangePasswordManagerService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _userService: UserBaseService,
  ) {}

  initilaize(): Observable<ChangePasswordFormViewModel> {
    return this._getSettings().pipe(map((settings) => new ChangePasswordFormViewModel(settings)));
  }

  /**
   * Yields when the password has been changed. After a lost answer it finds out whether that has happened: a repeated request with
   * the old password would be refused.
   */
  changePasswordWithoutConfirm(model: ChangePasswordFormViewModel): Observable<OperationActionResultModel> {
    const passwords = model.toModel();
    return this._getSettings().pipe(
      switchMap((settings) => {
        // Updates the salt, for a form that stays open after an earlier change.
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

  /** Another salt means that the password was changed. The same one means that it wasn't, unless the bank has one salt for all, or none. */
  private _findOut(
    { OldSaltPassword, NewSaltPassword }: ChangePasswordSettingsModel,
    failure: unknown,
  ): Observable<OperationActionResultModel> {
    const unknown = () => ErrorModel.create('Банк не ответил, и пароль мог измениться. Если прежний не подойдёт, войдите с новым');
    return untilAnswered(() => this._getSettings()).pipe(
      catchError(() => throwError(unknown)),
      map((now) => {
        if (now.OldSaltPassword !== OldSaltPassword) return new OperationActionResultModel().success();
        throw OldSaltPassword && OldSaltPassword !== NewSaltPassword ? failure : unknown();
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

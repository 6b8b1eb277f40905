import { Injectable } from '@angular/core';
import { map, Observable, switchMap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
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

  /** Yields once the server has taken the new password. */
  changePasswordWithoutConfirm(model: ChangePasswordFormViewModel): Observable<OperationActionResultModel> {
    const passwords = model.toModel();
    return this._getSettings().pipe(
      switchMap((settings) => {
        // A form that stays open after a change must not go on with the salt of the former password.
        model.Settings = settings;
        return SecurityModuleOptions.Instance.UseChangePasswordV2
          ? this._userService.changePasswordV2(passwords, settings)
          : this._userService.changePasswordWithoutConfirm(passwords, settings);
      }),
      map((result) => {
        if (!result.IsSuccess) throw result.ErrorModel ?? new ErrorModel();
        return result;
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

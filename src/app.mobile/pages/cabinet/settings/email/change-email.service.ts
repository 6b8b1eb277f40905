import { Injectable } from '@angular/core';
import { map, Observable, shareReplay } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { ChangeEmailFormViewModel } from './change-email-form.view-model';
import { ConfirmEmailFormViewModel } from './confirm-email-form.view-model';

/** A change of the e-mail address that must be confirmed by a code. */
export interface EmailChangeRequestDto {
  id: string;
  /** How long the code is valid, in seconds. */
  timeout: number;
  attemptCount: number;
}

interface DeclineDto {
  declineInfo?: string;
  attemptCount?: number;
  errorCode?: number;
}

/** The user's own e-mail address at the bank. */
@Injectable()
export class ChangeEmailService {
  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _userService: UserCorporateService,
  ) {}

  getEmail(): Observable<string> {
    return this._request.getLocked(UserModuleOptions.Instance.EndPoints.ChangeEmailInput).pipe(
      map((response) => readAnswer<{ email: string }>(response).email),
      shareReplay(1),
    );
  }

  /** Has the bank send a code to the new address. */
  requestChange(form: ChangeEmailFormViewModel): Observable<EmailChangeRequestDto> {
    return this._userService.changeEmail(form).pipe(map((response) => read<EmailChangeRequestDto>(response)));
  }

  /** With the right code the bank creates a claim, which the user signs. */
  confirmChange(id: string, form: ConfirmEmailFormViewModel): Observable<DocumentIdentity> {
    const params = { id, authCode: form.toModel().Code };
    const { ChangeEmailConfirm } = UserModuleOptions.Instance.EndPoints;
    return this._writes
      .run(params, (headers) => this._request.putLocked(ChangeEmailConfirm, undefined, { params, headers }))
      .pipe(map((response) => DocumentIdentity.fromDto(read(response))));
  }
}

function read<T>({ Data }: ResponseModel): T {
  const { declineInfo, attemptCount, errorCode } = (Data ?? {}) as DeclineDto;
  if (errorCode) throw new ErrorModel(Data);
  if (declineInfo) throw Object.assign(ErrorModel.create(declineInfo), { LeftAttempts: attemptCount });
  return Data as T;
}

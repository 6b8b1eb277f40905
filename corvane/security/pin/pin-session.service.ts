import { Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, defer, EMPTY, map, Observable, of, switchMap, take, tap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DataService } from 'corvane/core/storage/data.service';
import { runNow } from 'corvane/core/utils/run-now';
import { AdditionalAuthFormManagerService } from 'corvane/security/second-factor/additional-auth-form-manager.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** The session of a user whom the phone has recognised by PIN or biometrics. */
@Injectable({ providedIn: 'root' })
export class PinSessionService {
  constructor(
    private readonly _user: UserCorporateService,
    private readonly _additionalAuth: AdditionalAuthFormManagerService,
    private readonly _modalService: IModalService,
    private readonly _dataService: DataService,
  ) {}

  /**
   * Begins at the call, whether or not anybody listens. Yields once the bank answers this user, and fails when the bank can't be
   * reached. A user whom the bank refuses, or who gives up at the second factor, is logged out: then it ends without a value.
   */
  open(): Observable<void> {
    return runNow(
      this._user.getPinAuth().pipe(
        take(1),
        catchError((error: ErrorModel) => (error.StatusCode === 461 ? this._passSecondFactor() : throwError(() => error))),
        switchMap(() => this._chooseCompany()),
        map(() => undefined),
        catchError((error: ErrorModel) => (isRefusal(error) ? this._leave(error) : throwError(() => error))),
      ),
    );
  }

  private _passSecondFactor(): Observable<unknown> {
    return this._additionalAuth.startAdditionalAuth().pipe(
      take(1),
      tap(() => this._user.initSessionController()),
      map(() => true),
      defaultIfEmpty(false),
      switchMap((isPassed) => (isPassed ? of(true) : this._leave())),
    );
  }

  /** After a cold start nobody has told yet for which company the app acts. */
  private _chooseCompany(): Observable<unknown> {
    return this._dataService.getPersonalKey() ? of(undefined) : this._user.getAllCompanies(true).pipe(take(1));
  }

  private _leave(error?: ErrorModel): Observable<never> {
    return defer(() => {
      if (error) this._modalService.showError(error);
      this._user.logout();
      return EMPTY;
    });
  }
}

function isRefusal({ StatusCode = 0 }: ErrorModel): boolean {
  return StatusCode >= 400 && StatusCode < 500;
}

import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AsyncSubject, catchError, concat, defer, finalize, ignoreElements, map, Observable, of, Subject, switchMap, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { tellFactsChange } from 'corvane/core/storage/changes';
import { isSet } from 'corvane/core/utils/flag.utils';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { showPasswordExpired } from './show-password-expired';

/** In milliseconds. */
const pause = 10_000;

/**
 * A password may expire while the user is working, and then the bank refuses all requests. They wait until the user has set a new
 * password, and are then repeated.
 */
@Injectable({ providedIn: 'root' })
export class PasswordRenewalService {
  private _renewal?: Observable<boolean>;
  /** The page and the time at which the user refused to set a new password, so that requests in the background don't ask again at once. */
  private _refusal?: { address: string; time: number };

  constructor(
    private readonly _user: UserBaseService,
    private readonly _modals: IModalService,
    private readonly _router: Router,
  ) {}

  /**
   * Call this after a refusal: it asks the bank whether the password has expired, and the user for a new one. Yields whether the user
   * has set it. Calls at the same time share one question. Outside the cabinet the log-in asks by a page of its own.
   */
  renewExpired(): Observable<boolean> {
    if (this._renewal) return this._renewal;
    if (!this._router.url.startsWith('/cabinet/')) return of(false);
    const { address, time = 0 } = this._refusal ?? {};
    if (address === this._router.url && Date.now() - time < pause) return of(false);
    const renewal = (this._renewal = new AsyncSubject<boolean>());
    this._user
      .checkAuth()
      .pipe(
        switchMap(({ passwordExpired }) => (isSet(passwordExpired) ? this._askUser() : of(false))),
        catchError(() => of(false)),
        finalize(() => (this._renewal = undefined)),
      )
      .subscribe(renewal);
    return renewal;
  }

  private _askUser(): Observable<boolean> {
    let isChanged = false;
    const form = defer(() => {
      const completion = new Subject<void>();
      // The form opens above other modals, as a signature there may be waiting for it.
      void showPasswordExpired(this._modals, completion, { opensSession: true, changed: () => (isChanged = true) });
      return completion;
    });
    return concat(
      this._modals.afterPin().pipe(
        switchMap(() => form),
        ignoreElements(),
      ),
      defer(() => this._end(isChanged)),
    );
  }

  private _end(isChanged: boolean): Observable<boolean> {
    if (!isChanged) {
      this._refusal = { address: this._router.url, time: Date.now() };
      return of(false);
    }
    return this._user.forgetPassword().pipe(
      tap(() => {
        this._modals.showSuccess('Пароль изменен');
        tellFactsChange();
      }),
      map(() => true),
    );
  }
}

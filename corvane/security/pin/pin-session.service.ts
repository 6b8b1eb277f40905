import { Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import {
  AsyncSubject,
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  from,
  map,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { RunningTaskContainer } from 'corvane/core/http-requests/running-task-container';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { DataService } from 'corvane/core/storage/data.service';
import { isSet } from 'corvane/core/utils/flag.utils';
import { PasswordRenewalService } from 'corvane/security/password/password-renewal.service';
import { AdditionalAuthFormManagerService } from 'corvane/security/second-factor/additional-auth-form-manager.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** Opens the session of a user who has entered the PIN or used biometrics, or who has reloaded the page in a browser. */
@Injectable({ providedIn: 'root' })
export class PinSessionService {
  /** `opening`: the bank hasn't accepted the user yet. `settling`: it has, and further data is being read before the user can work. */
  stage?: 'opening' | 'settling';

  private _opening?: Observable<void>;
  private readonly _interrupted = new Subject<void>();

  constructor(
    private readonly _user: UserCorporateService,
    private readonly _additionalAuth: AdditionalAuthFormManagerService,
    private readonly _modalService: IModalService,
    private readonly _dataService: DataService,
    private readonly _platform: IPlatformMobileService,
    private readonly _credentials: UserCredentialsService,
    private readonly _injector: Injector,
  ) {}

  /**
   * Starts at the call, also without a subscriber; calls at the same time share one opening. Yields when the session is open, and
   * fails when the bank can't be reached. If the bank refuses the user, or they cancel the second factor, they are logged out, and
   * the stream completes without a value.
   */
  open(): Observable<void> {
    return this._once(() =>
      this._user.getPinAuth().pipe(
        take(1),
        catchError((error: ErrorModel) => (error.StatusCode === 461 ? this._passSecondFactor() : throwError(() => error))),
        tap(() => (this.stage = 'settling')),
        switchMap((holdsPassword) =>
          holdsPassword ? this._checkPhone().pipe(switchMap(() => this._chooseCompany())) : this._askForNewPassword(),
        ),
        map(() => undefined),
        catchError((error: ErrorModel) => (isRefusal(error) ? this.leave(error) : throwError(() => error))),
      ),
    );
  }

  /** Yields if the bank's session is still open, and fails otherwise, as a browser can't open a new one without the password. */
  resume(): Observable<void> {
    return this._once(() => {
      if (!this._dataService.getPersonalKey()) this._user.askForCompanies();
      return this._user.checkAuth().pipe(
        take(1),
        tap(() => (this.stage = 'settling')),
        switchMap(({ passwordExpired }) => (isSet(passwordExpired) ? this._askForNewPassword() : this._chooseCompany())),
        map(() => this._user.initSessionController()),
      );
    });
  }

  /**
   * Called after the bank has refused a request because of the session. Yields when the user can go on; if the session is over, they are
   * logged out.
   */
  restore(): Observable<void> {
    if (this._platform.isMobile()) return this.open();
    return this.resume().pipe(
      catchError((error: ErrorModel) => (error.StatusCode === 401 ? this.leave(new NotAuthorizedErrorModel()) : throwError(() => error))),
    );
  }

  /** Called when the user was away for long during the second factor: the opening fails, and they must enter the PIN again. */
  interrupt(): void {
    this._interrupted.next();
  }

  /** Logs the user out and shows the reason. */
  leave(error?: ErrorModel): Observable<never> {
    return defer(() => {
      this._user.logout();
      if (error) this._modalService.showError(error);
      return EMPTY;
    });
  }

  private _once(work: () => Observable<void>): Observable<void> {
    if (this._opening) return this._opening;
    this.stage = 'opening';
    // Reset before the subscribers get the result, as they may open a session again at once.
    const end = () => {
      this._opening = undefined;
      this.stage = undefined;
    };
    const opening = new AsyncSubject<void>();
    this._opening = opening;
    defer(work)
      .pipe(tap({ error: end, complete: end }))
      .subscribe(opening);
    return opening;
  }

  private _passSecondFactor(): Observable<boolean> {
    const interruption = this._interrupted.pipe(
      map(() => {
        throw ErrorModel.create('Вас долго не было. Введите код доступа ещё раз');
      }),
    );
    return this._additionalAuth.startAdditionalAuth().pipe(
      takeUntil(interruption),
      take(1),
      tap(() => {
        // Requests that the bank has refused since the password was checked may now be repeated.
        this._injector.get(RunningTaskContainer).startSession();
        this._user.initSessionController();
      }),
      map(() => true),
      defaultIfEmpty(false),
      switchMap((isPassed) => (isPassed ? this._user.getPinAuth() : this.leave())),
    );
  }

  /** The bank refuses all other requests until the user has a new password. Users in the cabinet keep what they have entered there. */
  private _askForNewPassword(): Observable<unknown> {
    const router = this._injector.get(Router);
    if (!router.url.startsWith('/cabinet/')) return from(router.navigateByUrl('/account/password-expired', { replaceUrl: true }));
    // The form opens when the PIN has left the screen, which waits for this session.
    this._injector.get(PasswordRenewalService).renewExpired().subscribe();
    return of(undefined);
  }

  /** Logs out if the user has removed this phone from their list. If the list can't be read, they can go on. */
  private _checkPhone(): Observable<unknown> {
    return this._credentials.get().pipe(
      take(1),
      switchMap((user) => {
        if (!user?.isPhoneRegistered) return of(true);
        // Loaded separately, as only phones need it.
        return from(loadPart(() => import('./phone-registration.service'))).pipe(
          switchMap(({ PhoneRegistrationService }) => this._injector.get(PhoneRegistrationService).isRegistered()),
          catchError(() => of(true)),
        );
      }),
      switchMap((isRegistered) =>
        isRegistered
          ? of(true)
          : this.leave(ErrorModel.create('Этого телефона больше нет среди ваших устройств. Войдите с логином и паролем')),
      ),
    );
  }

  /** After a start of the app the active company isn't known yet. */
  private _chooseCompany(): Observable<unknown> {
    if (this._dataService.getPersonalKey()) return of(undefined);
    return this._user.getAllCompanies(true).pipe(
      take(1),
      switchMap((companies) => this._user.enterOwnCompany(companies)),
    );
  }
}

/** True if the bank refuses this user for good. Errors of a firewall or a rate limit don't count, as the next attempt may succeed. */
export function isRefusal(error: ErrorModel): boolean {
  const { ErrorCode, StatusCode = 0 } = error;
  if (error instanceof NotAuthorizedErrorModel) return true;
  return StatusCode === 401 || (StatusCode >= 400 && StatusCode < 500 && StatusCode !== 429 && ErrorCode !== undefined);
}

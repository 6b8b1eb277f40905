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
import { AdditionalAuthFormManagerService } from 'corvane/security/second-factor/additional-auth-form-manager.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** The session of a user whom the phone has recognised by PIN or biometrics, or whose browser has loaded the page anew. */
@Injectable({ providedIn: 'root' })
export class PinSessionService {
  /** Opening: the bank doesn't know the user yet. Settling: it does, and the opening asks for the rest that it has to know. */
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
   * Begins at the call, whether or not anybody listens; who calls meanwhile joins. Yields once the bank answers this user, and
   * fails when the bank can't be reached. A user whom the bank refuses, or who gives up at the second factor, is logged out: then
   * it ends without a value.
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

  /** Yields when the bank's session still lives, and fails otherwise: a browser never opens one without the password. */
  resume(): Observable<void> {
    return this._once(() => {
      if (!this._dataService.getPersonalKey()) this._user.askForCompanies();
      return this._user.checkAuth().pipe(
        take(1),
        tap(() => (this.stage = 'settling')),
        switchMap(({ passwordExpired }) => (String(passwordExpired) === 'true' ? this._askForNewPassword() : this._chooseCompany())),
        map(() => this._user.initSessionController()),
      );
    });
  }

  /** The bank has refused a request as a stranger's. Yields when the user may go on; one whose session is over has left by then. */
  restore(): Observable<void> {
    if (this._platform.isMobile()) return this.open();
    return this.resume().pipe(
      catchError((error: ErrorModel) => (error.StatusCode === 401 ? this.leave(new NotAuthorizedErrorModel()) : throwError(() => error))),
    );
  }

  /** The user was away while the second factor waited for them: the opening fails, and the PIN comes first again. */
  interrupt(): void {
    this._interrupted.next();
  }

  /** Logs the user out, and says why. */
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
    // Before anybody hears of it: they may begin anew.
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
        // What the bank has refused since the password may be asked for again.
        this._injector.get(RunningTaskContainer).startSession();
        this._user.initSessionController();
      }),
      map(() => true),
      defaultIfEmpty(false),
      switchMap((isPassed) => (isPassed ? this._user.getPinAuth() : this.leave())),
    );
  }

  /** The bank answers nothing else until the user has one. */
  private _askForNewPassword(): Observable<unknown> {
    return from(this._injector.get(Router).navigateByUrl('/account/password-expired', { replaceUrl: true }));
  }

  /** Whoever has taken this phone off their list has locked it out. A list that can't be read locks nobody out. */
  private _checkPhone(): Observable<unknown> {
    return this._credentials.get().pipe(
      take(1),
      switchMap((user) => {
        if (!user?.isPhoneRegistered) return of(true);
        // Loaded on phones only.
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

  /** After a cold start nobody has told yet for which company the app acts. */
  private _chooseCompany(): Observable<unknown> {
    return this._dataService.getPersonalKey() ? of(undefined) : this._user.getAllCompanies(true).pipe(take(1));
  }
}

/** The bank wants this user no more. A firewall or a limit on the way there may let the next try through. */
export function isRefusal(error: ErrorModel): boolean {
  const { ErrorCode, StatusCode = 0 } = error;
  if (error instanceof NotAuthorizedErrorModel) return true;
  return StatusCode === 401 || (StatusCode >= 400 && StatusCode < 500 && StatusCode !== 429 && ErrorCode !== undefined);
}

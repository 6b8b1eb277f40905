import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  AsyncSubject,
  catchError,
  defer,
  firstValueFrom,
  from,
  map,
  merge,
  Observable,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';

import { NotAuthorizedErrorModel } from 'corvane/core/http-requests/models/not-authorized-error.model';
import { AlertTypes } from 'corvane/core/modals/alert-types';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DeviceNotSecureError } from 'corvane/core/platform/device-not-secure-error';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { WorkQueue } from 'corvane/core/platform/work-queue';
import { MobileSecurityModuleOptions } from 'corvane/security/options/mobile-security-module.options';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { BiometricKind, BiometricService } from './biometric.service';
import { CheckPinResult } from './check-pin-result';

/** Checks whether the phone stores secrets safely, and whether its present holder is the user: by PIN or biometrics. */
@Injectable({ providedIn: 'root' })
export class SecurityService {
  /** Emits when the phone turns out to have no screen lock. It emits again only after the phone was secure. */
  readonly SecureErrorSubject = new Subject<void>();

  private _deviceSecureError = false;
  /** The biometric question that is still open. */
  private _confirmation?: AsyncSubject<boolean>;
  private readonly _pinChecks = new WorkQueue();

  constructor(
    private readonly _credentials: UserCredentialsService,
    private readonly _modalService: IModalService,
    private readonly _platform: IPlatformMobileService,
    private readonly _user: UserBaseService,
    private readonly _biometric: BiometricService,
    private readonly _translate: TranslateService,
  ) {}

  get SecureError(): boolean {
    return this._deviceSecureError;
  }

  /** Whether the stored user may continue without a password. */
  checkAuthorized(): Observable<boolean> {
    return defer(() => {
      this.fingerPrintSubjectComplete(false);
      return this._credentials.get();
    }).pipe(
      catchError((error) => {
        if (error instanceof DeviceNotSecureError) this._noticeInsecurity();
        return throwError(() => error);
      }),
      switchMap((user) =>
        this._credentials.isSecurityStorage().pipe(
          tap({ error: () => this._noticeInsecurity() }),
          map((isSecure) => {
            if (!isSecure) {
              this._noticeInsecurity();
              return false;
            }
            this._deviceSecureError = false;
            return !!user && (!this._platform.isMobile() || !!user.pin || this._user.IsDemoMode);
          }),
        ),
      ),
      take(1),
    );
  }

  /** Checks run one after another, so that each one reads the remaining attempts that the last one has stored. */
  checkPinCode(pin: string): Observable<CheckPinResult> {
    return this._pinChecks.run(() => this._checkPin(pin));
  }

  notSecureDialog(): void {
    this._deviceSecureError = true;
    void this._modalService.closeAll();
    this.SecureErrorSubject.next();
  }

  checkFingerPrintAvailable(): Observable<BiometricKind> {
    return defer(() => from(this._biometric.getKind()));
  }

  /** Emits true when the phone has recognised its user, and false when the question was cancelled by the app. */
  loadBiometric(): Observable<boolean> {
    return this._confirm('Войдите в приложение');
  }

  registerBiometric(): Observable<boolean> {
    return this._confirm('Подтвердите вход по биометрии');
  }

  fingerPrintSubjectComplete(isConfirmed: boolean): void {
    const confirmation = this._confirmation;
    this._confirmation = undefined;
    confirmation?.next(isConfirmed);
    confirmation?.complete();
  }

  private _confirm(title: string): Observable<boolean> {
    return defer(() => {
      this.fingerPrintSubjectComplete(false);
      const confirmation = (this._confirmation = new AsyncSubject<boolean>());
      const texts = [title, 'Отмена'].map((text): string => this._translate.instant(text));
      const prompt = from(this._biometric.confirm(texts[0], texts[1])).pipe(map(() => true));
      return merge(confirmation, prompt.pipe(takeUntil(confirmation))).pipe(take(1));
    });
  }

  private async _checkPin(pin: string): Promise<CheckPinResult> {
    const user = await firstValueFrom(this._credentials.get());
    if (!user) throw new NotAuthorizedErrorModel();
    const all = MobileSecurityModuleOptions.Instance.Mobile.PinCodeAttempsRemaining;
    const left = user.pinCodeAttempsRemaining ?? all;
    if (left <= 0) return CheckPinResult.fail(0);

    const isRight = isPinOf(user, pin);
    const remaining = isRight ? all : left - 1;
    // Stores the remaining attempts before the result is shown, so that closing the app in between gives no additional attempt.
    await firstValueFrom(this._credentials.set({ pinCodeAttempsRemaining: remaining }), { defaultValue: undefined });
    if (isRight) return CheckPinResult.success();
    if (remaining === 1) this._warnOfLastAttempt();
    return CheckPinResult.fail(remaining);
  }

  private _warnOfLastAttempt(): void {
    const text = 'Осталась последняя попытка. При неверном вводе вы попадёте на экран авторизации';
    this._modalService.abovePin.ask({ title: 'Внимание', text, yes: 'Ок', no: null, look: AlertTypes.Warning }).subscribe();
  }

  private _noticeInsecurity(): void {
    if (!this._deviceSecureError) this.notSecureDialog();
  }
}

function isPinOf(user: UserCredentials, pin: string): boolean {
  return !!user.pin && user.pin === pin;
}

/*
 * Signs a stored user in by PIN or biometrics. It first reads the stored credentials; without a
 * PIN or remaining attempts the user is removed and logged out, otherwise the PIN form is created.
 * Except with OAuth, the number of sessions is checked before biometrics are offered, and a timer
 * holds back a repeat if the limit is exceeded. Both ways of signing in end in `onSuccess`, which
 * emits `login`. `isBusy` keeps a second PIN check from starting, and `_destroyed` ends the
 * subscriptions that are bound to the component.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, filter, finalize, map, Observable, of, Subject, takeUntil } from 'rxjs';

import { AppSettings, AuthTypes } from 'corvane/app/app.settings';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DeviceNotSecureError } from 'corvane/core/platform/device-not-secure-error';
import { UserCredentials, UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { AppContainerService } from 'corvane/mobile/app-container.service';
import { CheckPinResult } from 'corvane/mobile-native/services/check-pin-result';
import { FingerprintError } from 'corvane/mobile-native/services/fingerprint-error';
import { SecurityService } from 'corvane/mobile-native/services/security.service';
import { MobileSecurityModuleOptions } from 'corvane/security/options/mobile-security-module.options';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { PinCodeKeyboardPersonalMobileComponent } from 'corvane/shared/components/pin-keypad/pin-code-keyboard-personal-mobile.component';
import { TimerMobileComponent } from 'corvane/shared/components/timer/timer-mobile.component';
import { TimerViewModel } from 'corvane/shared/components/timer/timer.view-model';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { PinCodeValueContainer } from 'corvane/shared/view-models/pin-code-value-container';
import { pinLength } from './pin-length';
import { PinMarksComponent } from './pin-marks.component';

const retryTime = 120;

/** Lets the stored user in by PIN or biometrics, if the bank allows another session. */
@Component({
  selector: 'kw-available-pin-code',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    KwUiButtonComponent,
    PinCodeKeyboardPersonalMobileComponent,
    PinMarksComponent,
    ReactiveFormsModule,
    TimerMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './available-pin-code.component.html',
  styleUrl: './available-pin-code.component.scss',
})
export class AvailablePinCodeComponent implements OnInit, OnDestroy {
  /** The user can sign in by fingerprint or face. */
  @Input() touchIdEnabled = false;
  /** The biometric prompt opens without a tap. */
  @Input() isFirstTouch = false;
  @Output() readonly login = new EventEmitter<void>();
  /**
   * Emitted after the attempt to delete the stored user, whether or not it succeeded.
   */
  @Output() readonly logout = new EventEmitter<void>();

  Credentials?: UserCredentials;
  readonly PinCodeAttempsRemainingDefault = MobileSecurityModuleOptions.Instance.Mobile.PinCodeAttempsRemaining;
  /**
   * Differs from the default after a wrong PIN, and this difference is what makes the warning
   * appear.
   */
  PinCodeAttempsRemainingCurrent = this.PinCodeAttempsRemainingDefault;
  isError = false;
  touchButtonVisible = false;
  TypeSecure = '';
  /** The bank allows another session. */
  loginAvailable = true;
  isRepeatButtonDisable = false;
  readonly timer = new TimerViewModel();
  /**
   * Undefined until the stored user has been read and found usable.
   */
  form?: FormGroup<{ pin: FormControl<string | null> }>;
  pinCodeValue = new PinCodeValueContainer(pinLength);
  /** The PIN is being checked, or was right. */
  isBusy = false;

  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _credentials: UserCredentialsService,
    private readonly _security: SecurityService,
    private readonly _appContainer: AppContainerService,
    private readonly _user: UserBaseService,
    private readonly _goBack: GoBackService,
    private readonly _globalEvents: GlobalEventService,
  ) {
    this.timer.OnEnd.pipe(takeUntil(this._destroyed)).subscribe(() => (this.isRepeatButtonDisable = false));
  }

  get ShowAlertAttempsRemaining(): boolean {
    return this.PinCodeAttempsRemainingCurrent !== this.PinCodeAttempsRemainingDefault;
  }

  ngOnInit(): void {
    // Going back leaves the app from here.
    this._goBack.goBackEvent.pipe(takeUntil(this._destroyed)).subscribe(() => void this._goBack.exitApp());
    this._credentials
      .get()
      .pipe(takeUntil(this._destroyed))
      .subscribe({ next: (user) => this._start(user), error: (error) => this._onUnreadable(error) });
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
    this.timer.dropTimer();
  }

  /** False if the numbers are missing or invalid. */
  checkLoginAvailability(): Observable<boolean> {
    // Both values are parsed, since as text '10' would sort before '9'. An equal size still
    // passes: 3 sessions with a limit of 3 give true, 4 give false.
    return this._user.getSessionsSize().pipe(map(({ maxLimit, size }) => parseInt(String(maxLimit), 10) >= parseInt(String(size), 10)));
  }

  checkSessionSize(): void {
    this.checkLoginAvailability()
      .pipe(
        // After a failure the user can still try to sign in.
        catchError(() => of(true)),
        takeUntil(this._destroyed),
      )
      .subscribe((available) => {
        this.loginAvailable = available;
        if (available) this.initBiometric();
        else this.setTimer();
      });
  }

  setTimer(): void {
    // The button stays disabled until the timer's `OnEnd`, handled in the constructor, enables it
    // again.
    this.isRepeatButtonDisable = true;
    this.timer.setTimeOut(retryTime);
  }

  initBiometric(): void {
    this._security
      .checkFingerPrintAvailable()
      .pipe(takeUntil(this._destroyed))
      .subscribe({
        next: (kind) => {
          // Available hardware isn't enough: the button also needs the `touchIdEnabled` input, and
          // the prompt opens by itself just when `isFirstTouch` is set too.
          this.touchButtonVisible = this.touchIdEnabled;
          this.TypeSecure = kind;
          if (this.touchButtonVisible && this.isFirstTouch) this.onTouchClick();
        },
        // Without biometrics the button stays hidden and the PIN still works, so the user needs no
        // message.
        error: () => undefined,
      });
  }

  onTouchClick(): void {
    this._security
      .loadBiometric()
      .pipe(filter(Boolean), takeUntil(this._destroyed))
      .subscribe({
        next: () => this.onSuccess(),
        error: ({ code }: { code?: string }) => {
          // Closing the prompt is the user's choice, so the button stays for another try. Any
          // other error hides it and turns biometrics off in the app container.
          if (code === FingerprintError.BIOMETRIC_DISMISSED) return;
          this.touchButtonVisible = false;
          this._appContainer.TouchIdEnabled = false;
        },
      });
  }

  onSuccess(): void {
    // Stays true after a success, so further input starts no check until `restart` is called.
    this.isBusy = true;
    this._globalEvents.pinAuthorized(true);
    this.login.emit();
  }

  reset(): void {
    // Without `emitEvent: false` the reset would run `_onInput`, which clears `isError`, and the
    // error of a wrong PIN would vanish at once. As that handler is skipped, the entered value has
    // to be reset separately below.
    this.form?.reset(undefined, { emitEvent: false });
    this.pinCodeValue.reset();
  }

  /** Lets the user enter the PIN again after a later step has failed. */
  restart(): void {
    this.isBusy = false;
    this.reset();
  }

  private _start(user?: UserCredentials): void {
    this.Credentials = user;
    this.PinCodeAttempsRemainingCurrent = user?.pinCodeAttempsRemaining ?? this.PinCodeAttempsRemainingDefault;
    // Either the app was closed right after the last wrong PIN, or a new password has made the PIN invalid.
    if (this.PinCodeAttempsRemainingCurrent <= 0 || !user?.pin) {
      // Used-up attempts give no reason; the message is for a missing PIN.
      this._forgetUser(user?.pin ? undefined : 'Пароль изменён. Войдите с новым паролем');
      return;
    }
    const pin = new FormControl('');
    this.form = new FormGroup({ pin });
    pin.valueChanges.pipe(takeUntil(this._destroyed)).subscribe((value) => this._onInput(value));
    if (AppSettings.Instance.AuthType === AuthTypes.OAuth) this.initBiometric();
    else this.checkSessionSize();
  }

  private _onInput(value: string | null): void {
    this.isError = false;
    this.pinCodeValue.update(value);
    // The check starts by itself with the last digit.
    if (this.pinCodeValue.Complete && !this.isBusy) this._check(this.pinCodeValue.getValue());
  }

  private _check(pin: string): void {
    this.isBusy = true;
    this._security
      .checkPinCode(pin)
      .pipe(
        finalize(() => this.reset()),
        takeUntil(this._destroyed),
      )
      .subscribe({ next: (result) => this._onChecked(result), error: (error) => this._onUnreadable(error) });
  }

  private _onChecked({ Success, AttemptsLeft = 0 }: CheckPinResult): void {
    // Released first, because `onSuccess` and `_forgetUser` set it again; after a wrong PIN with
    // attempts left it must stay false for the next try.
    this.isBusy = false;
    this.isError = !Success;
    // A failure without a count is taken as 0 attempts left, and the stored user is then deleted.
    this.PinCodeAttempsRemainingCurrent = Success ? this.PinCodeAttempsRemainingDefault : AttemptsLeft;
    if (Success) this.onSuccess();
    else if (!AttemptsLeft) this._forgetUser();
  }

  /** Deletes the stored user before the log-out, so that the PIN can't be guessed even if the log-out fails. */
  private _forgetUser(reason?: string): void {
    this.isBusy = true;
    const leave = () => {
      this.logout.emit();
      // After the log-out, which removes all notices.
      if (reason) NotificationsService.showMessage(reason);
    };
    // `leave` handles failure as well as completion, so a failed deletion doesn't keep the user
    // from being logged out.
    this._credentials.clear().subscribe({ error: leave, complete: leave });
  }

  private _onUnreadable(error: unknown): void {
    this.isBusy = false;
    // An insecure device gets a dialog and keeps the stored user. After other errors, from reading
    // the credentials or checking the PIN, the user is deleted and has to log in anew.
    if (error instanceof DeviceNotSecureError) this._security.notSecureDialog();
    else this._forgetUser();
  }
}

/*
 * Adds the phone's sources of a code to the shared code form. Pushes are listened to on every
 * platform, and SMS messages once the device has turned out to run Android. Both sources end in
 * `_fill`, which writes into the same field the user types in. The SMS watch has a subscription of
 * its own, as it has to stop on sending, cancelling or destruction and start again with a new
 * code.
 */
import { ChangeDetectionStrategy, Component, Input, isDevMode, OnInit } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable, Subscription, takeUntil } from 'rxjs';

import { toMarkup } from 'corvane/core/modals/alert-markup';
import { IPlatformMobileService } from 'corvane/core/platform/platform-mobile.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { PushService } from 'corvane/user/push/push.service';
import { SmsCodeReaderService } from 'corvane/mobile-native/sms/sms-code-reader.service';
import { TimerMobileComponent } from 'corvane/shared/components/timer/timer-mobile.component';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';
import { RefocusDirective } from './refocus.directive';
import { SmsFormComponent } from './sms-form.component';

/** The form for a code on the phone. The code is also filled in from a push or, on Android, from the SMS. */
@Component({
  selector: 'sms-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AlertComponent,
    CustomButtonComponent,
    ReactiveFormsModule,
    RefocusDirective,
    TextFormMobileControlComponent,
    TimerMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './sms-form-mobile.component.html',
  styleUrl: './security-form.scss',
})
export class SmsFormMobileComponent extends SmsFormComponent implements OnInit {
  /** Emits when the surrounding modal closes. */
  @Input() cancelModal?: Observable<unknown> | null;

  protected readonly toMarkup = toMarkup;
  /**
   * Stays false until the device information arrives, so a new code requested before that starts
   * no SMS watch.
   */
  private _isAndroid = false;
  private _smsWatch?: Subscription;

  constructor(
    private readonly _platform: IPlatformMobileService,
    private readonly _push: PushService,
    private readonly _smsReader: SmsCodeReaderService,
  ) {
    super();
  }

  ngOnInit(): void {
    this.listenPushCode();
    this._platform
      .getDeviceInfo()
      .pipe(
        map(({ platform }) => platform === 'android'),
        takeUntil(this._destroyed),
      )
      .subscribe((isAndroid) => {
        this._isAndroid = isAndroid;
        if (!isAndroid) return;
        this.retrieveSmsCode();
        // The input is read once, at this moment, so it has to be set before the device
        // information arrives.
        this.cancelModal?.pipe(takeUntil(this._destroyed)).subscribe(() => this.stopSmsWatch());
      });
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    // The watch isn't tied to `_destroyed`, so the base class doesn't end it.
    this._smsWatch?.unsubscribe();
  }

  override submitForm(): void {
    // The base class makes the same check, but without it here a rejected attempt would still end
    // the SMS watch, and a code arriving later would be missed.
    if (!this.canSubmit) return;
    super.submitForm();
    this._smsWatch?.unsubscribe();
  }

  stopSmsWatch(): void {
    // Closing the modal leads here too, so the parent hears `cancel` in that case as well.
    this.cancel.emit();
    this._smsWatch?.unsubscribe();
  }

  /** Waits for the next SMS. Android asks the user whether the app may read it. */
  retrieveSmsCode(): void {
    // Ends an earlier watch, so that one message isn't filled in twice.
    this._smsWatch?.unsubscribe();
    this._smsWatch = this._smsReader.watch().subscribe({
      next: (code) => this._fill(code),
      // An error ends the watch but not the form: the user can still type the code.
      error: (failure) => isDevMode() && console.warn('No code from the SMS:', failure),
    });
  }

  listenPushCode(): void {
    this._push
      .catchCode()
      .pipe(takeUntil(this._destroyed))
      .subscribe((code) => this._fill(code));
  }

  protected override refreshCode(): void {
    super.refreshCode();
    // Sending the previous code has ended its watch, so a new code needs a new one.
    if (this._isAndroid) this.retrieveSmsCode();
  }

  /** A push without a code doesn't change the field. */
  private _fill(code: string): void {
    // While an answer is being checked, a late message must not replace it. Setting the value can
    // also send it: with automatic submission and a `CodeLength` of 4, the code "0417" makes
    // `OnValid` emit, which calls `submitForm`.
    if (code && !this.model()?.Loading) this.model()?.setFormValue('Code', code);
  }
}

import { Injectable } from '@angular/core';
import { Observable, switchMap } from 'rxjs';

import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { MobileSecurityModuleOptions } from 'corvane/security/options/mobile-security-module.options';
import { PhoneRegistrationService } from './phone-registration.service';

/** Stores a new PIN on the phone. Until then the old one is valid. */
@Injectable({ providedIn: 'root' })
export class CreatePinManagerService {
  /** The user has just entered the current PIN, so they may change it. */
  isCurrentPinConfirmed = false;

  constructor(
    private readonly _credentials: UserCredentialsService,
    private readonly _registration: PhoneRegistrationService,
  ) {}

  /** Completes without a value when the user doesn't confirm the phone. */
  savePin(pin: string): Observable<void> {
    const { PinCodeAttempsRemaining: pinCodeAttempsRemaining } = MobileSecurityModuleOptions.Instance.Mobile;
    return this._registration
      .register(pin)
      .pipe(switchMap((isPhoneRegistered) => this._credentials.set({ pin, pinCodeAttempsRemaining, isPhoneRegistered })));
  }
}

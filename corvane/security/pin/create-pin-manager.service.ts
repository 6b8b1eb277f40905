import { Injectable } from '@angular/core';
import { Observable, switchMap } from 'rxjs';

import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { MobileSecurityModuleOptions } from 'corvane/security/options/mobile-security-module.options';
import { PhoneRegistrationService } from './phone-registration.service';

/** Writes a new PIN into the stored user's record; until then the old one holds. */
@Injectable({ providedIn: 'root' })
export class CreatePinManagerService {
  /** The user has just entered the current PIN and may replace it. */
  isCurrentPinConfirmed = false;

  constructor(
    private readonly _credentials: UserCredentialsService,
    private readonly _registration: PhoneRegistrationService,
  ) {}

  /** Ends without a value when the user doesn't confirm the phone. */
  savePin(pin: string): Observable<void> {
    const { PinCodeAttempsRemaining: pinCodeAttempsRemaining } = MobileSecurityModuleOptions.Instance.Mobile;
    return this._registration
      .register(pin)
      .pipe(switchMap((isPhoneRegistered) => this._credentials.set({ pin, pinCodeAttempsRemaining, isPhoneRegistered })));
  }
}

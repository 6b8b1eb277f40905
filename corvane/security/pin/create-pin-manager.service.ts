import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { MobileSecurityModuleOptions } from 'corvane/security/options/mobile-security-module.options';

/** Writes a new PIN into the stored user's record; until then the old one holds. */
@Injectable({ providedIn: 'root' })
export class CreatePinManagerService {
  /** The user has just entered the current PIN and may replace it. */
  isCurrentPinConfirmed = false;

  constructor(private readonly _credentials: UserCredentialsService) {}

  savePin(pin: string): Observable<void> {
    return this._credentials.set({ pin, pinCodeAttempsRemaining: MobileSecurityModuleOptions.Instance.Mobile.PinCodeAttempsRemaining });
  }
}

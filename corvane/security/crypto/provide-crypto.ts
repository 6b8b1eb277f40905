/*
 * Lists the providers that the crypto forms and services need, with the login form's component and
 * its session flag as one options value.
 */
import { Provider } from '@angular/core';

import { CryptoLoginMobileComponent } from './forms/crypto-login-mobile.component';
import { CryptoBaseService } from './request/crypto-base.service';
import { CRYPTO_FORM_OPTIONS } from './request/crypto-form.options';
import { CryptoService } from './request/crypto.service';
import { TokenPinService } from './request/token-pin.service';

/** Services for crypto tokens, for the components below the injector that provides them. */
export function provideCrypto(opensSession = false): Provider[] {
  // useExisting makes both tokens give the same CryptoService; useClass would create a second
  // instance with its own state.
  return [
    CryptoService,
    { provide: CryptoBaseService, useExisting: CryptoService },
    { provide: CRYPTO_FORM_OPTIONS, useValue: { component: CryptoLoginMobileComponent, opensSession } },
    TokenPinService,
  ];
}

import { Provider } from '@angular/core';

import { CryptoLoginMobileComponent } from './forms/crypto-login-mobile.component';
import { CryptoBaseService } from './request/crypto-base.service';
import { CryptoFormManagerBaseService } from './request/crypto-form-manager-base.service';
import { CryptoFormManagerService } from './request/crypto-form-manager.service';
import { CRYPTO_FORM_OPTIONS } from './request/crypto-form.options';
import { CryptoService } from './request/crypto.service';

/** Crypto tokens for the screens below the injector that it is provided in. */
export function provideCrypto(): Provider[] {
  return [
    CryptoService,
    { provide: CryptoBaseService, useExisting: CryptoService },
    { provide: CRYPTO_FORM_OPTIONS, useValue: { component: CryptoLoginMobileComponent } },
    { provide: CryptoFormManagerBaseService, useClass: CryptoFormManagerService },
  ];
}

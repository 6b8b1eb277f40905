/*
 * Binds CryptoFormManagerBaseService to the implementation that requests certificates, together
 * with the general crypto services.
 */
import { Provider } from '@angular/core';

import { provideCrypto } from 'corvane/security/crypto/provide-crypto';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { CryptoFormManagerService } from './crypto-form-manager.service';

/** Services for crypto tokens and for requesting certificates. */
export function provideCertificates(): Provider[] {
  // The binding stands last, as Angular takes the last provider of a token.
  return [provideCrypto(), { provide: CryptoFormManagerBaseService, useClass: CryptoFormManagerService }];
}

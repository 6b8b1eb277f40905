import { Provider } from '@angular/core';

import { provideCrypto } from 'corvane/security/crypto/provide-crypto';
import { CryptoFormManagerBaseService } from 'corvane/security/crypto/request/crypto-form-manager-base.service';
import { CryptoFormManagerService } from './crypto-form-manager.service';

/** Crypto tokens, and the road to a certificate on one. */
export function provideCertificates(): Provider[] {
  return [provideCrypto(), { provide: CryptoFormManagerBaseService, useClass: CryptoFormManagerService }];
}

import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { catchError, defer, EMPTY, finalize, Observable, switchMap, throwError } from 'rxjs';

import type { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { provideCrypto } from 'corvane/security/crypto/provide-crypto';
import { CryptoBaseService } from 'corvane/security/crypto/request/crypto-base.service';
import { TokenPinService } from 'corvane/security/crypto/request/token-pin.service';

/**
 * Signs Base64 data with the user's token on pages outside the cabinet, which don't have these services. Asks for the token's PIN, and
 * completes without a value when the user doesn't enter it.
 */
export function signWithToken(security: CryptoSecurityModel, data: string, parent: EnvironmentInjector): Observable<string> {
  return defer(() => {
    const services = createEnvironmentInjector(provideCrypto(true), parent);
    const sign = () => services.get(CryptoBaseService).signData(security, data);
    const openToken = (failure: unknown) => services.get(TokenPinService).catchTokenPinError(failure);
    return sign().pipe(
      catchError((failure: unknown) => openToken(failure).pipe(switchMap(sign))),
      // A plain text means that the user has cancelled the question for the PIN.
      catchError((failure: unknown) => (typeof failure === 'string' ? EMPTY : throwError(() => failure))),
      finalize(() => services.destroy()),
    );
  });
}

import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { catchError, defer, EMPTY, finalize, Observable, switchMap, throwError } from 'rxjs';

import type { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { provideCrypto } from 'corvane/security/crypto/provide-crypto';
import { CryptoBaseService } from 'corvane/security/crypto/request/crypto-base.service';
import { TokenPinService } from 'corvane/security/crypto/request/token-pin.service';

/**
 * The signature of the user's token over Base64 data, for pages outside the cabinet, which has these services. Asks for the
 * token's PIN, and ends without a value when the user gives none.
 */
export function signWithToken(security: CryptoSecurityModel, data: string, parent: EnvironmentInjector): Observable<string> {
  return defer(() => {
    const services = createEnvironmentInjector(provideCrypto(true), parent);
    const sign = () => services.get(CryptoBaseService).signData(security, data);
    const openToken = (failure: unknown) => services.get(TokenPinService).catchTokenPinError(failure);
    return sign().pipe(
      catchError((failure: unknown) => openToken(failure).pipe(switchMap(sign))),
      // A plain text only says that the user has left the question for the PIN.
      catchError((failure: unknown) => (typeof failure === 'string' ? EMPTY : throwError(() => failure))),
      finalize(() => services.destroy()),
    );
  });
}

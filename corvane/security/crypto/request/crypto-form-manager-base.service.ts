import { Observable } from 'rxjs';

import type { ChangePinViewModel } from 'corvane/security/crypto/forms/change-pin.view-model';
import type { CryptoProviderCreateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-create-csr.view-model';
import type { CryptoProviderRegenerateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-regenerate-csr.view-model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';

/** Requests certificates for crypto tokens, and asks for a token's PIN when it is needed. */
export abstract class CryptoFormManagerBaseService {
  abstract checkCreateEnabled(): Observable<boolean>;
  abstract checkRegenerateEnabled(): Observable<boolean>;
  abstract setupCreateCSRModel(model: CryptoProviderCreateCSRViewModel): Observable<CryptoProviderCreateCSRViewModel>;
  abstract setupRegenerateCSRModel(model: CryptoProviderRegenerateCSRViewModel): Observable<CryptoProviderRegenerateCSRViewModel>;
  /** Finds the token for the new certificate: exactly one must be connected. */
  abstract setupCSRForm(
    model: CryptoProviderCreateCSRViewModel,
    type: SecurityTypes,
    libId?: string,
  ): Observable<CryptoProviderCreateCSRViewModel>;
  /** Sends the request of either form; yields the request's id in the bank. */
  abstract createCSR(viewModel: CryptoProviderCreateCSRViewModel | CryptoProviderRegenerateCSRViewModel): Observable<string>;
  abstract changePin(viewModel: ChangePinViewModel): Observable<unknown>;
  /**
   * If the error asks for the token's PIN, yields once the token has been unlocked, so that the caller can repeat the operation. Fails
   * for any other error.
   */
  abstract catchTokenPinError(error: unknown): Observable<void>;
}

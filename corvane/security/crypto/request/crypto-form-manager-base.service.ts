import { Observable } from 'rxjs';

import type { ChangePinViewModel } from 'corvane/security/crypto/forms/change-pin.view-model';
import type { CryptoProviderCreateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-create-csr.view-model';
import type { CryptoProviderRegenerateCSRViewModel } from 'corvane/security/crypto/forms/crypto-provider-regenerate-csr.view-model';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';

/** The road to a certificate on a crypto token, and the PIN that the token wants on the way. */
export abstract class CryptoFormManagerBaseService {
  abstract checkCreateEnabled(): Observable<boolean>;
  abstract checkRegenerateEnabled(): Observable<boolean>;
  abstract setupCreateCSRModel(model: CryptoProviderCreateCSRViewModel): Observable<CryptoProviderCreateCSRViewModel>;
  abstract setupRegenerateCSRModel(model: CryptoProviderRegenerateCSRViewModel): Observable<CryptoProviderRegenerateCSRViewModel>;
  /** Finds the one token on which the certificate is to be. */
  abstract setupCSRForm(
    model: CryptoProviderCreateCSRViewModel,
    type: SecurityTypes,
    libId?: string,
  ): Observable<CryptoProviderCreateCSRViewModel>;
  /** Sends the request of either form; yields the id that the bank gives it. */
  abstract createCSR(viewModel: CryptoProviderCreateCSRViewModel | CryptoProviderRegenerateCSRViewModel): Observable<string>;
  abstract changePin(viewModel: ChangePinViewModel): Observable<unknown>;
  /** Yields once when the token of a log-in error has been opened, so that the caller can repeat its operation; any other error fails. */
  abstract catchTokenPinError(error: unknown): Observable<void>;
}

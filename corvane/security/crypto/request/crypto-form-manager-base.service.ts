import { Observable } from 'rxjs';

/** Asks for the PIN of a crypto token when an operation wants it. */
export abstract class CryptoFormManagerBaseService {
  /** Yields once when the token of a log-in error has been opened, so that the caller can repeat its operation; any other error fails. */
  abstract catchTokenPinError(error: unknown): Observable<void>;
}

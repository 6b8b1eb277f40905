import { Observable } from 'rxjs';

/** Asks the user for the additional factors that the server requires after the password. */
export abstract class AdditionalAuthFormManagerBaseService {
  /** Yields once when the last factor has been accepted; completes without a value when the user cancels. */
  abstract startAdditionalAuth(): Observable<unknown>;
}

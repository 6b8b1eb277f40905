import { Observable } from 'rxjs';

/** Leads the user through the factors that the server wants after the password. */
export abstract class AdditionalAuthFormManagerBaseService {
  /** Yields once when the last factor is passed; completes without a value when the user gives up. */
  abstract startAdditionalAuth(): Observable<unknown>;
}

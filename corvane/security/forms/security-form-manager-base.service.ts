import { Observable } from 'rxjs';

import type { SecurityModel } from 'corvane/security/core/security.model';
import type { SecurityViewModel } from './security.view-model';

/** Builds the form in which the user answers a challenge. */
export abstract class SecurityFormManagerBaseService {
  abstract createSecurityViewModel(securityModel: SecurityModel): Observable<SecurityViewModel>;
}

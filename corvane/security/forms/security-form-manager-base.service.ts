import { Observable } from 'rxjs';

import type { SecurityModel } from 'corvane/security/core/security.model';
import type { SecurityViewModel } from './security.view-model';

/** Creates the form for a kind of confirmation. */
export abstract class SecurityFormManagerBaseService {
  abstract createSecurityViewModel(securityModel: SecurityModel): Observable<SecurityViewModel>;
}

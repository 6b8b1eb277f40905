import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';

import { HttpErrorHandlerService } from 'corvane/core/http-requests/http-error-handler.service';
import { EndedSessionService } from 'corvane/security/session/ended-session.service';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { UserCorporateBaseService } from './user-corporate-base.service';
import { UserCorporateService } from './user-corporate.service';

/** One instance under three names: the session, the companies, and the token of features that know no concrete class. */
export function provideUser(): EnvironmentProviders {
  return makeEnvironmentProviders([
    UserCorporateService,
    { provide: UserCorporateBaseService, useExisting: UserCorporateService },
    { provide: UserBaseService, useExisting: UserCorporateService },
    { provide: HttpErrorHandlerService, useExisting: EndedSessionService },
  ]);
}

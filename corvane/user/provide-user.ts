import { EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';

import { HttpErrorHandlerService } from 'corvane/core/http-requests/http-error-handler.service';
import { EndedSessionService } from 'corvane/security/session/ended-session.service';
import { UserBaseService } from 'corvane/security/session/user-base.service';
import { UserCorporateBaseService } from './user-corporate-base.service';
import { UserCorporateService } from './user-corporate.service';

/** One instance under three tokens: the class itself, the user's session, and the base class for features that don't know this one. */
export function provideUser(): EnvironmentProviders {
  return makeEnvironmentProviders([
    UserCorporateService,
    { provide: UserCorporateBaseService, useExisting: UserCorporateService },
    { provide: UserBaseService, useExisting: UserCorporateService },
    { provide: HttpErrorHandlerService, useExisting: EndedSessionService },
  ]);
}

/*
 * Passes the dependencies of a corporate log-in to the general log-in component and adds no
 * behaviour of its own. UserCorporateService is injected twice under one token, so both parameters
 * receive the same instance.
 */
import { Directive } from '@angular/core';
import { Router } from '@angular/router';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { AdditionalAuthFormManagerBaseService } from 'corvane/security/second-factor/additional-auth-form-manager-base.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { AbTestingService } from './ab-testing.service';
import { AccountLoginBaseComponent } from './account-login-base.component';

/** The log-in of companies. */
@Directive()
export class AccountLoginCorporateBaseComponent extends AccountLoginBaseComponent {
  constructor(
    userService: UserCorporateService,
    modalService: IModalService,
    additionalAuth: AdditionalAuthFormManagerBaseService | null,
    userCorporateService: UserCorporateService,
    router: Router,
    abTesting: AbTestingService,
  ) {
    // The base class takes a user service first and the corporate one fourth; here one object
    // fills both places.
    super(userService, modalService, additionalAuth, userCorporateService, router, abTesting);
  }
}

/*
 * Gathers the providers that confirmations need on mobile front ends: the views, the manager, the
 * requests, PayControl and the security forms. The views are passed as a value under a token, and
 * the form manager is bound to its base class, so consumers can inject either without naming the
 * mobile classes.
 */
import { Provider } from '@angular/core';

import { PayControlWrapperService } from 'corvane/pay-control/pay-control-wrapper.service';
import { SecurityFormManagerBaseService } from 'corvane/security/forms/security-form-manager-base.service';
import { SecurityFormManagerService } from 'corvane/security/forms/security-form-manager.service';
import { ConfirmationManagerMobileService } from './confirmation-manager-mobile.service';
import { ConfirmationMobileComponent } from './confirmation-mobile.component';
import { CONFIRMATION_OPTIONS, IConfirmationOptions } from './confirmation.options';
import { ConfirmationService } from './confirmation.service';
import { WarningConfirmationComponent } from './warning-confirmation.component';

/**
 * One object is shared by all injectors that use these providers. The optional view without SMS is
 * left unset.
 */
const options: IConfirmationOptions = { component: ConfirmationMobileComponent, confirmationComponent: WarningConfirmationComponent };

/** Services for confirmations, for the components below the injector that provides them. */
export function provideConfirmation(): Provider[] {
  // ConfirmationService is also provided in root; listing it here gives this injector an instance
  // of its own.
  return [
    { provide: CONFIRMATION_OPTIONS, useValue: options },
    ConfirmationManagerMobileService.getProvider(),
    ConfirmationService,
    PayControlWrapperService,
    { provide: SecurityFormManagerBaseService, useClass: SecurityFormManagerService },
  ];
}

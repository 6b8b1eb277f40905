/*
 * Provides a confirmation manager under the abstract base class, so code that asks for the base
 * class doesn't name an implementation.
 */
import { Provider } from '@angular/core';

import { ConfirmationManagerBaseService } from './confirmation-manager-base.service';
import { ConfirmationManagerService } from './confirmation-manager.service';

/** The confirmation manager of the phone app. */
export class ConfirmationManagerMobileService extends ConfirmationManagerService {
  static getProvider(): Provider {
    return { provide: ConfirmationManagerBaseService, useClass: ConfirmationManagerService };
  }
}

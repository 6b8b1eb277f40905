import { Provider } from '@angular/core';

import { CreditCorporateService } from './credit-corporate.service';
import { CreditFormManagerService } from './credit-form-manager.service';
import { CreditService } from './credit.service';

/** The credits of companies and the claims about them, for the screens below the injector that signs. */
export function provideCredits(): Provider[] {
  return [{ provide: CreditService, useExisting: CreditCorporateService }, CreditFormManagerService];
}

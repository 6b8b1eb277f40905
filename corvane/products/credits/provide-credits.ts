import { Provider } from '@angular/core';

import { CreditCorporateService } from './credit-corporate.service';
import { CreditFormManagerService } from './credit-form-manager.service';
import { CreditService } from './credit.service';

/** The services for credits and claims about them. Provide them where documents can be signed. */
export function provideCredits(): Provider[] {
  return [{ provide: CreditService, useExisting: CreditCorporateService }, CreditFormManagerService];
}

import { Provider } from '@angular/core';

import { CorporateCardChangeFormManagerService } from './claims/corporate-card-change-form-manager.service';

/** The services for claims about cards. Provide them where documents can be signed. */
export function provideCards(): Provider[] {
  return [CorporateCardChangeFormManagerService];
}

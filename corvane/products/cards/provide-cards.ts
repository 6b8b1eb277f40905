import { Provider } from '@angular/core';

import { CorporateCardChangeFormManagerService } from './claims/corporate-card-change-form-manager.service';

/** The claims about cards, also from the menus of products: below the injector that signs. */
export function provideCards(): Provider[] {
  return [CorporateCardChangeFormManagerService];
}

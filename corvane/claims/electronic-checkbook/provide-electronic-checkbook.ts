import { Provider } from '@angular/core';

import { AppProductActionService } from 'corvane/products/actions/app-product-action.service';
import { ElectronicCheckbookCreateFormManagerService } from './electronic-checkbook-create-form-manager.service';

/**
 * Services to connect and disconnect the electronic checkbook, also from the menus of products. Needs an injector that
 * provides the signing.
 */
export function provideElectronicCheckbook(): Provider[] {
  return [ElectronicCheckbookCreateFormManagerService, AppProductActionService];
}

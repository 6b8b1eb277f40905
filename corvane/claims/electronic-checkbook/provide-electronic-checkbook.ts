import { Provider } from '@angular/core';

import { AppProductActionService } from 'corvane/products/actions/app-product-action.service';
import { ElectronicCheckbookCreateFormManagerService } from './electronic-checkbook-create-form-manager.service';

/** Connects the electronic checkbook and disconnects it, also from the menus of products: below the injector that signs. */
export function provideElectronicCheckbook(): Provider[] {
  return [ElectronicCheckbookCreateFormManagerService, AppProductActionService];
}

/*
 * Lets a module use both credit widgets through a single import; a component added to the list is
 * imported and exported together.
 */
import { NgModule } from '@angular/core';

import { CreditPlatesItemMobileComponent } from 'corvane/products/credits/components/credit-plates-item-mobile.component';
import { CreditTableItemMobileComponent } from 'corvane/products/credits/components/credit-table-item-mobile.component';

const widgets = [CreditPlatesItemMobileComponent, CreditTableItemMobileComponent];

/** The components that show a credit on other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class CreditsMobileModule {}

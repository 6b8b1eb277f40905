/*
 * Lets a template use both the plate and the table row of a credit by importing this one module.
 */
import { NgModule } from '@angular/core';

import { CreditPlatesItemMobileComponent } from './components/credit-plates-item-mobile.component';
import { CreditTableItemMobileComponent } from './components/credit-table-item-mobile.component';

const widgets = [CreditPlatesItemMobileComponent, CreditTableItemMobileComponent];

/** What shows a credit inside other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class CreditsMobileModule {}

import { NgModule } from '@angular/core';

import { DepositPlatesItemMobileComponent } from './components/deposit-plates-item-mobile.component';
import { DepositTableItemMobileComponent } from './components/deposit-table-item-mobile.component';

const widgets = [DepositPlatesItemMobileComponent, DepositTableItemMobileComponent];

/** What shows a deposit inside other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class DepositsMobileModule {}

/*
 * Bundles the deposit widgets so that a module importing this one can use them in its templates.
 * One list serves as both imports and exports, as Angular lets a module export only what it
 * imports or declares.
 */
import { NgModule } from '@angular/core';

import { DepositInfoBadgeComponent } from './components/deposit-info-badge.component';
import { DepositInfoComponent } from './components/deposit-info.component';
import { DepositPlatesItemMobileComponent } from './components/deposit-plates-item-mobile.component';
import { DepositPlatesSmallItemComponent } from './components/deposit-plates-small-item.component';
import { DepositProgressBarMobileComponent } from './components/deposit-progress-bar-mobile.component';
import { DepositRequisitesComponent } from './components/deposit-requisites.component';
import { DepositTableItemMobileComponent } from './components/deposit-table-item-mobile.component';

/**
 * A component added here must be standalone, as Angular accepts no other component in `imports`.
 */
const widgets = [
  DepositInfoBadgeComponent,
  DepositInfoComponent,
  DepositPlatesItemMobileComponent,
  DepositPlatesSmallItemComponent,
  DepositProgressBarMobileComponent,
  DepositRequisitesComponent,
  DepositTableItemMobileComponent,
];

/** The components that show a deposit on other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class DepositsMobileModule {}

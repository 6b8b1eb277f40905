/*
 * Gathers the deposit widgets, from badges and plates to the progress bar and requisites, so that
 * other modules get them through a single import. The module adds no providers or logic of its
 * own.
 */
import { NgModule } from '@angular/core';

import { DepositInfoBadgeComponent } from 'corvane/products/deposits/components/deposit-info-badge.component';
import { DepositInfoComponent } from 'corvane/products/deposits/components/deposit-info.component';
import { DepositPlatesItemMobileComponent } from 'corvane/products/deposits/components/deposit-plates-item-mobile.component';
import { DepositPlatesSmallItemComponent } from 'corvane/products/deposits/components/deposit-plates-small-item.component';
import { DepositProgressBarMobileComponent } from 'corvane/products/deposits/components/deposit-progress-bar-mobile.component';
import { DepositRequisitesComponent } from 'corvane/products/deposits/components/deposit-requisites.component';
import { DepositTableItemMobileComponent } from 'corvane/products/deposits/components/deposit-table-item-mobile.component';

/**
 * Serves as both imports and exports, since Angular lets a module export only what it declares or
 * imports. Nothing is declared here, so each entry has to be standalone.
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

/*
 * Imports and exports the same `widgets` array, so a component added there becomes available to
 * importing modules without a second entry.
 */
import { NgModule } from '@angular/core';

import { AccountInfoBadgeComponent } from './components/account-info-badge.component';
import { AccountPlatesItemMobileComponent } from './components/account-plates-item-mobile.component';

const widgets = [AccountInfoBadgeComponent, AccountPlatesItemMobileComponent];

/** What shows an account inside other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class AccountsMobileModule {}

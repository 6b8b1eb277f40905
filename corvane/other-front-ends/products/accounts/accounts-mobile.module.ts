/*
 * Lets a module use both account widgets through a single import; the one list keeps what is
 * imported and what is exported the same.
 */
import { NgModule } from '@angular/core';

import { AccountInfoBadgeComponent } from 'corvane/products/accounts/components/account-info-badge.component';
import { AccountPlatesItemMobileComponent } from 'corvane/products/accounts/components/account-plates-item-mobile.component';

const widgets = [AccountInfoBadgeComponent, AccountPlatesItemMobileComponent];

/** The components that show an account on other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class AccountsMobileModule {}

import { NgModule } from '@angular/core';

import { AccountPlatesItemMobileComponent } from './components/account-plates-item-mobile.component';

const widgets = [AccountPlatesItemMobileComponent];

/** What shows an account inside other screens. */
@NgModule({ imports: widgets, exports: widgets })
export class AccountsMobileModule {}

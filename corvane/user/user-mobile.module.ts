import { NgModule } from '@angular/core';

import { UserInfoCompanyListComponent } from './components/companies/user-info-company-list.component';
import { UserInfoComponent } from './components/companies/user-info.component';

const pieces = [UserInfoCompanyListComponent, UserInfoComponent];

/** The user's companies on a screen. */
@NgModule({ imports: pieces, exports: pieces })
export class UserMobileModule {}

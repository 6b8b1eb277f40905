/*
 * Passes three components on to the templates of a module that imports this one.
 */
import { NgModule } from '@angular/core';

import { UserInfoCompanyListComponent } from './components/companies/user-info-company-list.component';
import { UserInfoComponent } from './components/companies/user-info.component';
import { SelectCertificateComponent } from './components/select-certificate/select-certificate.component';

/**
 * Serves as both lists, so nothing is imported here without being exported too.
 */
const pieces = [SelectCertificateComponent, UserInfoCompanyListComponent, UserInfoComponent];

/** The user's companies and certificates on a screen. */
@NgModule({ imports: pieces, exports: pieces })
export class UserMobileModule {}

import { Routes } from '@angular/router';

import { CertificateRenewalPage } from './certificate-renewal.page';
import { CertificateRequestPage } from './certificate-request.page';
import { CertificatesHistoryComponent } from './certificates-history.component';
import { SettingsCertificatesComponent } from './settings-certificates.component';
import { TokenPinPage } from './token-pin.page';

/** Routes below "/cabinet/settings/certificates". */
export const certificatesRoutes: Routes = [
  { path: '', pathMatch: 'full', component: SettingsCertificatesComponent },
  { path: 'request', component: CertificateRequestPage },
  { path: 'renewal', component: CertificateRenewalPage },
  { path: 'pin', component: TokenPinPage },
  { path: 'history', component: CertificatesHistoryComponent },
];

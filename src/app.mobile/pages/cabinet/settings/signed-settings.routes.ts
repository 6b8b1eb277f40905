import { Routes } from '@angular/router';

import { ChangeEmailService } from './email/change-email.service';
import { EmailPage } from './email/email.page';
import { SecretWordComponent } from './email/secret-word.component';
import { PaycontrolAboutComponent } from './pay-control/paycontrol-about.component';
import { PaycontrolHelpComponent } from './pay-control/paycontrol-help.component';
import { PaycontrolHistoryComponent } from './pay-control/paycontrol-history.component';
import { PaycontrolLayoutLayoutComponent } from './pay-control/paycontrol-layout-layout.component';
import { SettingsPaycontrolComponent } from './pay-control/settings-paycontrol.component';
import { PhoneNumberPage } from './phone/phone-number.page';

/** Settings whose change needs a signed claim. */
export const signedSettingsRoutes: Routes = [
  {
    path: '',
    providers: [ChangeEmailService],
    children: [
      { path: 'phone', component: PhoneNumberPage },
      { path: 'email', component: EmailPage },
      { path: 'secret', component: SecretWordComponent },
      {
        path: 'pay-control',
        component: PaycontrolLayoutLayoutComponent,
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'info' },
          { path: 'info', component: SettingsPaycontrolComponent },
          { path: 'help', component: PaycontrolHelpComponent },
          { path: 'history', component: PaycontrolHistoryComponent },
          { path: 'about/:id', component: PaycontrolAboutComponent },
        ],
      },
    ],
  },
];

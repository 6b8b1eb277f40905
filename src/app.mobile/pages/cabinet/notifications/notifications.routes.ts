import { Routes } from '@angular/router';

import { SmsInformCreateCorporateFormManagerService } from 'corvane/claims/informing/sms-inform-create-corporate-form-manager.service';
import { NotificationDetailsComponent } from './notification-details.component';
import { NotificationsListComponent } from './notifications-list.component';
import { NotificationsComponent } from './notifications.component';
import { SmsNotificationDetailsComponent } from './sms-notification-details.component';
import { SmsNotificationsComponent } from './sms-notifications.component';

/** Routes below "/cabinet/notifications". A contact may get notices about several accounts, so the address names both. */
export const notificationsRoutes: Routes = [
  {
    path: '',
    providers: [SmsInformCreateCorporateFormManagerService],
    children: [
      { path: '', pathMatch: 'full', component: NotificationsListComponent },
      { path: 'informing', component: NotificationsComponent },
      { path: 'informing/create', component: SmsNotificationsComponent },
      // An address that ended with an e-mail would name a file of the server.
      { path: 'informing/:accId/:id/about', component: SmsNotificationDetailsComponent },
      { path: 'informing/:accId/:id/:mode', component: SmsNotificationsComponent },
      { path: ':id', component: NotificationDetailsComponent },
    ],
  },
];

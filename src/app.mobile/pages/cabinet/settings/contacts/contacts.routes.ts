import { Routes } from '@angular/router';

import { EmailChangeComponent } from './email-change.component';
import { PhoneChangeComponent } from './phone-change.component';

/** Routes of the organisation's contacts, below "/cabinet/user". */
export const contactsRoutes: Routes = [
  { path: 'phone', component: PhoneChangeComponent },
  { path: 'email', component: EmailChangeComponent },
];

import { Routes } from '@angular/router';

import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { EmailChangeComponent } from './email-change.component';
import { PhoneChangeComponent } from './phone-change.component';

/** The organisation's contacts, below "/cabinet/user". */
export const contactsRoutes: Routes = [
  {
    path: '',
    providers: [TemplateRouteResolver],
    children: [
      { path: 'phone', component: PhoneChangeComponent },
      { path: 'email', component: EmailChangeComponent },
    ],
  },
];

import { importProvidersFrom } from '@angular/core';
import { Routes } from '@angular/router';

import { SigningModule } from 'corvane/signing/form-manager/signing.module';
import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { EmailChangeComponent } from './email-change.component';
import { PhoneChangeComponent } from './phone-change.component';

/** The organisation's contacts, below "/cabinet/user". */
export const contactsRoutes: Routes = [
  {
    path: '',
    providers: [importProvidersFrom(SigningModule.forRoot()), TemplateRouteResolver],
    children: [
      { path: 'phone', component: PhoneChangeComponent },
      { path: 'email', component: EmailChangeComponent },
    ],
  },
];

import { Routes } from '@angular/router';

import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';

/** Below "/cabinet/user". */
export const userRoutes: Routes = [
  { path: '', loadComponent: () => import('./account-select.page').then(({ AccountSelectPage }) => AccountSelectPage) },
  {
    path: 'devices',
    loadComponent: () => import('./profile/user-devices.component').then(({ UserDevicesComponent }) => UserDevicesComponent),
  },
  {
    path: '',
    providers: [TemplateRouteResolver],
    children: [
      {
        path: 'phone',
        loadComponent: () => import('../settings/contacts/phone-change.component').then(({ PhoneChangeComponent }) => PhoneChangeComponent),
      },
      {
        path: 'email',
        loadComponent: () => import('../settings/contacts/email-change.component').then(({ EmailChangeComponent }) => EmailChangeComponent),
      },
    ],
  },
];

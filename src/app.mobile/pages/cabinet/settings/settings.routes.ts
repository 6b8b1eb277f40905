import { Routes } from '@angular/router';

import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { ChangeEmailService } from './email/change-email.service';
import { personsListRoutes } from './entitled-persons/persons-list.routes';

const payControlRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'info' },
  {
    path: 'info',
    loadComponent: () => import('./pay-control/settings-paycontrol.component').then(({ SettingsPaycontrolComponent }) => SettingsPaycontrolComponent),
  },
  {
    path: 'help',
    loadComponent: () => import('./pay-control/paycontrol-help.component').then(({ PaycontrolHelpComponent }) => PaycontrolHelpComponent),
  },
  {
    path: 'history',
    loadComponent: () => import('./pay-control/paycontrol-history.component').then(({ PaycontrolHistoryComponent }) => PaycontrolHistoryComponent),
  },
  {
    path: 'about/:id',
    loadComponent: () => import('./pay-control/paycontrol-about.component').then(({ PaycontrolAboutComponent }) => PaycontrolAboutComponent),
  },
];

/** Below "/cabinet/settings". Its pages share a router of documents of their own. */
export const settingsRoutes: Routes = [
  {
    path: '',
    providers: [ChangeEmailService, TemplateRouteResolver],
    children: [
      { path: '', pathMatch: 'full', loadComponent: () => import('./settings-root.page').then(({ SettingsRootPage }) => SettingsRootPage) },
      { path: 'profile', loadComponent: () => import('./user-profile.page').then(({ UserProfilePage }) => UserProfilePage) },
      { path: 'login-password', loadComponent: () => import('./login-and-password.page').then(({ LoginAndPasswordPage }) => LoginAndPasswordPage) },
      { path: 'phone', loadComponent: () => import('./phone/phone-number.page').then(({ PhoneNumberPage }) => PhoneNumberPage) },
      { path: 'email', loadComponent: () => import('./email/email.page').then(({ EmailPage }) => EmailPage) },
      { path: 'secret', loadComponent: () => import('./email/secret-word.component').then(({ SecretWordComponent }) => SecretWordComponent) },
      {
        path: 'pay-control',
        loadComponent: () =>
          import('./pay-control/paycontrol-layout-layout.component').then(({ PaycontrolLayoutLayoutComponent }) => PaycontrolLayoutLayoutComponent),
        children: payControlRoutes,
      },
      ...personsListRoutes,
    ],
  },
];

import { inject } from '@angular/core';
import { Routes } from '@angular/router';

import { AuthenticatorGuardService } from 'corvane/security/session/authenticator-guard.service';
import { devRoutes } from 'src/dev/dev.routes';
import { accountRoutes } from './pages/account/account.routes';

export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: () => inject(AuthenticatorGuardService).getStartPage() },
  { path: 'account', children: accountRoutes },
  { path: 'pincode', loadChildren: () => import('./pages/pincode/pincode.routes').then(({ pincodeRoutes }) => pincodeRoutes) },
  {
    path: 'cabinet',
    loadChildren: async () => {
      await (await import('./options/initialize-cabinet-options')).initializeCabinetOptions();
      return (await import('./pages/cabinet/cabinet.routes')).cabinetRoutes;
    },
  },
  {
    path: 'unavailable',
    loadComponent: () => import('./pages/unavailable/unavailable.page').then(({ UnavailablePage }) => UnavailablePage),
  },
  {
    path: 'secure-error',
    loadComponent: () => import('./pages/secure-error/secure-error.page').then(({ SecureErrorPage }) => SecureErrorPage),
  },
  { path: 'demo', loadChildren: () => import('./pages/demo/demo.routes').then(({ demoRoutes }) => demoRoutes) },
  { path: 'offline', loadChildren: () => import('./pages/offline/offline.routes').then(({ offlineRoutes }) => offlineRoutes) },
  ...devRoutes,
  { path: '**', redirectTo: '' },
];

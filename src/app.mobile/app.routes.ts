/*
 * Maps the addresses of the app to its pages and loads the code of most areas only when they are
 * first opened. The router takes the first entry that fits, so the order matters: an unknown
 * address falls through to the last entry, which leads to the empty path, and there the guard
 * picks the start page.
 */
import { inject } from '@angular/core';
import { Routes, UrlMatcher } from '@angular/router';

import { OAuthModuleOptions } from 'corvane/security/oauth/oauth-module.options';
import { AuthenticatorGuardService } from 'corvane/security/session/authenticator-guard.service';
import { devRoutes } from 'src/dev/dev.routes';
import { accountRoutes } from './pages/account/account.routes';

/** The address to which the identity service returns the user, as the bank has registered it there. */
const wayBack: UrlMatcher = (segments) =>
  `/${segments.join('/')}` === OAuthModuleOptions.Instance.RedirectUri.replace(/\/$/, '') ? { consumed: segments } : null;

/**
 * A registered address of '/done/' loses its last slash and so fits the segments ['done'], which
 * are joined to '/done'.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: () => inject(AuthenticatorGuardService).getStartPage() },
  {
    matcher: wayBack,
    loadComponent: () =>
      import('corvane/security/oauth/auth-callback.component').then(({ AuthCallbackComponent }) => AuthCallbackComponent),
  },
  { path: 'account', children: accountRoutes },
  { path: 'pincode', loadChildren: () => import('./pages/pincode/pincode.routes').then(({ pincodeRoutes }) => pincodeRoutes) },
  {
    path: 'cabinet',
    // Runs when the cabinet is first entered; a failure in either step fails that navigation.
    loadChildren: async () => {
      // Awaited before the routes are imported, so that the cabinet's code finds its options
      // already set.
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

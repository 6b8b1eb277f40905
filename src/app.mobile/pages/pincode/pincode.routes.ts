/*
 * Declares two separate route lists, one for entering by PIN and one for creating it. Both pages
 * are checked by the same guard service, each through its own method.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';

import { AuthenticatorGuardService } from 'corvane/security/session/authenticator-guard.service';

/** Routes below "/pincode". */
export const pincodeRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'login' },
  {
    path: 'login',
    canActivate: [() => inject(AuthenticatorGuardService).enterByPin()],
    // The router fetches the page's code only after the guard above has let the navigation
    // through.
    loadComponent: () => import('./pin-code-login.page').then(({ PinCodeLoginPage }) => PinCodeLoginPage),
  },
];

/** Routes below "/account/pincode", between the log-in and the cabinet. */
export const createPinRoutes: Routes = [
  {
    path: '',
    canActivate: [() => inject(AuthenticatorGuardService).createPin()],
    loadComponent: () => import('./create-pin-code.page').then(({ CreatePinCodePage }) => CreatePinCodePage),
  },
];

/*
 * Maps the paths of the account pages to components. The login component is imported directly,
 * while the other pages are fetched when their path is first opened. The empty path redirects to
 * `login` and needs `pathMatch: 'full'`, as an empty path is otherwise a prefix of every address.
 */
import { Routes } from '@angular/router';

import { AccountLoginComponent } from './login/account-login.component';

/** The login page is part of the first file: every further file would delay it by about a tenth. */
export const accountRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'login' },
  { path: 'login', component: AccountLoginComponent },
  {
    path: 'password-expired',
    // The module has a named export, so `then` picks the component out of it for the router.
    loadComponent: () => import('./password-expired/password-expired.page').then(({ PasswordExpiredPage }) => PasswordExpiredPage),
  },
  { path: 'login-setup', loadComponent: () => import('./login-setup/login-setup.page').then(({ LoginSetupPage }) => LoginSetupPage) },
  {
    path: 'restore',
    loadComponent: () => import('./restore/restore-employee.component').then(({ RestoreEmployeeComponent }) => RestoreEmployeeComponent),
  },
  { path: 'pincode', loadChildren: () => import('../pincode/pincode.routes').then(({ createPinRoutes }) => createPinRoutes) },
  {
    path: 'outdated',
    loadComponent: () =>
      import('../update/update-app-warning.component').then(({ UpdateAppWarningComponent }) => UpdateAppWarningComponent),
  },
];

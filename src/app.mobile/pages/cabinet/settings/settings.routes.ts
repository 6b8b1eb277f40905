/*
 * Maps the settings' paths to pages and nested route lists. The persons' routes are spread in
 * directly, the rest come through dynamic imports when a path needs them. The router takes the
 * first match, and an empty path without a full match fits any address, so the signed settings
 * stand last.
 */
import { Routes } from '@angular/router';

import { personsListRoutes } from './entitled-persons/persons-list.routes';

/** Routes below "/cabinet/settings". */
export const settingsRoutes: Routes = [
  { path: '', pathMatch: 'full', loadComponent: () => import('./settings-root.page').then(({ SettingsRootPage }) => SettingsRootPage) },
  { path: 'profile', loadComponent: () => import('./user-profile.page').then(({ UserProfilePage }) => UserProfilePage) },
  {
    path: 'login-password',
    loadComponent: () => import('./login-and-password.page').then(({ LoginAndPasswordPage }) => LoginAndPasswordPage),
  },
  {
    path: 'certificates',
    loadChildren: () => import('./certificates/certificates.routes').then(({ certificatesRoutes }) => certificatesRoutes),
  },
  ...personsListRoutes,
  { path: '', loadChildren: () => import('./signed-settings.routes').then(({ signedSettingsRoutes }) => signedSettingsRoutes) },
];

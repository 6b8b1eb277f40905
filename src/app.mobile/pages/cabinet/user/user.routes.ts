/*
 * Loads each page on demand. The first empty path fits only the bare address, so longer ones other
 * than "devices" fall through to the contacts routes.
 */
import { Routes } from '@angular/router';

/** Routes below "/cabinet/user". */
export const userRoutes: Routes = [
  { path: '', loadComponent: () => import('./account-select.page').then(({ AccountSelectPage }) => AccountSelectPage) },
  {
    path: 'devices',
    loadComponent: () => import('./profile/user-devices.component').then(({ UserDevicesComponent }) => UserDevicesComponent),
  },
  { path: '', loadChildren: () => import('../settings/contacts/contacts.routes').then(({ contactsRoutes }) => contactsRoutes) },
];

/*
 * Puts the lazily loaded no-connection page into the outlet of the layout, both at an empty path.
 */
import { Routes } from '@angular/router';

import { OfflineLayoutPage } from './offline-layout.page';

export const offlineRoutes: Routes = [
  {
    path: '',
    component: OfflineLayoutPage,
    children: [{ path: '', loadComponent: () => import('./no-connection.page').then(({ NoConnectionPage }) => NoConnectionPage) }],
  },
];

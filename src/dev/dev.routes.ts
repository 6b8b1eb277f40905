import { Routes } from '@angular/router';

import { playWebim } from './webim-stand-in';

playWebim();

/** The developers' page. The production build replaces this file by `dev.routes.prod.ts`. */
export const devRoutes: Routes = [
  { path: 'dev', loadComponent: () => import('./dev-list.page').then(({ DevListPage }) => DevListPage) },
  {
    path: 'dev/:name',
    loadComponent: async () => {
      // Not loaded with the first file, which sets the addresses that these options read.
      await (await import('src/app.mobile/options/initialize-cabinet-options')).initializeCabinetOptions();
      return (await import('./dev-showcase.page')).DevShowcasePage;
    },
  },
];

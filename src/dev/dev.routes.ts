import { Routes } from '@angular/router';

/** The developers' page. The production build has `dev.routes.prod.ts` in the place of this file. */
export const devRoutes: Routes = [
  { path: 'dev', loadComponent: () => import('./dev-list.page').then(({ DevListPage }) => DevListPage) },
  { path: 'dev/:name', loadComponent: () => import('./dev-showcase.page').then(({ DevShowcasePage }) => DevShowcasePage) },
];

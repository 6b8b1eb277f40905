/*
 * Loads the three pages of the offices' section on demand and provides AtmsContainerService on
 * their common parent, so that the list and the chosen services it holds outlive the change from
 * one page to another.
 */
import { Routes } from '@angular/router';

import { AtmsContainerService } from './atms-container.service';

/** Routes below "/cabinet/atms"; the search page is reached from an empty list. */
export const atmsRoutes: Routes = [
  {
    path: '',
    providers: [AtmsContainerService],
    children: [
      { path: '', pathMatch: 'full', loadComponent: () => import('./atms-root.page').then(({ AtmsRootPage }) => AtmsRootPage) },
      { path: 'search', loadComponent: () => import('./offices-searching.page').then(({ OfficesSearchingPage }) => OfficesSearchingPage) },
      {
        path: 'details/:id',
        loadComponent: () => import('./atms-offices-details.page').then(({ AtmsOfficesDetailsPage }) => AtmsOfficesDetailsPage),
      },
    ],
  },
];

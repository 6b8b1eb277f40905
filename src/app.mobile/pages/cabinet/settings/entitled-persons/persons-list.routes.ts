/*
 * Gives the contact person pages their addresses and loads the code of a page only when its route
 * is opened.
 */
import { Routes } from '@angular/router';

/**
 * Shared by creating and editing: the component tells them apart by the id parameter.
 */
const form = () => import('./person-create.component').then(({ PersonCreateComponent }) => PersonCreateComponent);

/** Routes below "/cabinet/settings". */
export const personsListRoutes: Routes = [
  {
    path: 'persons-list',
    loadComponent: () => import('./persons-list.component').then(({ PersonsListComponent }) => PersonsListComponent),
  },
  { path: 'persons-list/create', loadComponent: form },
  { path: 'persons-list/:id/edit', loadComponent: form },
  {
    path: 'persons-list/:id/view',
    loadComponent: () => import('./person-info.component').then(({ PersonInfoComponent }) => PersonInfoComponent),
  },
];

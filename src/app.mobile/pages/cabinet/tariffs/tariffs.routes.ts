/*
 * Maps the addresses of the tariff pages to components that are loaded on demand. The router takes
 * the first match, so if ':id' stood first, it would also catch 'with-accounts' and open the order
 * form with that word as its id.
 */
import { Routes } from '@angular/router';

/** Routes below "/cabinet/tariffs". Fixed paths come before those that name a tariff. */
export const tariffsRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./tariffs.component').then(({ TariffsComponent }) => TariffsComponent),
  },
  {
    path: 'with-accounts',
    pathMatch: 'full',
    loadComponent: () => import('./tariff-with-accounts.component').then(({ TariffWithAccountsComponent }) => TariffWithAccountsComponent),
  },
  {
    path: 'with-accounts/:id',
    loadComponent: () =>
      import('./tariff-with-account-details.component').then(({ TariffWithAccountDetailsComponent }) => TariffWithAccountDetailsComponent),
  },
  { path: ':id', loadComponent: () => import('./tariff-form.component').then(({ TariffFormComponent }) => TariffFormComponent) },
];

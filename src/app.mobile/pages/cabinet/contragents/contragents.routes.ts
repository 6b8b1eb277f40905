/*
 * Maps the addresses of both directories to pages that are loaded on demand. Two groups with empty
 * paths add nothing to the address; each has a canMatch that reads its module's options whenever
 * an address is matched, and a refused group lets the router try the next one. Enabled counts as
 * on unless it is exactly false, so an unset option keeps the pages. The providers sit on the
 * common parent, so all pages below share one ContragentContainerService.
 */
import { Routes } from '@angular/router';

import { BeneficiaryModuleOptions } from 'corvane/beneficiary/beneficiary-module.options';
import { ContragentModuleOptions } from 'corvane/contragent/options/contragent-module.options';
import { contragentActions } from 'src/app.mobile/custom.module/contragent/app-contragent-action.service';
import { beginsWithId } from '../existing-pages.service';
import { ContragentContainerService } from './contragent-container.service';

/** Routes below "/cabinet/contragents". A bank can switch off the counterparties or the payees abroad. */
export const contragentsRoutes: Routes = [
  {
    path: '',
    providers: [ContragentContainerService, contragentActions],
    children: [
      {
        path: '',
        canMatch: [() => BeneficiaryModuleOptions.Instance.Enabled !== false],
        children: [
          {
            path: 'add-beneficiary',
            // With the payees switched off, this address falls through to the second group, where
            // the one-segment ':id' could take it; there beginsWithId decides.
            loadComponent: () =>
              import('./beneficiary/beneficiary-create.component').then(({ BeneficiaryCreateComponent }) => BeneficiaryCreateComponent),
          },
          {
            path: ':id/beneficiary-detail',
            loadComponent: () =>
              import('./beneficiary/beneficiary-detail.component').then(({ BeneficiaryDetailComponent }) => BeneficiaryDetailComponent),
          },
        ],
      },
      {
        path: '',
        canMatch: [() => ContragentModuleOptions.Instance.Enabled !== false],
        children: [
          {
            path: 'create',
            // Fixed words such as this one stand before ':id', because the router takes the first
            // route that fits.
            loadComponent: () => import('./contragent-create.component').then(({ ContragentCreateComponent }) => ContragentCreateComponent),
          },
          {
            path: 'check',
            loadComponent: () =>
              import('./check/contragent-check.component').then(({ ContragentCheckComponent }) => ContragentCheckComponent),
          },
          {
            path: ':id',
            canMatch: [beginsWithId],
            // ':id' fits any single segment, hence the extra guard. Longer addresses pass by, as a
            // route without children has to use up the whole address.
            loadComponent: () =>
              import('./contragent-detail-layout.component').then(({ ContragentDetailLayoutComponent }) => ContragentDetailLayoutComponent),
          },
          {
            path: ':id/history',
            // Works on the same container as the detail page, so a counterparty already loaded
            // there isn't requested again.
            loadComponent: () =>
              import('./contragent-history.component').then(({ ContragentHistoryComponent }) => ContragentHistoryComponent),
          },
          {
            path: ':id/update',
            // Serves both tasks: with addAccount=true in the query the page adds an account,
            // otherwise it edits.
            loadComponent: () => import('./contragent-edit.page').then(({ ContragentEditPage }) => ContragentEditPage),
          },
        ],
      },
    ],
  },
];

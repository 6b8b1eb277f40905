/*
 * Maps the deposit addresses to pages whose code is loaded by dynamic import when a route is first
 * needed. A parent with an empty path adds no segment but gives its children one shared set of
 * providers from the product module. The router takes the first route that fits, so the fixed
 * words "open" and "agreement" have to stand before the ":id" parameter.
 */
import { importProvidersFrom } from '@angular/core';
import { Routes } from '@angular/router';

import { KwProductCoreModule } from 'corvane/products/core/kw-product-core.module';

/** Routes below "/cabinet/deposit": new deposits and existing ones. */
export const depositRoutes: Routes = [
  {
    path: '',
    providers: [importProvidersFrom(KwProductCoreModule)],
    children: [
      {
        path: 'open',
        pathMatch: 'full',
        loadComponent: () =>
          import('./opening/deposit-program-group-list.component').then(
            ({ DepositProgramGroupListComponent }) => DepositProgramGroupListComponent,
          ),
      },
      {
        path: 'open/:code',
        // This route matches by prefix, yet it doesn't swallow longer addresses: for
        // "open/ABC/info" it leaves "info" over and has no children to take it, so the router goes
        // on to the next route.
        loadComponent: () => import('./opening/conditions.component').then(({ ConditionsComponent }) => ConditionsComponent),
      },
      { path: 'open/:code/info', loadComponent: () => import('./opening/info.component').then(({ InfoComponent }) => InfoComponent) },
      {
        path: 'open/:code/application',
        loadComponent: () =>
          import('./opening/opening-application.component').then(({ OpeningApplicationComponent }) => OpeningApplicationComponent),
      },
      {
        path: 'agreement',
        // Below ":id" this route would never be reached, as "agreement" would be taken for the id
        // of a deposit.
        loadComponent: () => import('./agreement/deposit-agreement.page').then(({ DepositAgreementPage }) => DepositAgreementPage),
      },
      { path: ':id', pathMatch: 'full', loadComponent: () => import('./product/deposit.page').then(({ DepositPage }) => DepositPage) },
      { path: ':id/details', loadComponent: () => import('./product/details.component').then(({ DetailsComponent }) => DetailsComponent) },
      {
        path: ':id/requisites',
        // The address "open/requisites" doesn't get here, since "open/:code" above takes it with
        // "requisites" as the code.
        loadComponent: () => import('./product/requisites.component').then(({ RequisitesComponent }) => RequisitesComponent),
      },
      {
        path: ':id/terminate-info',
        loadComponent: () => import('./product/terminate.component').then(({ TerminateComponent }) => TerminateComponent),
      },
      {
        path: ':id/operations',
        loadComponent: () => import('./product/operations.component').then(({ DepositOperationsComponent }) => DepositOperationsComponent),
      },
      { path: ':id/close', loadComponent: () => import('./actions/deposit-close.page').then(({ DepositClosePage }) => DepositClosePage) },
      {
        path: ':id/withdraw',
        loadComponent: () => import('./actions/deposit-withdraw.page').then(({ DepositWithdrawPage }) => DepositWithdrawPage),
      },
      {
        path: ':id/change-details',
        loadComponent: () =>
          import('./actions/deposit-change-detail-return.page').then(({ DepositChangeDetailReturnPage }) => DepositChangeDetailReturnPage),
      },
    ],
  },
];

/*
 * Maps the addresses of an account's pages to components and the cards' own routes, each loaded by
 * a dynamic import when its path is visited. The outer route has an empty path and no component:
 * it holds the providers, and its children share one injector with the same service instances,
 * including the card routes loaded from another module. The account's id reaches the pages as the
 * text parameter id, except below card, where it is called accId. Renaming a parameter here breaks
 * the pages that read it.
 */
import { importProvidersFrom } from '@angular/core';
import { Routes } from '@angular/router';

import { AccountModalReloadService } from 'corvane/mobile/modals/account-modal-reload.service';
import { AccountContainerService } from 'corvane/products/accounts/account-container.service';
import { AccountStaysContainerService } from 'corvane/products/accounts/account-stays-container.service';
import { KwProductCoreModule } from 'corvane/products/core/kw-product-core.module';

/** Routes below "/cabinet/account". Fixed paths come before those that begin with an account's id. */
export const accountRoutes: Routes = [
  {
    path: '',
    providers: [importProvidersFrom(KwProductCoreModule), AccountContainerService, AccountModalReloadService, AccountStaysContainerService],
    children: [
      {
        path: 'open',
        pathMatch: 'full',
        // Were this entry below ":id", the address "open" would match there with id = "open".
        loadComponent: () => import('./opening/create-account.component').then(({ CreateAccountComponent }) => CreateAccountComponent),
      },
      { path: ':id', pathMatch: 'full', loadComponent: () => import('./account.page').then(({ AccountPage }) => AccountPage) },
      {
        path: ':id/requisites',
        loadComponent: () => import('./account-requisites.page').then(({ AccountRequisitesPage }) => AccountRequisitesPage),
      },
      { path: ':id/cards', loadComponent: () => import('./account-cards.page').then(({ AccountCardsPage }) => AccountCardsPage) },
      {
        path: ':id/overdraft/:creditId',
        // Two parameters come from one address: 7/overdraft/12 gives id "7" and creditId "12",
        // both as text.
        loadComponent: () =>
          import('./account-overdraft-payment-schedule.page').then(
            ({ AccountOverdraftPaymentSchedulePage }) => AccountOverdraftPaymentSchedulePage,
          ),
      },
      { path: ':accId/card/:cardId', loadChildren: () => import('../cards/card.routes').then(({ cardRoutes }) => cardRoutes) },
      {
        path: ':id/card-file',
        pathMatch: 'full',
        // The full match leaves addresses with a further segment to the next entry: 7/card-file
        // stops here, while 7/card-file/3 goes on with docId "3".
        loadComponent: () => import('./account-card-file.page').then(({ AccountCardFilePage }) => AccountCardFilePage),
      },
      {
        path: ':id/card-file/:docId',
        loadComponent: () => import('./account-detail-info.page').then(({ AccountDetailInfo }) => AccountDetailInfo),
      },
      { path: ':id/stays', loadComponent: () => import('./account-stays.page').then(({ AccountStaysPage }) => AccountStaysPage) },
      {
        path: ':id/stay-info',
        loadComponent: () => import('./account-stay-info.page').then(({ AccountStayInfoPage }) => AccountStayInfoPage),
      },
      {
        path: ':id/limitation-detail/:index',
        // The index arrives as text such as "0", so it has to be converted before it serves as a
        // number.
        loadComponent: () =>
          import('./account-limitation-detail.component').then(({ AccountLimitationDetailComponent }) => AccountLimitationDetailComponent),
      },
      {
        path: ':id/limits',
        pathMatch: 'full',
        loadComponent: () => import('./account-limits.component').then(({ AccountLimitsComponent }) => AccountLimitsComponent),
      },
      {
        path: ':id/limits/details/:limitId',
        loadComponent: () =>
          import('./account-limit-details.component').then(({ AccountLimitDetailsComponent }) => AccountLimitDetailsComponent),
      },
    ],
  },
];

/*
 * Declares the cash order pages, each loaded on first use. The outer route has an empty path and
 * adds nothing to the address; it holds the providers, so the pages below share one set of form
 * managers and get AppRecipientActionService when they ask for RecipientActionService. Two inner
 * groups, with empty paths as well, match only while their option is on. Their `canMatch`
 * functions read the options during navigation, not when this array is built.
 */
import { Routes } from '@angular/router';

import { AppOptions } from 'corvane/app/app.options';
import { CashOrderFormManagerService } from 'corvane/claims/cash-order/cash-order-form-manager.service';
import { AppRecipientActionService } from 'corvane/claims/recipient-form/app-recipient-action.service';
import { RecipientFormManagerService } from 'corvane/claims/recipient-form/recipient-form-manager.service';
import { RecipientActionService } from 'corvane/dictionary/services/recipient-action.service';
import { formRoutes } from 'src/app.mobile/custom.module/document/form/form-routes';

/** Routes below "/cabinet/cash-order". */
export const cashOrderRoutes: Routes = [
  {
    path: '',
    providers: [
      CashOrderFormManagerService,
      RecipientFormManagerService,
      { provide: RecipientActionService, useClass: AppRecipientActionService },
    ],
    children: [
      {
        path: '',
        pathMatch: 'full',
        // `full` keeps the menu to the bare address, since an empty path alone is a prefix of any
        // address.
        loadComponent: () => import('./cash-order-menu.component').then(({ CashOrderMenuComponent }) => CashOrderMenuComponent),
      },
      ...formRoutes('electronic-checkbook', {
        // Stands outside both optional groups, so it stays reachable while EnableCashOrder is off.
        loadComponent: () =>
          import('./electronic-checkbook-request.page').then(({ ElectronicCheckbookRequestPage }) => ElectronicCheckbookRequestPage),
      }),
      {
        path: '',
        canMatch: [() => AppOptions.Instance.EnableCashOrder],
        children: [
          ...formRoutes('paper-checkbook', {
            loadComponent: () =>
              import('./paper-checkbook-request.page').then(({ PaperCheckbookRequestPageComponent }) => PaperCheckbookRequestPageComponent),
          }),
          ...formRoutes('exchange', {
            loadComponent: () => import('./exchange.component').then(({ ExchangeComponent }) => ExchangeComponent),
          }),
        ],
      },
      {
        path: '',
        canMatch: [() => AppOptions.Instance.EnableElectronicAnnouncement],
        children: formRoutes('contribution', {
          loadComponent: () => import('./announcement.component').then(({ AnnouncementComponent }) => AnnouncementComponent),
        }),
      },
      {
        path: 'connect',
        // The electronic checkbook request links here and passes the account as `accountId` in the
        // query.
        loadComponent: () =>
          import('./electronic-checkbook-order.page').then(({ ElectronicCheckbookOrderPage }) => ElectronicCheckbookOrderPage),
      },
    ],
  },
];

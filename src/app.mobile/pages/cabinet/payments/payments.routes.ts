import { inject } from '@angular/core';
import { Routes } from '@angular/router';

import { ExistingPagesService } from '../existing-pages.service';
import { counterpartyLists } from './counterparty-lists';
import { paymentRows } from './payment-rows';

/** Below "/cabinet/payments". The hub comes with the first page that it can lead to: an empty one is neither a page nor a tab. */
export async function getPaymentsRoutes(): Promise<Routes> {
  const rows = await inject(ExistingPagesService).filter(paymentRows, ({ link }) => link);
  if (!rows.length && !counterpartyLists.some(({ component }) => component)) return [{ path: '**', redirectTo: '/cabinet/main' }];
  return [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: () => import('./payments-root.page').then(({ PaymentsRootPage }) => PaymentsRootPage),
    },
  ];
}

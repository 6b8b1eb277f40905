import { Route, Routes } from '@angular/router';

import { CashOrderFormManagerService } from 'corvane/claims/cash-order/cash-order-form-manager.service';
import { AppRecipientActionService } from 'corvane/claims/recipient-form/app-recipient-action.service';
import { RecipientFormManagerService } from 'corvane/claims/recipient-form/recipient-form-manager.service';
import { RecipientActionService } from 'corvane/dictionary/services/recipient-action.service';

/** A form, anew, as a copy of a claim, and to change one. */
const form = (path: string, loadComponent: Route['loadComponent']): Routes => [
  { path, loadComponent },
  { path: `${path}/repeat/:docId`, loadComponent },
  { path: `${path}/update/:docId`, loadComponent, data: { mode: 'edit' } },
];

/** Below "/cabinet/cash-order". */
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
        loadComponent: () => import('./cash-order-menu.component').then(({ CashOrderMenuComponent }) => CashOrderMenuComponent),
      },
      ...form('electronic-checkbook', () =>
        import('./electronic-checkbook-request.page').then(({ ElectronicCheckbookRequestPage }) => ElectronicCheckbookRequestPage),
      ),
      ...form('paper-checkbook', () =>
        import('./paper-checkbook-request.page').then(({ PaperCheckbookRequestPageComponent }) => PaperCheckbookRequestPageComponent),
      ),
      ...form('exchange', () => import('./exchange.component').then(({ ExchangeComponent }) => ExchangeComponent)),
      ...form('contribution', () => import('./announcement.component').then(({ AnnouncementComponent }) => AnnouncementComponent)),
      {
        path: 'connect',
        loadComponent: () =>
          import('./electronic-checkbook-order.page').then(({ ElectronicCheckbookOrderPage }) => ElectronicCheckbookOrderPage),
      },
    ],
  },
];

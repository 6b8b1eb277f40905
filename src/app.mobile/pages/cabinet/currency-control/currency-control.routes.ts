import { Route, Routes } from '@angular/router';

import { ContractActionsService } from 'src/app.mobile/custom.module/currency-control/contract-actions.service';

type Load = NonNullable<Route['loadComponent']>;

/** The form of a document, anew, as a copy, and to change one. */
const form = (path: string, loadComponent: Load, data = {}): Routes => [
  { path, loadComponent, data },
  { path: `${path}/repeat/:orderId`, loadComponent, data },
  { path: `${path}/update/:orderId`, loadComponent, data: { ...data, mode: 'update' } },
];

const registration = () => import('./contract-create.component').then(({ ContractCreateComponent }) => ContractCreateComponent);
const change = () => import('./contract-change.component').then(({ ContractChangeComponent }) => ContractChangeComponent);
const transit = () => import('./transit-pay.component').then(({ TransitPayComponent }) => TransitPayComponent);
const aggregator = () =>
  import('./nonresident-aggregator.component').then(({ NonresidentAggregatorComponent }) => NonresidentAggregatorComponent);

/** Below "/cabinet/currency-control". */
export const currencyControlRoutes: Routes = [
  {
    path: '',
    providers: [ContractActionsService],
    children: [
      {
        path: '',
        pathMatch: 'full',
        loadComponent: () =>
          import('./currency-control-layout-mobile.component').then(
            ({ CurrencyControlLayoutMobileComponent }) => CurrencyControlLayoutMobileComponent,
          ),
      },
      {
        path: 'documents',
        loadComponent: () =>
          import('./currency-control-documents.component').then(
            ({ CurrencyControlDocumentsComponent }) => CurrencyControlDocumentsComponent,
          ),
      },
      {
        path: 'contracts',
        loadComponent: () => import('./contract-list.component').then(({ ContractListComponent }) => ContractListComponent),
      },
      {
        path: 'archive',
        loadComponent: () =>
          import('./contract-expired-list.component').then(({ ContractExpiredListComponent }) => ContractExpiredListComponent),
      },
      {
        path: 'contract/:contractId',
        loadComponent: () => import('./contract-layout.component').then(({ ContractLayoutComponent }) => ContractLayoutComponent),
      },
      {
        path: 'receipts',
        loadComponent: () => import('./currency-receipts.component').then(({ CurrencyReceiptsComponent }) => CurrencyReceiptsComponent),
      },
      {
        path: 'declarations',
        loadComponent: () => import('./declarations.component').then(({ DeclarationsComponent }) => DeclarationsComponent),
      },
      ...form('register-contract', registration),
      ...form('register-credit', registration, { isCredit: true }),
      ...form('certificate', () => import('./contract-conf.component').then(({ ContractConfComponent }) => ContractConfComponent)),
      ...form('operations', () => import('./contract-curr.component').then(({ ContractCurrComponent }) => ContractCurrComponent)),
      // A new claim of these is always about a contract.
      { path: 'change/:contractId', loadComponent: change },
      { path: 'remove/:contractId', loadComponent: change, data: { isRemove: true } },
      { path: 'application/repeat/:orderId', loadComponent: change },
      { path: 'application/update/:orderId', loadComponent: change, data: { mode: 'update' } },
      { path: 'aggregator', loadComponent: aggregator },
      { path: 'aggregator/update/:orderId', loadComponent: aggregator, data: { mode: 'update' } },
      { path: 'transit/:transitId', loadComponent: transit },
      { path: 'transit-order/update/:orderId', loadComponent: transit, data: { mode: 'update' } },
      {
        path: 'spd-request/:contractId',
        loadComponent: () => import('./spd-request.component').then(({ SpdRequestComponent }) => SpdRequestComponent),
      },
    ],
  },
];

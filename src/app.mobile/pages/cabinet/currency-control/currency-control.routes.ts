/*
 * Maps the addresses of currency control to pages that are loaded on the first visit. One parent
 * route with an empty path wraps them all, so they share a single `ContractActionsService` without
 * adding a segment to the address. Several routes reuse one component and differ in `data` or in
 * parameters, which the component reads to choose its mode. Forms that can also be opened from
 * storage get their routes from the helpers `formRoutes` and `storedFormRoutes`.
 */
import { Routes } from '@angular/router';

import { ContractActionsService } from 'src/app.mobile/custom.module/currency-control/contract-actions.service';
import { formRoutes, storedFormRoutes } from 'src/app.mobile/custom.module/document/form/form-routes';

/**
 * Serves contracts and credit agreements alike. The credit route spreads it and adds `isCredit`,
 * which leaves this object as it is. Without that flag the page registers a contract.
 */
const registration = {
  loadComponent: () => import('./contract-create.component').then(({ ContractCreateComponent }) => ContractCreateComponent),
};
/**
 * Used for changing a contract, for removing it from the register (`isRemove`) and for stored
 * applications.
 */
const change = {
  loadComponent: () => import('./contract-change.component').then(({ ContractChangeComponent }) => ContractChangeComponent),
};
/**
 * Shared by the route for a new order, which takes `transitId`, and the route for a stored one,
 * which takes `docId` and sets `editMode`.
 */
const transit = () => import('./transit-pay.component').then(({ TransitPayComponent }) => TransitPayComponent);
/**
 * The same arrangement as for transit: the address without an id starts a new claim, and
 * `editMode` marks a stored one.
 */
const aggregator = () =>
  import('./nonresident-aggregator.component').then(({ NonresidentAggregatorComponent }) => NonresidentAggregatorComponent);

/** Routes below "/cabinet/currency-control". */
export const currencyControlRoutes: Routes = [
  {
    path: '',
    providers: [ContractActionsService],
    children: [
      {
        path: '',
        pathMatch: 'full',
        // The menu needs `pathMatch: 'full'` above, because an empty path is otherwise a prefix of
        // every address.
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
        // Its class extends that of the `contracts` page, so both routes load the list component's
        // code.
        loadComponent: () =>
          import('./contract-expired-list.component').then(({ ContractExpiredListComponent }) => ContractExpiredListComponent),
      },
      {
        path: 'contract/:contractId',
        // `ContractLayoutComponent` reads `contractId` by this name, so the two must be renamed
        // together.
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
      ...formRoutes('register-contract', registration),
      ...formRoutes('register-credit', { ...registration, data: { isCredit: true } }),
      ...formRoutes('certificate', {
        // The contract, the declaration and the correction flag come as query parameters, so they
        // don't appear in the path.
        loadComponent: () => import('./contract-conf.component').then(({ ContractConfComponent }) => ContractConfComponent),
      }),
      ...formRoutes('operations', {
        // Opened from the menu without parameters, or from the receipts page with `receiptId` in
        // the query.
        loadComponent: () => import('./contract-curr.component').then(({ ContractCurrComponent }) => ContractCurrComponent),
      }),
      // A new claim of this kind always belongs to a contract.
      { ...change, path: 'change/:contractId' },
      { ...change, path: 'remove/:contractId', data: { isRemove: true } },
      ...storedFormRoutes('application', change),
      { path: 'aggregator', loadComponent: aggregator },
      { path: 'aggregator/update/:docId', loadComponent: aggregator, data: { editMode: true } },
      { path: 'transit/:transitId', loadComponent: transit },
      { path: 'transit-order/update/:docId', loadComponent: transit, data: { editMode: true } },
      {
        path: 'spd-request/:contractId',
        // The contract is part of the path, so this page can't be reached without one.
        loadComponent: () => import('./spd-request.component').then(({ SpdRequestComponent }) => SpdRequestComponent),
      },
    ],
  },
];

/*
 * Leads the empty path to the exchange section, and the paths for new and stored orders to one
 * form component. The pages are loaded by dynamic import when their route is first opened. The
 * form manager belongs to the parent route, so all of these pages share it.
 */
import { Routes } from '@angular/router';

import { CurrencyExchangePrimeFormManagerService } from 'corvane/currency-exchange/form/currency-exchange-prime-form-manager.service';
import { storedFormRoutes } from 'src/app.mobile/custom.module/document/form/form-routes';

/**
 * One loader serves both form paths, as the component itself tells them apart by its route
 * parameters.
 */
const loadForm = () =>
  import('./currency-exchange-prime-create-mobile.component').then(
    ({ CurrencyExchangePrimeCreateMobileComponent }) => CurrencyExchangePrimeCreateMobileComponent,
  );

/** Routes below "/cabinet/currency-exchange". The address of a stored order contains its document type. */
export const currencyExchangeRoutes: Routes = [
  {
    path: '',
    providers: [CurrencyExchangePrimeFormManagerService],
    children: [
      {
        path: '',
        pathMatch: 'full',
        loadComponent: () =>
          import('./currency-exchange-layout-mobile.component').then(
            ({ CurrencyExchangeLayoutMobileComponent }) => CurrencyExchangeLayoutMobileComponent,
          ),
      },
      { path: 'create', loadComponent: loadForm },
      ...storedFormRoutes('order/:docType', { loadComponent: loadForm }),
    ],
  },
];

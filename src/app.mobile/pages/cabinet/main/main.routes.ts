/*
 * Declares the root of the main page and the settings of its fast actions as lazily loaded
 * children of one parent. The parent has an empty path and carries the providers, so both children
 * resolve them from the same route injector.
 */
import { importProvidersFrom } from '@angular/core';
import { Routes } from '@angular/router';

import { KwProductCoreModule } from 'corvane/products/core/kw-product-core.module';
import { GreetingService } from './header/greeting.service';

/** Routes below "/cabinet/main". */
export const mainRoutes: Routes = [
  {
    path: '',
    providers: [GreetingService, importProvidersFrom(KwProductCoreModule)],
    children: [
      { path: '', pathMatch: 'full', loadComponent: () => import('./main-root.page').then(({ MainRootPage }) => MainRootPage) },
      {
        path: 'fast-actions',
        loadComponent: () =>
          import('./fast-payments/fast-actions-settings.component').then(
            ({ FastActionsSettingsComponent }) => FastActionsSettingsComponent,
          ),
      },
    ],
  },
];

import { inject } from '@angular/core';
import { Routes } from '@angular/router';

import { provideCrypto } from 'corvane/security/crypto/provide-crypto';
import { AuthenticatorGuardService } from 'corvane/security/session/authenticator-guard.service';
import { CabinetLayoutPage } from './cabinet-layout.page';

/** Below "/cabinet". A page that is a tab's root makes its tab appear. */
export const cabinetRoutes: Routes = [
  {
    path: '',
    component: CabinetLayoutPage,
    // Whatever is signed below may be signed with a crypto token.
    providers: [provideCrypto()],
    canActivate: [(_route: unknown, { url }: { url: string }) => inject(AuthenticatorGuardService).enterCabinet(url)],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'main' },
      { path: 'main', loadChildren: () => import('./main/main.routes').then(({ mainRoutes }) => mainRoutes) },
      {
        path: 'consulting/:id',
        loadComponent: () =>
          import('./main/new-products/consulting-details.component').then(({ ConsultingDetailsComponent }) => ConsultingDetailsComponent),
      },
      { path: 'payments', loadComponent: () => import('./payments/payments-root.page').then(({ PaymentsRootPage }) => PaymentsRootPage) },
      { path: 'other', loadComponent: () => import('./other/other-root.page').then(({ OtherRootPage }) => OtherRootPage) },
      { path: 'user', loadChildren: () => import('./user/user.routes').then(({ userRoutes }) => userRoutes) },
      {
        path: 'settings/pin-code',
        loadComponent: () => import('corvane/security/pin/confirm-pin-code.page').then(({ ConfirmPinCodePage }) => ConfirmPinCodePage),
      },
      {
        path: 'settings/pin-code-change',
        loadComponent: () =>
          import('corvane/security/pin/change-pin-code.component').then(({ ChangePinCodeComponent }) => ChangePinCodeComponent),
      },
      { path: 'settings', loadChildren: () => import('./settings/settings.routes').then(({ settingsRoutes }) => settingsRoutes) },
      { path: 'update', loadComponent: () => import('../update/update.page').then(({ UpdatePage }) => UpdatePage) },
      { path: '**', redirectTo: 'main' },
    ],
  },
];

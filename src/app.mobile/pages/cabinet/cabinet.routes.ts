import { inject } from '@angular/core';
import { Routes, UrlSegment } from '@angular/router';
import { ModalController, PopoverController } from '@ionic/angular';
import { AngularDelegate } from '@ionic/angular/common';

import { HistoryBaseService } from 'corvane/history/history-base.service';
import { HistoryService } from 'corvane/history/history.service';
import { provideConfirmation } from 'corvane/security/confirmation/provide-confirmation';
import { provideCrypto } from 'corvane/security/crypto/provide-crypto';
import { AuthenticatorGuardService } from 'corvane/security/session/authenticator-guard.service';
import { provideSigning } from 'corvane/signing/form-manager/provide-signing';
import { CabinetLayoutPage } from './cabinet-layout.page';
import { hasPayments } from './payments/has-payments';

/** Below "/cabinet". A page that is a tab's root makes its tab appear. */
export const cabinetRoutes: Routes = [
  {
    path: '',
    component: CabinetLayoutPage,
    providers: [
      // Every page below may have something signed or confirmed, and the lists hear of it.
      provideSigning(),
      provideConfirmation(),
      provideCrypto(),
      { provide: HistoryBaseService, useExisting: HistoryService },
      AngularDelegate,
      ModalController,
      PopoverController,
    ],
    canActivate: [(_route: unknown, { url }: { url: string }) => inject(AuthenticatorGuardService).enterCabinet(url)],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'main' },
      { path: 'main', loadChildren: () => import('./main/main.routes').then(({ mainRoutes }) => mainRoutes) },
      {
        path: 'consulting/:id',
        loadComponent: () =>
          import('./main/new-products/consulting-details.component').then(({ ConsultingDetailsComponent }) => ConsultingDetailsComponent),
      },
      {
        path: 'payments',
        canMatch: [hasPayments],
        loadComponent: () => import('./payments/payments-root.page').then(({ PaymentsRootPage }) => PaymentsRootPage),
      },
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
      {
        path: 'documents',
        // The tab has no page of its own yet: its address leads to the main page.
        canMatch: [(_route: unknown, segments: UrlSegment[]) => segments.length > 1],
        loadChildren: () =>
          import('src/app.mobile/custom.module/document/documents.routes').then(({ documentsRoutes }) => documentsRoutes),
      },
      { path: 'update', loadComponent: () => import('../update/update.page').then(({ UpdatePage }) => UpdatePage) },
      { path: '**', redirectTo: 'main' },
    ],
  },
];

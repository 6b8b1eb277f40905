import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { ModalController, PopoverController } from '@ionic/angular';
import { AngularDelegate } from '@ionic/angular/common';

import { certificateKinds } from 'corvane/certificates/certificate.kinds';
import { provideCertificates } from 'corvane/certificates/provide-certificates';
import { enquiryKinds } from 'corvane/claims/enquiry/enquiry.kinds';
import { serviceOrderKinds } from 'corvane/claims/service-orders/service-order.kinds';
import { documentKinds } from 'corvane/document/document.kinds';
import { registerDocumentKinds } from 'corvane/document/kinds/document-kind';
import { HistoryBaseService } from 'corvane/history/history-base.service';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryService } from 'corvane/history/history.service';
import { cardTransferKinds } from 'corvane/payment-order/card/card-transfer.kinds';
import { paymentOrderKinds } from 'corvane/payment-order/payment-order.kinds';
import { productKinds } from 'corvane/products/products.kinds';
import { provideConfirmation } from 'corvane/security/confirmation/provide-confirmation';
import { AuthenticatorGuardService } from 'corvane/security/session/authenticator-guard.service';
import { provideSigning } from 'corvane/signing/form-manager/provide-signing';
import { provideDocumentActions } from 'src/app.mobile/custom.module/document/provide-document-actions';
import { CabinetLayoutPage } from './cabinet-layout.page';

/** What the app knows of each type of documents: a feature adds its list. */
registerDocumentKinds(cardTransferKinds);
registerDocumentKinds(certificateKinds);
registerDocumentKinds(documentKinds);
registerDocumentKinds(enquiryKinds);
registerDocumentKinds(paymentOrderKinds);
registerDocumentKinds(productKinds);
registerDocumentKinds(serviceOrderKinds);

/** Below "/cabinet". A page that is a tab's root makes its tab appear. */
export const cabinetRoutes: Routes = [
  {
    path: '',
    component: CabinetLayoutPage,
    providers: [
      // Every page below may have something signed or confirmed, and the lists hear of it.
      provideSigning(),
      provideDocumentActions(),
      provideConfirmation(),
      provideCertificates(),
      { provide: HistoryService, useExisting: HistoryCorporateService },
      { provide: HistoryBaseService, useExisting: HistoryService },
      HistoryListService,
      AngularDelegate,
      ModalController,
      PopoverController,
    ],
    canActivate: [(_route: unknown, { url }: { url: string }) => inject(AuthenticatorGuardService).enterCabinet(url)],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'main' },
      { path: 'main', loadChildren: () => import('./main/main.routes').then(({ mainRoutes }) => mainRoutes) },
      {
        path: 'consulting/:topic',
        loadComponent: () =>
          import('./main/new-products/consulting-details.component').then(({ ConsultingDetailsComponent }) => ConsultingDetailsComponent),
      },
      {
        path: 'payments',
        loadComponent: () => import('./payments/payments-root.page').then(({ PaymentsRootPage }) => PaymentsRootPage),
      },
      {
        path: 'operations',
        loadChildren: () => import('./operations/operations.routes').then(({ operationsRoutes }) => operationsRoutes),
      },
      {
        path: 'template/list',
        loadComponent: () => import('./template/template-list.page').then(({ TemplateListMobileComponent }) => TemplateListMobileComponent),
      },
      {
        path: 'template/create/b2c',
        loadChildren: () => import('./operations/b2c/card-transfer.routes').then(({ cardTemplateRoutes }) => cardTemplateRoutes),
      },
      {
        path: 'contragents',
        loadChildren: () => import('./contragents/contragents.routes').then(({ contragentsRoutes }) => contragentsRoutes),
      },
      { path: 'atms', loadChildren: () => import('./atms/atms.routes').then(({ atmsRoutes }) => atmsRoutes) },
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
        loadChildren: () => import('src/app.mobile/custom.module/document/documents.routes').then(({ documentsRoutes }) => documentsRoutes),
      },
      { path: 'enquiry', loadChildren: () => import('./enquiry/enquiry.routes').then(({ enquiryRoutes }) => enquiryRoutes) },
      { path: 'update', loadComponent: () => import('../update/update.page').then(({ UpdatePage }) => UpdatePage) },
      { path: '**', redirectTo: 'main' },
    ],
  },
];

/*
 * Maps the paths of the template section to their pages and provides the form services that these
 * pages share. The providers sit on the parent entry, so its children get the same instances, and
 * so do the card routes that are loaded later. Pages that serve several cases are told by route
 * data which one applies: the type of the contragent, and whether a template is being created or
 * edited. An empty path leads on to the list.
 */
import { Routes } from '@angular/router';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DocumentFormFactoryService } from 'corvane/document/document-form-factory.service';
import { TransferSelfCorporateFormManagerService } from 'corvane/payment-order/own-accounts/transfer-self-corporate-form-manager.service';
import { TransferPaymentOrderFormManagerService } from 'corvane/payment-order/transfer-payment-order-form-manager.service';
import { PaymentOrderFormFactoryService } from '../operations/payment-order-form-factory.service';
import { TemplateAutopayCreateMobileComponent } from './autopay/template-autopay-create-mobile.component';
import { TemplateAutopayListMobileComponent } from './autopay/template-autopay-list-mobile.component';
import { TemplateMyAccountsMobileComponent } from './create/template-my-accounts-mobile.component';
import { TemplatePaymentOrderBudgetMobileComponent } from './create/template-payment-order-budget-mobile.component';
import { TemplatePaymentOrderRurMobileComponent } from './create/template-payment-order-rur-mobile.component';
import { TemplateTypeMobileComponent } from './create/template-type-mobile.component';
import { TemplateContainerService } from './details/template-container.service';
import { TemplateDetailEditMobileComponent } from './details/template-detail-edit-mobile.component';
import { TemplateDetailHistoryMobileComponent } from './details/template-detail-history-mobile.component';
import { TemplateDetailPayMobileComponent } from './details/template-detail-pay-mobile.component';
import { TemplatePaymentOrderSuccessMobileComponent } from './details/template-payment-order-success-mobile.component';
import { TemplateListMobileComponent } from './template-list-mobile.component';

/**
 * These values tell apart the cases of a shared page: one component serves both UL and FL, another
 * both NALOG and TAMOZH. The page knows its case only from data.contragent, so a new path to
 * either component has to pass a value too.
 */
const { FL, NALOG, TAMOZH, UL } = ContragentTypes;
/**
 * Named like the key in the route data, so that the shorthand { createTemplate } gives {
 * createTemplate: true }. Renaming the constant would rename the key that the pages receive.
 */
const createTemplate = true;

/** Routes below "/cabinet/template". The forms are those of the payments that the templates make. */
export const templateRoutes: Routes = [
  {
    path: '',
    providers: [
      TemplateContainerService,
      TransferPaymentOrderFormManagerService,
      TransferSelfCorporateFormManagerService,
      // A feature whose documents can be saved as templates provides its forms here.
      { provide: DocumentFormFactoryService, useClass: PaymentOrderFormFactoryService, multi: true },
    ],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      { path: 'list', component: TemplateListMobileComponent },
      { path: 'create', pathMatch: 'full', component: TemplateTypeMobileComponent },
      {
        path: 'create/b2c',
        // The code of the card form is fetched only when this path is first opened. The plain
        // 'create' entry asks for a full match and so leaves 'create/b2c' to this one. What
        // follows 'create/b2c' in the address is matched against the loaded routes.
        loadChildren: () => import('../operations/b2c/card-transfer.routes').then(({ cardTemplateRoutes }) => cardTemplateRoutes),
      },
      { path: 'create/ul', component: TemplatePaymentOrderRurMobileComponent, data: { contragent: UL, createTemplate } },
      { path: 'create/fl', component: TemplatePaymentOrderRurMobileComponent, data: { contragent: FL, createTemplate } },
      { path: 'create/nalog', component: TemplatePaymentOrderBudgetMobileComponent, data: { contragent: NALOG, createTemplate } },
      { path: 'create/tamozh', component: TemplatePaymentOrderBudgetMobileComponent, data: { contragent: TAMOZH, createTemplate } },
      { path: 'create/my-accounts', component: TemplateMyAccountsMobileComponent, data: { createTemplate } },
      { path: 'details/:id', pathMatch: 'full', component: TemplateDetailPayMobileComponent },
      { path: 'details/:id/edit', component: TemplateDetailEditMobileComponent, data: { editTemplate: true } },
      { path: 'details/:id/history', component: TemplateDetailHistoryMobileComponent },
      { path: 'success/:docModule/:docType/:docId', component: TemplatePaymentOrderSuccessMobileComponent },
      { path: 'autopay/list', component: TemplateAutopayListMobileComponent },
      { path: 'autopay/create/:id', component: TemplateAutopayCreateMobileComponent },
    ],
  },
];

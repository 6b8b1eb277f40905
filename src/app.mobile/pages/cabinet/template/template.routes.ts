import { Type } from '@angular/core';
import { Route, Routes } from '@angular/router';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DocumentFormFactoryService } from 'corvane/document/document-form-factory.service';
import { TransferSelfCorporateFormManagerService } from 'corvane/payment-order/own-accounts/transfer-self-corporate-form-manager.service';
import { TransferPaymentOrderFormManagerService } from 'corvane/payment-order/transfer-payment-order-form-manager.service';
import { OwnTransferComponent } from '../operations/my-accounts/own-transfer.component';
import { PaymentOrderBudgetComponent } from '../operations/payment-order-budget.component';
import { PaymentOrderFormFactoryService } from '../operations/payment-order-form-factory.service';
import { PaymentOrderRurComponent } from '../operations/payment-order-rur.component';
import { TemplateAutopayCreatePage } from './autopay/template-autopay-create.page';
import { TemplateAutopayListMobileComponent } from './autopay/template-autopay-list.page';
import { TemplateCreateLayoutComponent } from './create/template-create-layout.component';
import { TemplateTypePage } from './create/template-type.page';
import { TemplateContainerService } from './details/template-container.service';
import { TemplateDetailPage } from './details/template-detail.page';
import { TemplateDetailHistoryMobileComponent } from './details/template-history.page';
import { TemplatePaymentOrderSuccessMobileComponent } from './details/template-payment-order-success.page';
import { TemplateListMobileComponent } from './template-list.page';

const { FL, NALOG, TAMOZH, UL } = ContragentTypes;

/** Below "/cabinet/template". The forms are those of the payments that the templates make. */
export const templateRoutes: Routes = [
  {
    path: '',
    providers: [
      TemplateContainerService,
      TransferPaymentOrderFormManagerService,
      TransferSelfCorporateFormManagerService,
      // Whose documents can be templates brings their forms here.
      { provide: DocumentFormFactoryService, useClass: PaymentOrderFormFactoryService, multi: true },
    ],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      { path: 'list', component: TemplateListMobileComponent },
      { path: 'create', pathMatch: 'full', component: TemplateTypePage },
      {
        path: 'create/b2c',
        loadChildren: () => import('../operations/b2c/card-transfer.routes').then(({ cardTemplateRoutes }) => cardTemplateRoutes),
      },
      createForm('ul', PaymentOrderRurComponent, UL),
      createForm('fl', PaymentOrderRurComponent, FL),
      createForm('nalog', PaymentOrderBudgetComponent, NALOG),
      createForm('tamozh', PaymentOrderBudgetComponent, TAMOZH),
      createForm('my-accounts', OwnTransferComponent),
      { path: 'details/:id', pathMatch: 'full', component: TemplateDetailPage },
      { path: 'details/:id/edit', component: TemplateDetailPage, data: { editTemplate: true } },
      { path: 'details/:id/history', component: TemplateDetailHistoryMobileComponent },
      { path: 'success/:docModule/:docType/:docId', component: TemplatePaymentOrderSuccessMobileComponent },
      { path: 'autopay/list', component: TemplateAutopayListMobileComponent },
      { path: 'autopay/create/:id', component: TemplateAutopayCreatePage },
    ],
  },
];

/** Each form has a frame of its own: the kit takes pages of the same address for one. */
function createForm(kind: string, component: Type<unknown>, contragent?: ContragentTypes): Route {
  const children = [{ path: '', component, data: { contragent, createTemplate: true } }];
  return { path: `create/${kind}`, component: TemplateCreateLayoutComponent, children };
}

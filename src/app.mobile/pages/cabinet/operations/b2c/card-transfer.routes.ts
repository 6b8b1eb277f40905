import { Routes } from '@angular/router';

import { PaymentOrderB2cFormManagerService } from 'corvane/payment-order/card/payment-order-b2c-form-manager.service';
import { storedFormRoutes } from 'src/app.mobile/custom.module/document/form/form-routes';
import { PaymentB2cComponent } from './payment-b2c.component';

/** Routes below "/cabinet/operations/b2c" and "b2b". The address of a template also contains its type. */
export const cardTransferRoutes: Routes = [
  {
    path: '',
    providers: [PaymentOrderB2cFormManagerService],
    children: [
      { path: '', pathMatch: 'full', component: PaymentB2cComponent },
      { path: 'template/:templateId', component: PaymentB2cComponent },
      { path: 'repeat/:templateId/:docType', component: PaymentB2cComponent },
      ...storedFormRoutes('', { component: PaymentB2cComponent }),
    ],
  },
];

/** Routes below "/cabinet/template/create/b2c". */
export const cardTemplateRoutes: Routes = [
  {
    path: '',
    providers: [PaymentOrderB2cFormManagerService],
    children: [
      { path: '', pathMatch: 'full', component: PaymentB2cComponent, data: { createTemplate: true } },
      { path: ':templateId/:docType', component: PaymentB2cComponent, data: { editMode: true } },
    ],
  },
];

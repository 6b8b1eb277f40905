import { Routes } from '@angular/router';

import { RegularPaymentsCloseContractFormManagerService } from 'corvane/regular-payment/regular-payment-close-contract';
import { RegularPaymentsCreateFormManagerService } from 'corvane/regular-payment/regular-payments-create-form-manager.service';
import { beginsWithId } from '../existing-pages.service';
import { RegularPaymentContractHistoryComponent } from './regular-payment-contract-history.component';
import { RegularPaymentInfoComponent } from './regular-payment-info.component';
import { RegularPaymentsCreateComponent } from './regular-payments-create.component';
import { RegularPaymentsComponent } from './regular-payments.component';
import { offersRegularPayments } from './regular-payments.guards';

/** Routes below "/cabinet/regular-payments". */
export const regularPaymentsRoutes: Routes = [
  {
    path: '',
    providers: [RegularPaymentsCloseContractFormManagerService, RegularPaymentsCreateFormManagerService],
    children: [
      { path: '', pathMatch: 'full', component: RegularPaymentsComponent },
      { path: 'create', canMatch: [offersRegularPayments], component: RegularPaymentsCreateComponent },
      { path: ':id', pathMatch: 'full', canMatch: [beginsWithId], component: RegularPaymentInfoComponent },
      { path: ':id/history', component: RegularPaymentContractHistoryComponent },
    ],
  },
];

/*
 * Maps the addresses of the payment pages to their components and decides which form manager each
 * of them gets. Angular creates an injector for a route with providers, so the ruble, budget and
 * info pages below the outer route can share its TransferPaymentOrderFormManagerService, while own
 * transfers, currency payments and payment requests name their own managers. The forms learn their
 * variant from the route: data carries the kind of payee, and parameters carry the ids of
 * documents, templates or transactions. Several pages are loaded only when they are opened.
 */
import { Routes } from '@angular/router';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { TransferSelfCorporateFormManagerService } from 'corvane/payment-order/own-accounts/transfer-self-corporate-form-manager.service';
import { PaymentOrderCurrFormManagerService } from 'corvane/payment-order-curr/payment-order-curr-form-manager.service';
import { PaymentRequestFormManagerService } from 'corvane/payment-order/request/payment-request-form-manager.service';
import { TransferPaymentOrderFormManagerService } from 'corvane/payment-order/transfer-payment-order-form-manager.service';
import { RegularPaymentsCreateFormManagerService } from 'corvane/regular-payment/regular-payments-create-form-manager.service';
import { formRoutes, storedFormRoutes } from 'src/app.mobile/custom.module/document/form/form-routes';
import { offersRegularPayments } from '../regular-payments/regular-payments.guards';
import { MyAccountsComponent } from './my-accounts/my-accounts.component';
import { PaymentOrderBudgetLayoutComponent } from './payment-order-budget-layout.component';
import { PaymentOrderBudgetComponent } from './payment-order-budget.component';
import { PaymentOrderRurLayoutComponent } from './payment-order-rur-layout.component';
import { PaymentOrderRurComponent } from './payment-order-rur.component';

/**
 * Kept apart from any path, as it is used twice: for the form's usual routes and for the one that
 * starts from an opposite transaction. Each use has to bring the providers along, since the outer
 * route doesn't provide this manager.
 */
const currencyPayment = {
  providers: [PaymentOrderCurrFormManagerService],
  // Only the component is loaded on demand. The manager in the providers is imported at the top of
  // the file and so comes with the routes.
  loadComponent: () => import('./currency/payment-order-curr.component').then(({ PaymentOrderCurrComponent }) => PaymentOrderCurrComponent),
};

/** Routes below "/cabinet/operations". The address names the document or template that a form starts from. */
export const operationsRoutes: Routes = [
  {
    path: '',
    providers: [TransferPaymentOrderFormManagerService],
    children: [
      {
        path: 'payment-order-rub',
        component: PaymentOrderRurLayoutComponent,
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'ul' },
          { path: 'ul', component: PaymentOrderRurComponent, data: { contragent: ContragentTypes.UL } },
          { path: 'fl', component: PaymentOrderRurComponent, data: { contragent: ContragentTypes.FL } },
          {
            path: 'regular',
            canMatch: [offersRegularPayments],
            providers: [RegularPaymentsCreateFormManagerService],
            // The canMatch guard runs before this import. If it refuses, the component isn't
            // loaded and the router goes on to try the routes that follow.
            loadComponent: () =>
              import('../regular-payments/regular-payments-create-form.component').then(
                ({ RegularPaymentsCreateFormComponent }) => RegularPaymentsCreateFormComponent,
              ),
          },
          { path: 'opposite/:transactionId', component: PaymentOrderRurComponent },
          { path: 'template/:templateId', component: PaymentOrderRurComponent },
          ...storedFormRoutes('', { component: PaymentOrderRurComponent }),
        ],
      },
      {
        path: 'payment-order-info/:docId',
        data: { docModule: DocumentModules.rozuvoz, docType: DocumentTypes.doc_platpor },
        // The page builds the identity of its document from docModule and docType in the data
        // above and docId in the address, so all three are needed to read the payment.
        loadComponent: () => import('./payment-order-info.component').then(({ PaymentOrderInfoComponent }) => PaymentOrderInfoComponent),
      },
      {
        path: 'payment-order-budget',
        component: PaymentOrderBudgetLayoutComponent,
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'nalog' },
          {
            path: 'nalog/enp',
            component: PaymentOrderBudgetComponent,
            data: { contragent: ContragentTypes.NALOG, isEnpPayment: true },
          },
          ...budgetForm('nalog', ContragentTypes.NALOG),
          ...budgetForm('tamozh', ContragentTypes.TAMOZH),
        ],
      },
      {
        path: 'my-accounts',
        providers: [TransferSelfCorporateFormManagerService],
        children: [
          { path: '', pathMatch: 'full', component: MyAccountsComponent },
          { path: 'template/:templateId', component: MyAccountsComponent },
          ...storedFormRoutes('', { component: MyAccountsComponent }),
        ],
      },
      ...formRoutes('payment-order-curr', currencyPayment),
      { ...currencyPayment, path: 'payment-order-curr/opposite/:transactionId' },
      ...formRoutes('payment-request', {
        providers: [PaymentRequestFormManagerService],
        loadComponent: () => import('./payment-request.component').then(({ PaymentRequestComponent }) => PaymentRequestComponent),
      }),
      {
        path: 'payment-order-curr/info/:docId',
        loadComponent: () =>
          import('./currency/payment-order-curr-info.component').then(({ PaymentOrderCurrInfoComponent }) => PaymentOrderCurrInfoComponent),
      },
      { path: 'qr-scanner', loadComponent: () => import('./qr-scanner/qr-scanner.page').then(({ QrScannerPage }) => QrScannerPage) },
      ...[DocumentTypes.card_b2c_transfer, DocumentTypes.card_b2b_transfer].map((docType) => ({
        path: docType === DocumentTypes.card_b2b_transfer ? 'b2b' : 'b2c',
        data: { docType },
        // Both kinds of card transfer load the same child routes and differ in docType alone. The
        // route has no component, so Angular lets the children inherit this data. The list yields
        // "b2c" first and then "b2b".
        loadChildren: () => import('./b2c/card-transfer.routes').then(({ cardTransferRoutes }) => cardTransferRoutes),
      })),
    ],
  },
];

/** The kind of payee decides which lists the form reads, also for a stored order. */
function budgetForm(path: string, contragent: ContragentTypes): Routes {
  // PaymentOrderBaseComponent reads contragent from the data and also writes it to an order handed
  // over from another form, so a wrong value here would change the payee's kind in that order.
  const screen = { component: PaymentOrderBudgetComponent, data: { contragent } };
  // For "nalog" this gives "nalog", "nalog/template/:templateId" and the routes for stored forms
  // below the same path, all with the same component and data.
  return [{ ...screen, path }, { ...screen, path: `${path}/template/:templateId` }, ...storedFormRoutes(path, screen)];
}

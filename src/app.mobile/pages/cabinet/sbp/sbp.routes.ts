/*
 * Maps the addresses of faster payments to their pages and decides whether a user may open them.
 * The guard arrays pass a question to `letIn`, which puts it to SbpConnectedGuard and turns a
 * refusal into a cancelled navigation or a redirect. The outer route has an empty path and exists
 * for its providers: the pages below it share one instance of each form manager and of the guard.
 * Accounts, documents and applications open inside SbpHubComponent, while the routes listed before
 * it replace the hub as a whole.
 */
import { inject } from '@angular/core';
import { GuardResult, Router, Routes } from '@angular/router';
import { map, Observable } from 'rxjs';

import { SbpB2bClaimForChangeFormManagerService } from 'corvane/sbp-b2b/change/sbp-b2b-claim-for-change-form-manager.service';
import { SbpB2bConnectFormManagerService } from 'corvane/sbp-b2b/connect/sbp-b2b-connect-form-manager.service';
import { SbpB2bOutgoingFormManagerService } from 'corvane/sbp-b2b/outgoing/sbp-b2b-outgoing-form-manager.service';
import { SbpB2bPaymensQrCodeFormManagerService } from 'corvane/sbp-b2b/qr-code/sbp-b2b-paymens-qr-code-form-manager.service';
import { SbpB2bPaymentsFormManagerService } from 'corvane/sbp-b2b/transfers/sbp-b2b-payments-form-manager.service';
import { SbpHubApplicationsComponent } from './applications/sbp-hub-applications.component';
import { SbpConnectClaimForChangeComponent } from './change/sbp-connect-claim-for-change.component';
import { SbpConnectComponent } from './connect/sbp-connect.component';
import { SbpConnectedGuard } from './connect/sbp-connected.guard';
import { SbpHubAccountsComponent } from './hub/sbp-hub-accounts.component';
import { SbpHubComponent } from './hub/sbp-hub.component';
import { SbpOutgoingPaymentComponent } from './payment/sbp-outgoing-payment.component';
import { SbpPaymentInfoComponent } from './payment/sbp-payment-info.component';
import { SbpPaymentQrCodeComponent } from './qr-code/sbp-payment-qr-code.component';
import { SbpHubDocumentsComponent } from './transfers/sbp-hub-documents.component';
import { SbpHubIncomingDocumentListComponent } from './transfers/sbp-hub-incoming-document-list.component';
import { SbpHubOutgoingDocumentListComponent } from './transfers/sbp-hub-outgoing-document-list.component';

/** For pages that need a connected company. The claims' pages don't, as one of them connects the company. */
const connected = [() => letIn((guard) => guard.canActivate())];
/**
 * Asks `canPay()` instead of `canActivate()`, with the same handling of a refusal. It protects the
 * page of a single outgoing payment.
 */
const paying = [() => letIn((guard) => guard.canPay())];

/** A refused user stays on the previous page of the cabinet. If there is none, as after a reload or the PIN, the page of payments opens. */
function letIn(ask: (guard: SbpConnectedGuard) => Observable<boolean>): Observable<GuardResult> {
  // `inject` works while the router is calling the guard, so both calls have to stay in the
  // synchronous part of this function. Moved into the callback of `map`, they would throw once the
  // answer arrives later.
  const router = inject(Router);
  // While guards run, `router.url` is still the address being left. Coming from
  // "/cabinet/payments" it gives false, which cancels the navigation. On the first navigation
  // after a reload it is "/", so the refusal becomes a UrlTree and the router redirects.
  const refusal = router.url.startsWith('/cabinet/') ? false : router.parseUrl('/cabinet/payments');
  // Yields true when the guard agrees, otherwise the refusal chosen above: `false || false` stays
  // false, and `false || tree` passes the tree on to the router.
  return ask(inject(SbpConnectedGuard)).pipe(map((isOpen) => isOpen || refusal));
}

/** Routes below "/cabinet/sbp". */
export const sbpRoutes: Routes = [
  {
    path: '',
    providers: [
      SbpB2bPaymentsFormManagerService,
      SbpB2bConnectFormManagerService,
      SbpConnectedGuard,
      SbpB2bOutgoingFormManagerService,
      SbpB2bClaimForChangeFormManagerService,
      SbpB2bPaymensQrCodeFormManagerService,
    ],
    children: [
      { path: 'connect', component: SbpConnectComponent },
      { path: 'change', component: SbpConnectClaimForChangeComponent, canActivate: connected },
      { path: 'qr-code', component: SbpPaymentQrCodeComponent, canActivate: connected },
      { path: 'payment/:id', component: SbpOutgoingPaymentComponent, canActivate: paying },
      { path: 'payment-info/:id', component: SbpPaymentInfoComponent },
      {
        path: '',
        component: SbpHubComponent,
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'accounts' },
          { path: 'accounts', component: SbpHubAccountsComponent, canActivate: connected },
          {
            path: 'documents',
            component: SbpHubDocumentsComponent,
            canActivate: connected,
            children: [
              { path: '', pathMatch: 'full', redirectTo: 'incoming' },
              { path: 'incoming', component: SbpHubIncomingDocumentListComponent },
              { path: 'outgoing', component: SbpHubOutgoingDocumentListComponent },
            ],
          },
          { path: 'applications', component: SbpHubApplicationsComponent },
        ],
      },
    ],
  },
];

/*
 * Maps the addresses of the history and of single documents and claims to their pages. The outer
 * route has an empty path: it adds nothing to the address and exists to give its children one
 * shared HistoryPrintService with the mobile print form. The router takes the first match, so the
 * redirects for invoices and acts must stay above the general document-info route, which would
 * otherwise catch them. A redirect keeps docId and drops docModule.
 */
import { Routes } from '@angular/router';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HISTORY_PRINT_OPTIONS } from 'corvane/statement/print/history-print.options';
import { HistoryPrintService } from 'corvane/statement/print/history-print.service';
import { DocumentInfoWithDetailsComponent } from 'src/app.mobile/custom.module/document/details/document-info-with-details.component';
import { DocumentInfoComponent } from 'src/app.mobile/custom.module/document/details/document-info.component';
import { HistoryPrintMobileFormComponent } from 'src/app.mobile/custom.module/history/history-print-mobile-form.component';
import { pageAddresses } from '../page-addresses';
import { DocumentListComponent } from './document-list.component';

/** Routes below "/cabinet/documents". */
export const documentsRoutes: Routes = [
  {
    path: '',
    providers: [HistoryPrintService, { provide: HISTORY_PRINT_OPTIONS, useValue: { component: HistoryPrintMobileFormComponent } }],
    children: [
      { path: '', pathMatch: 'full', component: DocumentListComponent },
      // Invoices and acts are neither signed nor sent, and move no money, so they have their own page.
      ...[DocumentTypes.invoice, DocumentTypes.act].map((docType) => ({
        path: `document-info/:docModule/${docType}/:docId`,
        redirectTo: `${pageAddresses.invoices}/documents/${docType}/:docId`,
      })),
      { path: 'document-info/:docModule/:docType/:docId', component: DocumentInfoComponent },
      { path: 'document-info/:docModule/:docType/:docId/withDetails', component: DocumentInfoWithDetailsComponent },
      { path: 'statement-info/:docId', component: DocumentInfoComponent },
      {
        path: 'finance-analytics/:currCode/:type',
        // Loaded on the first visit, which keeps the analytics out of the code that the list
        // itself needs. An ordinary import of the component at the top of the file would undo
        // this.
        loadComponent: () =>
          import('../statement/analytics/finance-analytics-details.component').then(
            ({ FinanceAnalyticsDetailsComponent }) => FinanceAnalyticsDetailsComponent,
          ),
      },
      {
        path: 'approved-credit-claim/:docModule/:docType/:docId',
        // The component is a named export, so it has to be picked out of the loaded module.
        loadComponent: () =>
          import('../credit/approved/approved-credit-claim-details.component').then(
            ({ ApprovedCreditClaimDetailsComponent }) => ApprovedCreditClaimDetailsComponent,
          ),
      },
      {
        path: 'express-credit-claim/:docModule/:docType/:docId',
        // The first part of the address is fixed and differs from those of the other routes, so
        // the place of this entry among them doesn't matter.
        loadComponent: () =>
          import('../credit/express/express-credit-claim-details.component').then(
            ({ ExpressCreditClaimDetailsComponent }) => ExpressCreditClaimDetailsComponent,
          ),
      },
      {
        path: 'claim/:docModule/:docType/:docId',
        // Opens a claim by the same three parameters as a document, but under its own prefix, so
        // the redirects above don't apply to it.
        loadComponent: () =>
          import('src/app.mobile/custom.module/claims/claim-details.component').then(({ ClaimDetailsComponent }) => ClaimDetailsComponent),
      },
    ],
  },
];

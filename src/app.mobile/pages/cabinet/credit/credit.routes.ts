/*
 * Ties the URLs of the credit section to pages that load lazily: the router runs a route's
 * import() when its URL is opened, so the code of a page can stay out of the main bundle. The
 * parent with the empty path adds nothing to the URL; it gives its children one common environment
 * injector with the providers of KwProductCoreModule. The router tries the children from top to
 * bottom and takes the first match, so the place of a new route in the list matters. The pages
 * below express/:id are opened by the claim details page, which builds their URLs from a table of
 * its own.
 */
import { importProvidersFrom } from '@angular/core';
import { Routes } from '@angular/router';

import { KwProductCoreModule } from 'corvane/products/core/kw-product-core.module';
import { formRoutes } from 'src/app.mobile/custom.module/document/form/form-routes';

/** Routes below "/cabinet/credit". Fixed paths come before those that begin with a credit's id. */
export const creditRoutes: Routes = [
  {
    path: '',
    providers: [importProvidersFrom(KwProductCoreModule)],
    children: [
      {
        path: 'programs',
        pathMatch: 'full',
        // Has to stay above `:id`. With `:id` first, the URL "programs" would match it too, and
        // the credit page would open with "programs" as the id.
        loadComponent: () =>
          import('./programs/credit-program-group-list.page').then(({ CreditProgramGroupListPage }) => CreditProgramGroupListPage),
      },
      {
        path: 'programs/:id',
        pathMatch: 'full',
        // With pathMatch 'full' nothing may follow the id: "programs/7" ends here, while
        // "programs/7/application" goes on to the next route.
        loadComponent: () =>
          import('./programs/credit-program-details.page').then(({ CreditProgramDetailsPage }) => CreditProgramDetailsPage),
      },
      {
        path: 'programs/:id/application',
        loadComponent: () =>
          import('./programs/credit-program-application.page').then(({ CreditProgramApplicationPage }) => CreditProgramApplicationPage),
      },
      {
        path: 'approved/:id',
        pathMatch: 'full',
        loadComponent: () =>
          import('./approved/approved-credit-create.component').then(({ ApprovedCreditCreateComponent }) => ApprovedCreditCreateComponent),
      },
      {
        path: 'approved/:id/offer',
        loadComponent: () =>
          import('./approved/approved-credit-decision.component').then(
            ({ ApprovedCreditDecisionComponent }) => ApprovedCreditDecisionComponent,
          ),
      },
      {
        path: 'express/:id/sign',
        // The last segment has to equal the value of signDocuments in stepPages of the claim
        // details page. If it is renamed here alone, the button there leads to a URL that this
        // route no longer matches.
        loadComponent: () =>
          import('./express/express-credits-sign-documents.component').then(
            ({ ExpressCreditsSignDocumentsComponent }) => ExpressCreditsSignDocumentsComponent,
          ),
      },
      {
        path: 'express/:id/worksheet',
        // For claim 17 the action signWorksheet navigates to /cabinet/credit/express/17/worksheet,
        // which matches here with 17 as the id.
        loadComponent: () =>
          import('./express/express-credits-worksheet.component').then(
            ({ ExpressCreditsWorksheetComponent }) => ExpressCreditsWorksheetComponent,
          ),
      },
      {
        path: 'express/:id/documents',
        loadComponent: () =>
          import('./express/express-credits-document-attachments.component').then(
            ({ ExpressCreditsDocumentAttachmentsComponent }) => ExpressCreditsDocumentAttachmentsComponent,
          ),
      },
      {
        path: 'express/:id/offer',
        // The URL can be entered before there is an offer. The route doesn't check that; the
        // page's own find fails when the claim has no offerId.
        loadComponent: () =>
          import('./express/express-credits-decision.component').then(
            ({ ExpressCreditsDecisionComponent }) => ExpressCreditsDecisionComponent,
          ),
      },
      {
        path: 'details-line/:id',
        pathMatch: 'full',
        // The routes below details-line/:id are siblings of this one, not its children, so going
        // from one to another replaces the whole page and the id is repeated in each path.
        loadComponent: () =>
          import('./line/credit-line-details-mobile.component').then(
            ({ CreditLineDetailsMobileComponent }) => CreditLineDetailsMobileComponent,
          ),
      },
      {
        path: 'details-line/:id/tranches',
        loadComponent: () =>
          import('./line/credit-line-tranches-info-mobile.component').then(
            ({ CreditLineTranchesInfoMobileComponent }) => CreditLineTranchesInfoMobileComponent,
          ),
      },
      {
        path: 'details-line/:id/about',
        loadComponent: () =>
          import('./line/credit-line-about-info-mobile.component').then(
            ({ CreditLineAboutInfoMobileComponent }) => CreditLineAboutInfoMobileComponent,
          ),
      },
      {
        path: 'details-line/:id/requisites',
        data: { isLine: true },
        // The same page also serves `:id/info`. The route data isLine is the one thing that the
        // two routes pass differently, so it must stay on this one.
        loadComponent: () => import('./product/credit-info.page').then(({ CreditInfoPage }) => CreditInfoPage),
      },
      {
        path: 'details-line/:id/overdue',
        loadComponent: () =>
          import('./line/credit-line-outstanding-info.component').then(
            ({ CreditLineOutstandingInfoComponent }) => CreditLineOutstandingInfoComponent,
          ),
      },
      {
        path: 'details-line/:id/actions',
        loadComponent: () =>
          import('./line/credit-line-with-tranche.component').then(({ CreditLineWithTrancheComponent }) => CreditLineWithTrancheComponent),
      },
      ...formRoutes('details-line/:id/new-tranche', {
        // formRoutes gets the path and the loader of the page and returns a list, which is spread
        // into the children at this place, still ahead of the paths that begin with `:id`.
        loadComponent: () =>
          import('./claims/credit-create-tranche.component').then(({ CreditCreateTrancheComponent }) => CreditCreateTrancheComponent),
      }),
      { path: ':id', pathMatch: 'full', loadComponent: () => import('./product/credit.page').then(({ CreditPage }) => CreditPage) },
      {
        path: ':id/schedule',
        pathMatch: 'full',
        // Ends at "schedule"; "5/schedule/download" is left to the next route, which has a page of
        // its own.
        loadComponent: () =>
          import('./product/credit-payment-schedule.page').then(({ CreditPaymentSchedulePage }) => CreditPaymentSchedulePage),
      },
      {
        path: ':id/schedule/download',
        loadComponent: () =>
          import('./product/download-payment-schedule.page').then(({ DownloadPaymentSchedulePage }) => DownloadPaymentSchedulePage),
      },
      {
        path: ':id/about',
        loadComponent: () => import('./product/credit-about.page').then(({ CreditAboutPage }) => CreditAboutPage),
      },
      {
        path: ':id/early-repayment',
        loadComponent: () =>
          import('./claims/credit-early-repayment.component').then(({ CreditEarlyRepaymentComponent }) => CreditEarlyRepaymentComponent),
      },
      { path: ':id/info', loadComponent: () => import('./product/credit-info.page').then(({ CreditInfoPage }) => CreditInfoPage) },
    ],
  },
];

/*
 * Maps the addresses below the documents section to pages: the list at the empty path, and one
 * document's page at a path that names it. `DocumentInfoComponent` serves two addresses, and
 * `statement-info` gives it only `docId`.
 */
import { Routes } from '@angular/router';

import { DocumentListComponent } from 'src/app.mobile/pages/cabinet/documents/document-list.component';
import { DocumentInfoWithDetailsComponent } from './details/document-info-with-details.component';
import { DocumentInfoComponent } from './details/document-info.component';

/** Below "/cabinet/documents". */
export const documentsRoutes: Routes = [
  {
    path: '',
    children: [
      { path: '', pathMatch: 'full', component: DocumentListComponent },
      { path: 'document-info/:docModule/:docType/:docId', component: DocumentInfoComponent },
      { path: 'document-info/:docModule/:docType/:docId/withDetails', component: DocumentInfoWithDetailsComponent },
      { path: 'statement-info/:docId', component: DocumentInfoComponent },
      {
        path: 'claim/:docModule/:docType/:docId',
        // Fetched when this address is first opened, unlike the pages above.
        loadComponent: () =>
          import('src/app.mobile/custom.module/claims/claim-details.component').then(({ ClaimDetailsComponent }) => ClaimDetailsComponent),
      },
    ],
  },
];

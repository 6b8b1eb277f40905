import { Routes } from '@angular/router';

import { DocumentService } from 'corvane/document/document.service';
import { DocumentInfoWithDetailsComponent } from './details/document-info-with-details.component';
import { DocumentInfoComponent } from './details/document-info.component';
import { DocumentsContainerService } from './details/documents-container.service';
import { provideDocumentActions } from './provide-document-actions';

/** Below "/cabinet/documents". */
export const documentsRoutes: Routes = [
  {
    path: '',
    providers: [provideDocumentActions(), DocumentService, DocumentsContainerService],
    children: [
      { path: 'document-info/:docModule/:docType/:docId', component: DocumentInfoComponent },
      { path: 'document-info/:docModule/:docType/:docId/withDetails', component: DocumentInfoWithDetailsComponent },
      { path: 'statement-info/:docId', component: DocumentInfoComponent },
    ],
  },
];

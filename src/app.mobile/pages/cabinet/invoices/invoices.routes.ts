/*
 * Maps the addresses of the section to pages that are loaded on demand. The outer route has no
 * path of its own and exists to provide the two services, so its children share one instance of
 * each. For an invoice and an act alike there are three form routes: a new document, "update" and
 * "repeat". They differ in their parameters and data, which `InvoiceFormComponent` reads from the
 * route.
 */
import { Routes } from '@angular/router';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { InvoiceFormManagerService } from 'corvane/invoices/form/invoice-form-manager.service';
import { FormTypes } from 'corvane/invoices/invoices.enum';
import { ArchiveDocumentsActionService } from './archive-documents-action.service';

/**
 * Shared by all six form routes, two types with three paths each. The component tells them apart
 * by `docType` in the route data.
 */
const loadForm = () => import('./invoice-form.component').then(({ InvoiceFormComponent }) => InvoiceFormComponent);

/** Routes below "/cabinet/invoices". A form may start as a copy of an existing invoice or act. */
export const invoicesRoutes: Routes = [
  {
    path: '',
    providers: [ArchiveDocumentsActionService, InvoiceFormManagerService],
    children: [
      {
        path: '',
        pathMatch: 'full',
        // This route needs a full match, because an empty path is a prefix of every address.
        loadComponent: () => import('./invoices-acts.component').then(({ InvoicesActsComponent }) => InvoicesActsComponent),
      },
      ...([DocumentTypes.invoice, DocumentTypes.act] as const).flatMap((docType) => [
        { path: FormTypes[docType], pathMatch: 'full' as const, loadComponent: loadForm, data: { docType } },
        { path: `${FormTypes[docType]}/update/:docId`, loadComponent: loadForm, data: { docType, editMode: true } },
        { path: `${FormTypes[docType]}/repeat/:sourceType/:docId`, loadComponent: loadForm, data: { docType } },
      ]),
      {
        path: FormTypes.archive,
        loadComponent: () => import('./documents-archive.component').then(({ DocumentsArchiveComponent }) => DocumentsArchiveComponent),
      },
      {
        path: FormTypes.goods,
        loadComponent: () => import('./goods-and-services.component').then(({ GoodsAndServicesComponent }) => GoodsAndServicesComponent),
      },
      {
        path: 'delivery',
        loadComponent: () => import('./doc-delivery.component').then(({ DocDeliveryComponent }) => DocDeliveryComponent),
      },
      {
        path: 'documents/:docType/:docId',
        // The form leads here after a document has been created, with the type and the id in this
        // order.
        loadComponent: () =>
          import('./documents-archive-item-info.component').then(
            ({ DocumentsArchiveItemInfoComponent }) => DocumentsArchiveItemInfoComponent,
          ),
      },
    ],
  },
];

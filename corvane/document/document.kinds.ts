/*
 * Describes two document types: an invoice that is never signed, and a request that revokes
 * another document. Each entry pairs a type with its title and a function that builds its model;
 * the revocation request also brings its signing terms and a details view.
 */
import { DocumentModules } from './core/document-modules.enum';
import { DocumentTypes } from './core/document-types.enum';
import { DocumentKind } from './kinds/document-kind';
import { aboutUntilDone, free, lasting, ownRows } from './kinds/signing-terms';
import { DocumentInvoice } from './models/document-invoice';
import { DocumentRevocationModel } from './models/document-revocation.model';

/** Documents that belong to no particular feature. */
export const documentKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_invoice,
    title: 'Счёт на оплату',
    module: DocumentModules.ibankfl,
    create: () => new DocumentInvoice(),
    signing: 'never',
  },
  {
    type: DocumentTypes.request_cancel,
    title: 'Запрос на отзыв документа',
    hasPrintForm: false,
    isClaim: true,
    create: () => new DocumentRevocationModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      subject: aboutUntilDone(({ CancelDocId }: DocumentRevocationModel) => CancelDocId),
      rows: ownRows,
    },
    details: {
      // The dynamic import loads the claims views when the details are first opened, not together
      // with this list.
      view: () => import('corvane/claims/views/service-order-views').then(({ RequestCancelComponent }) => RequestCancelComponent),
    },
  },
];

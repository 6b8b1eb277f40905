/*
 * Registers the invoice and the act. InvoiceModel serves both and is told the type only for an
 * act; neither kind is ever signed.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { ACT_DOCUMENT_TITLE, InvoiceModel } from './invoice.model';

export const invoiceKinds: DocumentKind[] = [
  { type: DocumentTypes.invoice, title: 'Счёт на оплату', create: () => new InvoiceModel(), signing: 'never' },
  { type: DocumentTypes.act, title: ACT_DOCUMENT_TITLE, create: () => new InvoiceModel(DocumentTypes.act), signing: 'never' },
];

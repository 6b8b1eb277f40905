import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { InvoiceModel } from './invoice.model';

export const invoiceKinds: DocumentKind[] = [
  { type: DocumentTypes.invoice, title: 'Счёт на оплату', create: () => new InvoiceModel() },
  { type: DocumentTypes.act, title: 'Акт выполненных работ', create: () => new InvoiceModel(DocumentTypes.act) },
];

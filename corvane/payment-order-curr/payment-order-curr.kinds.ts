import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentPaymentOrderCurrModel } from './document-payment-order-curr.model';

export const paymentOrderCurrKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_platpor_curr,
    title: 'Валютный платёж',
    module: DocumentModules.rozuvoz_curr,
    create: () => new DocumentPaymentOrderCurrModel(),
    formAddress: '/cabinet/operations/payment-order-curr',
    details: { payee: 'foreign' },
  },
];

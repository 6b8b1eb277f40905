import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind, FormDocument } from 'corvane/document/kinds/document-kind';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { getPaymentForm } from './payment-forms';
import { DocumentPaymentReqModel } from './request/document-payment-req.model';

export const paymentOrderKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_platpor,
    title: 'Платёжное поручение',
    create: () => new DocumentPaymentOrderModel(),
    formAddress: (document: FormDocument & { CorrType?: ContragentTypes }) => getPaymentForm(document.CorrType),
  },
  { type: DocumentTypes.doc_payment_request_outgoing, title: 'Платёжное требование', create: () => new DocumentPaymentReqModel() },
];

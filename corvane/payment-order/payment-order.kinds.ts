import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind, FormDocument } from 'corvane/document/kinds/document-kind';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { DocumentPaymentReqModel } from './request/document-payment-req.model';

const taxForm = '/cabinet/operations/payment-order-budget/nalog';

/** The pages on which each kind of payee is paid; a payment to any other has no form yet. */
const formAddresses: Partial<Record<ContragentTypes, string>> = {
  [ContragentTypes.UL]: '/cabinet/operations/payment-order-rub',
  [ContragentTypes.IP]: '/cabinet/operations/payment-order-rub',
  [ContragentTypes.FL]: '/cabinet/operations/payment-order-rub',
  [ContragentTypes.NALOG]: taxForm,
  [ContragentTypes.BUDGET]: taxForm,
  [ContragentTypes.NALOG_THIRD_PARTY]: taxForm,
  [ContragentTypes.GIS_GMP]: taxForm,
  [ContragentTypes.TAMOZH]: '/cabinet/operations/payment-order-budget/tamozh',
  [ContragentTypes.SELF]: '/cabinet/operations/my-accounts',
};

export const paymentOrderKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_platpor,
    title: 'Платёжное поручение',
    create: () => new DocumentPaymentOrderModel(),
    formAddress: (document: FormDocument & { CorrType?: ContragentTypes }) => formAddresses[document.CorrType ?? ContragentTypes.UL],
  },
  { type: DocumentTypes.doc_payment_request_outgoing, title: 'Платёжное требование', create: () => new DocumentPaymentReqModel() },
];

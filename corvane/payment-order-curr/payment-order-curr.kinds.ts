import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { ownRows, repeatable } from 'corvane/document/kinds/signing-terms';
import { DocumentPaymentOrderCurrModel } from './document-payment-order-curr.model';

export const paymentOrderCurrKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_platpor_curr,
    title: 'Валютный платёж',
    module: DocumentModules.rozuvoz_curr,
    create: () => new DocumentPaymentOrderCurrModel(),
    formAddress: '/cabinet/operations/payment-order-curr',
    signing: {
      // The bank takes its fees from the payment itself where the payee bears them.
      cost: ({ AccId, ChargesAccId, ChargesConvAccId, IsMultiCurr, PayAmount }: DocumentPaymentOrderCurrModel) => [
        // The bank exchanges it at the rate of the moment.
        { account: AccId, amount: IsMultiCurr ? undefined : PayAmount },
        { account: ChargesAccId },
        { account: ChargesConvAccId },
      ],
      subject: repeatable,
      rows: (payment: DocumentPaymentOrderCurrModel) => [
        ['Счёт списания', { accNumberById: payment.AccId }],
        ['Счёт получателя', payment.CorrAccNumber],
        ['Назначение платежа', payment.Description],
        ['Счёт списания комиссии', payment.ChargesAccId && { accNumberById: payment.ChargesAccId }],
        ...ownRows(payment),
      ],
    },
    details: { payee: 'foreign' },
  },
];

/*
 * Describes the two claims, for starting and for ending a regular payment, as entries of a list:
 * how to create the model, what signing shows and compares, and which view displays the details.
 * The entries hold functions, so models and views come into being only when they are asked for.
 */
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { free, lasting, ownRows, repeatable } from 'corvane/document/kinds/signing-terms';
import { DocumentRegularPaymentCloseContractModel, DocumentRegularPaymentModel } from './document-regular-payment.model';

/**
 * Both views live in one module that is imported on demand, so this list doesn't load the
 * components with it.
 */
const views = () => import('./regular-payment-claim-views');

export const regularPaymentKinds: DocumentKind[] = [
  {
    type: DocumentTypes.regular_payment_on,
    title: 'Заявление на подключение регулярного платежа',
    isClaim: true,
    create: () => new DocumentRegularPaymentModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      subject: repeatable,
      // The common rows come first, followed by both accounts and the purpose.
      rows: (claim: DocumentRegularPaymentModel) => [
        ...ownRows(claim),
        ['Счёт списания', claim.payerAccount],
        ['Счёт получателя', claim.receiverAccount],
        ['Назначение платежа', claim.ground],
      ],
    },
    details: { view: () => views().then(({ RegularPaymentOnComponent }) => RegularPaymentOnComponent) },
  },
  {
    type: DocumentTypes.regular_payment_off,
    title: 'Заявление на отключение регулярного платежа',
    isClaim: true,
    create: () => new DocumentRegularPaymentCloseContractModel(),
    signing: {
      cost: free,
      obstacle: lasting,
      // The field contragentId holds the id of the contract here. Without it there is no subject.
      subject: ({ contragentId }: DocumentRegularPaymentCloseContractModel) =>
        contragentId ? { of: contragentId, isPrepared: true } : undefined,
      rows: ownRows,
    },
    details: { view: () => views().then(({ RegularPaymentOffComponent }) => RegularPaymentOffComponent) },
  },
];

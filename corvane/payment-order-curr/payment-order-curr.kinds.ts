/*
 * Registers the currency payment as a kind of document: how to create it, where its form is, and
 * what to show and check before signing. The cost and the obstacle to signing need further code,
 * which is loaded by dynamic imports when it is asked for. The rows are built directly from the
 * payment.
 */
import { catchError, map, of } from 'rxjs';

import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { lookUp, repeatable } from 'corvane/document/kinds/signing-terms';
import { DocumentPaymentOrderCurrModel } from './document-payment-order-curr.model';

export const paymentOrderCurrKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_platpor_curr,
    title: 'Валютный платёж',
    module: DocumentModules.rozuvoz_curr,
    create: () => new DocumentPaymentOrderCurrModel(),
    formAddress: '/cabinet/operations/payment-order-curr',
    signing: {
      isJoint: true,
      // When the payee pays the charges, the banks take them from the payment itself.
      cost: (payment: DocumentPaymentOrderCurrModel) => {
        const { AccId, ChargesAccId, ChargesConvAccId } = payment;
        // The estimate is looked up apart from the list of accounts, because it may fail while the
        // accounts are known anyway.
        const debit = lookUp(
          () => import('./estimate-debit'),
          ({ findDebit }) => findDebit(payment),
        );
        // A failed estimate leaves the amount undefined but keeps the account in the list. The
        // accounts for charges follow without an amount, and those that aren't set are left out.
        return debit.pipe(
          catchError(() => of(undefined)),
          map((amount) => [
            { account: AccId, amount },
            ...[ChargesAccId, ChargesConvAccId].flatMap((account) => (account ? { account } : [])),
          ]),
        );
      },
      // Takes the client's id along with the contracts, as the search for an ended one needs both.
      obstacle: ({ clientId, UniqueContractNumbers }: DocumentPaymentOrderCurrModel) =>
        lookUp(
          () => import('./find-ended-contract'),
          ({ findEndedContract }) => findEndedContract(UniqueContractNumbers, clientId),
        ),
      subject: repeatable,
      // The charges have their own row here, so the payment's own row with the same title is
      // filtered out. Without an account for charges the value is empty and no account number is
      // looked up.
      rows: (payment: DocumentPaymentOrderCurrModel) => [
        ['Счёт списания', { accNumberById: payment.AccId }],
        ['Счёт получателя', payment.CorrAccNumber],
        ['Назначение платежа', payment.Description],
        ['Комиссия', payment.ChargesText],
        ['Счёт списания комиссии', payment.ChargesAccId && { accNumberById: payment.ChargesAccId }],
        ...payment.getOwnDetails().filter(({ Title }) => Title !== 'Комиссия'),
      ],
    },
    details: { payee: 'foreign' },
  },
];

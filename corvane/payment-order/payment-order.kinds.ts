import { inject } from '@angular/core';
import { map } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { differsFromCharge } from 'corvane/document/budget-signing/budget-signing.service';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentKind, FormDocument } from 'corvane/document/kinds/document-kind';
import { Cost, free, repeatable, Subject } from 'corvane/document/kinds/signing-terms';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { PaymentLimitStatus, readPaymentLimit } from './form/payment-order-form-data';
import { getPaymentForm } from './payment-forms';
import { DocumentPaymentReqModel } from './request/document-payment-req.model';

const isCharge = (uin?: string) => !!uin && uin !== '0';

function getPaymentCost(payment: DocumentPaymentOrderModel): Cost[] {
  const { AccId, Amount, CreditContractNum: credit, FuturePaymentDate: day } = payment;
  // It waits at the bank until there is a credit that pays it.
  if (credit === DocumentPaymentOrderModel.FutureCredit) return [];
  const fee = inject(DocumentService)
    .getCommission(payment)
    .pipe(map((commission) => commission.Amount));
  // Where a credit pays, the fee remains the account's own.
  return [{ account: AccId, amount: Amount, day, credit, hasOverdraft: !credit, fee }];
}

/** Charges are paid to the treasury. Others give out codes that stay the same from payment to payment. */
const isTreasury = (account = '') => account.startsWith('03');

/**
 * The state's charge and a register of wages are paid once. Only its purpose says that a payment is for a register; suppliers have
 * registers of their own, and each may be paid in parts. Numbers of registers may begin anew with the year.
 */
function getPaidThing(payment: DocumentPaymentOrderModel): Subject | undefined {
  const { Amount, CorrDirection, DocDate, Description = '', Id, OneWindowPaymentRef, Uin } = payment;
  const year = (DocDate ?? new Date()).getFullYear();
  const [, register] = /(?:заработн|зарплат).*(реестру № [^. ]+)/is.exec(Description) ?? [];
  const thing = (isCharge(Uin) && Uin) || OneWindowPaymentRef || (register && `${register} ${CorrDirection.CorrAccNumber} ${year}`);
  if (!thing) return undefined;
  const isReused = thing === Uin && !isTreasury(CorrDirection.CorrAccNumber);
  const details = isReused ? `${Id}` : `${parseNumber(Amount)} ${CorrDirection.CorrAccNumber}`;
  return { of: thing, isUntilDone: true, isOnce: true, details };
}

export const paymentOrderKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_platpor,
    title: 'Платёжное поручение',
    create: () => new DocumentPaymentOrderModel(),
    formAddress: (document: FormDocument & { CorrType?: ContragentTypes }) => getPaymentForm(document.CorrType),
    signing: {
      cost: getPaymentCost,
      subject: getPaidThing,
      rows: ({
        AccNumber,
        CorrDirection,
        CreditContractNum,
        Description,
        GisGmpStatus,
        GisGmpStatusCaption,
        Uin,
      }: DocumentPaymentOrderModel) => [
        ['Счёт списания', AccNumber],
        ['За счет кредита', CreditContractNum === DocumentPaymentOrderModel.FutureCredit ? 'Да' : CreditContractNum],
        ['Счёт получателя', CorrDirection.CorrAccNumber],
        ['Назначение платежа', Description],
        ['УИН', isCharge(Uin) && Uin],
        ['ГИС ГМП', differsFromCharge({ GisGmpStatus }) && GisGmpStatusCaption],
      ],
      limit: (clientId) =>
        inject(DocumentService)
          .getSettings(DocumentTypes.doc_platpor, clientId)
          .pipe(
            map(readPaymentLimit),
            map((limit) => (limit?.limitStatus === PaymentLimitStatus.Active ? limit.limitBalance : undefined)),
          ),
    },
  },
  {
    type: DocumentTypes.doc_payment_request_outgoing,
    title: 'Платёжное требование',
    create: () => new DocumentPaymentReqModel(),
    formAddress: '/cabinet/operations/payment-request',
    signing: {
      cost: free,
      subject: repeatable,
      rows: ({ CorrAccNumber, CorrFullname, Description }: DocumentPaymentReqModel) => [
        ['Плательщик', CorrFullname],
        ['Счёт плательщика', CorrAccNumber],
        ['Назначение платежа', Description],
      ],
    },
  },
];

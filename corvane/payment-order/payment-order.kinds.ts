import { inject } from '@angular/core';
import { map } from 'rxjs';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { differsFromCharge } from 'corvane/document/budget-signing/budget-signing.service';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentKind, FormDocument } from 'corvane/document/kinds/document-kind';
import { Cost, free, lasting, repeatable, Subject } from 'corvane/document/kinds/signing-terms';
import { findCommission } from './commission/find-commission';
import { DocumentPaymentOrderModel } from './document-payment-order.model';
import { PaymentLimitStatus, readPaymentLimit } from './form/payment-order-form-data';
import { getPaymentForm } from './payment-forms';
import { findOldDate } from './payment-dates';
import { DocumentPaymentReqModel } from './request/document-payment-req.model';

const isCharge = (uin?: string) => !!uin && uin !== '0';

function getPaymentCost(payment: DocumentPaymentOrderModel): Cost[] {
  const { AccId, Amount, CreditContractNum: credit, FuturePaymentDate: day } = payment;
  // The payment waits at the bank until the credit is granted, so the account needs no money.
  if (credit === DocumentPaymentOrderModel.FutureCredit) return [];
  // Even with a payment by credit the account pays the commission.
  return [{ account: AccId, amount: Amount, day, credit, hasOverdraft: !credit, fee: findCommission(payment) }];
}

/** Only numbers of charges to the treasury are unique. Other payees use the same code for several payments. */
const isTreasury = (account = '') => account.startsWith('03');

/**
 * The charge or the payroll register that can only be paid once. A register is recognised by the purpose; registers of suppliers are
 * excluded, as they may be paid in parts. The year is included, as the numbers may start again each year.
 */
function getPaidThing(payment: DocumentPaymentOrderModel): Subject | undefined {
  const { AccId, Amount, CorrDirection, DocDate, Description = '', Id, OneWindowPaymentRef, Uin } = payment;
  const year = (DocDate ?? getBankToday()).getFullYear();
  const [, register] = /(?:заработн|зарплат).*(реестру № [^. ]+)/is.exec(Description) ?? [];
  const thing = (isCharge(Uin) && Uin) || OneWindowPaymentRef || (register && `${register} ${CorrDirection.CorrAccNumber} ${year}`);
  // A payment that was loaded or saved twice.
  if (!thing)
    return {
      of: [DocDate?.toDateString(), AccId, CorrDirection.CorrAccNumber, Amount, Description].join(' '),
      details: `${Id}`,
      until: 'signed',
    };
  const isReused = thing === Uin && !isTreasury(CorrDirection.CorrAccNumber);
  const details = isReused ? `${Id}` : `${parseNumber(Amount)} ${CorrDirection.CorrAccNumber}`;
  return { of: thing, until: 'forever', details };
}

export const paymentOrderKinds: DocumentKind[] = [
  {
    type: DocumentTypes.doc_platpor,
    title: 'Платёжное поручение',
    create: () => new DocumentPaymentOrderModel(),
    formAddress: (document: FormDocument & { CorrType?: ContragentTypes }) => getPaymentForm(document.CorrType),
    signing: {
      isJoint: true,
      cost: getPaymentCost,
      obstacle: findOldDate,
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
        ['За счет кредита', CreditContractNum === DocumentPaymentOrderModel.FutureCredit ? 'Когда банк его выдаст' : CreditContractNum],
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
      obstacle: lasting,
      subject: repeatable,
      rows: ({ CorrAccNumber, CorrFullname, Description }: DocumentPaymentReqModel) => [
        ['Плательщик', CorrFullname],
        ['Счёт плательщика', CorrAccNumber],
        ['Назначение платежа', Description],
      ],
    },
  },
];

/*
 * Describes each exchange order type to the shared document code: how to create its model, where
 * its form is, and what signing it involves. The signing functions read nothing but the order they
 * are given, so they work for a new order and a stored one alike. The fee code is imported only
 * when a priced order needs it.
 */
import dayjs from 'dayjs';
import { EMPTY } from 'rxjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentKind } from 'corvane/document/kinds/document-kind';
import { lookUp, ownRows, repeatable } from 'corvane/document/kinds/signing-terms';
import { ExchangeType, exchangeTypes } from './exchange-types';
import { CurrencyExchangeDocumentBaseModel } from './orders/currency-exchange-document-base.model';

const titles: Record<ExchangeType, string> = {
  doc_currbuy: 'Покупка валюты',
  doc_currsell: 'Продажа валюты',
  doc_platpor_conv: 'Конверсия валюты',
};

/** An order at a later rate names only one of the sums, and the bank can't tell its commission yet. */
const isPriced = ({ AmountCredit, AmountDebit, RequestRate }: CurrencyExchangeDocumentBaseModel) =>
  Boolean(AmountCredit && AmountDebit && RequestRate);

/** All three types share one form. A stored order keeps its type, so the form's address contains it. */
export const currencyExchangeKinds: DocumentKind[] = exchangeTypes.map((type) => ({
  type,
  title: titles[type],
  module: DocumentModules.rozuvoz_curr,
  create: () => new CurrencyExchangeDocumentBaseModel(type),
  formAddress: `/cabinet/currency-exchange/order/${type}`,
  signing: {
    isJoint: true,
    // The first entry is the payment, the second the fee. If the bought sum arrives on the account
    // that pays the fee, it counts there as income: with 500 credited to that same account,
    // `income` is 500. The check for a filled `CreditAccId` keeps two empty ids from counting as a
    // match.
    cost: (order: CurrencyExchangeDocumentBaseModel) => [
      { account: order.AccId, amount: order.AmountDebit, day: order.PayDay, isAwaited: Boolean(order.PayDay) },
      {
        account: order.ChargesAccId,
        amount: 0,
        income: order.CreditAccId && order.CreditAccId === order.ChargesAccId ? order.AmountCredit : 0,
        day: order.PayDay,
        isAwaited: Boolean(order.PayDay),
        fee: isPriced(order)
          ? lookUp(
              () => import('./orders/find-fee'),
              ({ findFee }) => findFee(order),
            )
          : EMPTY,
      },
    ],
    // The comparison is by whole days, so an order for today can still be signed. An order without
    // a day has no obstacle.
    obstacle: ({ PayDay }: CurrencyExchangeDocumentBaseModel) =>
      PayDay && dayjs(PayDay).isBefore(getBankToday(), 'day') ? 'Поручение уже не действует: его день прошёл' : undefined,
    subject: repeatable,
    // Without an account id for the credit side, `CorrAccNumber` is shown as it stands. The fee
    // row has a value only if another account pays the fee.
    rows: (order: CurrencyExchangeDocumentBaseModel) => [
      ...ownRows(order),
      ['Счёт списания', { accNumberById: order.AccId }],
      ['Счёт зачисления', order.CreditAccId ? { accNumberById: order.CreditAccId } : order.CorrAccNumber],
      ['Счёт списания комиссии', order.ChargesAccId !== order.AccId && { accNumberById: order.ChargesAccId }],
    ],
  },
}));

/*
 * Serves exchange rates, quotes and settlement dates, and takes exchange orders from sending to
 * payment. Each order type is registered with the document engine, which calls the hooks given
 * here. Orders at a firm or policy rate are paid as soon as they are sent. The others are put in
 * the accept status, and a timer looks at them every minute until they are paid or declined. Both
 * ways end in carryOut, so ledger movements, policy use and the final status are handled in one
 * place.
 */
import dayjs from 'dayjs';

import { CurrencyExchangeModuleOptions } from 'corvane/currency-exchange/currency-exchange-module.options';
import { CurrencyExchangePath } from 'corvane/currency-exchange/currency-exchange.end-points';
import { exchangeTypes } from 'corvane/currency-exchange/exchange-types';
import type { CurrencyDealDateDto, DealDateRequest } from 'corvane/currency-exchange/orders/deal-date';
import type { ExchangeOrderDto } from 'corvane/currency-exchange/orders/exchange-order.dto';
import type { CurrencyRateFromPolicyDto } from 'corvane/currency-exchange/orders/policy-rate';
import type { PreferredRateRequest } from 'corvane/currency-exchange/orders/preferred-rate';
import type { CommissionRequest } from 'corvane/currency-exchange/quote/commission';
import type { FirmRateRequest } from 'corvane/currency-exchange/quote/firm-rate';
import type { CurrencyPairRatePrimeDto } from 'corvane/currency-exchange/rates/currency-pair-rate-prime.model';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { answerCommission } from '../currency/exchange-fees';
import { checkCover, checkExchange, checkWishedRate, getDealKind, getMovements, isReached, reserveTerms } from '../currency/exchange-rules';
import { findPolicy, readPolicy } from '../currency/policies';
import { quote, setQuoteLife } from '../currency/quotes';
import { listCounterRates, listFirmRates } from '../currency/rates';
import { BankDocument, documentsOf, registerDocument } from '../documents/engine';
import { feature, Refusal, refuse } from '../frame/feature';
import { ledgerOf } from '../ledger/ledger';
import { isBankingDay } from './banks';
import { countSignatures } from '../signing/count-signatures';

const titles = {
  doc_currbuy: 'Поручение на покупку валюты',
  doc_currsell: 'Поручение на продажу валюты',
  doc_platpor_conv: 'Поручение на конверсию',
};
/** How many days in advance an exchange at the central bank's rate can be ordered. */
const mostDays = 30;

/** Exchange rates and orders. */
export default feature('currency-exchange', ({ app, at, bank }) => {
  // An end point may carry a query string, which is cut off because a route is matched by its path
  // alone.
  const path = (name: CurrencyExchangePath) => at(CurrencyExchangeModuleOptions.Instance.EndPoints.get(name).split('?')[0]);

  app.get(path('getCurrPair'), () => ({ currencyPairList: listCounterRates() }));
  for (const name of ['getCurrPairPrime', 'getCurrPairPrimeWidget'] as const)
    app.get(path(name), (): CurrencyPairRatePrimeDto => ({ exchangeRateList: listFirmRates(), success: 'true' }));
  app.post<{ Body: FirmRateRequest }>(path('getCurrRatePrime'), ({ body, company }) => quote(bank, company, body));
  app.post<{ Body: CommissionRequest }>(path('getCommission'), ({ body, company }) => answerCommission(bank, company, body));

  app.get<{ Querystring: Partial<PreferredRateRequest> }>(path('checkPreferredRate'), ({ query }) => {
    // The wished rate may be typed with a decimal comma: "92,5" becomes 92.5. A missing rate
    // becomes NaN, and it is left to checkWishedRate to deal with it.
    checkWishedRate(query.docType ?? '', Number(query.rate), Number(query.preferredRate?.replace(',', '.')));
    return {};
  });

  app.post<{ Body: DealDateRequest }>(path('getDealDate'), ({ body }): CurrencyDealDateDto => {
    const day = dayjs(body.rateDate);
    const days = day.diff(dayjs().startOf('day'), 'day');
    // The range test is negated on purpose: an unreadable date gives NaN, which fails both
    // comparisons and is therefore rejected as well. Today counts as 0 and is allowed, and so is
    // day 30, but not day 31.
    if (!(days >= 0 && days <= mostDays)) return { isError: true, userMessage: `Выберите дату не позже чем через ${mostDays} дней` };
    if (!isBankingDay(bank, day.toDate())) return { isError: true, userMessage: 'В этот день Банк России не устанавливает курс' };
    // Settlement is on the first banking day after the rate day, never on the rate day itself. For
    // a Friday followed by a weekend without banking days, the loop moves from Saturday to Monday.
    let settlement = day.add(1, 'day');
    while (!isBankingDay(bank, settlement.toDate())) settlement = settlement.add(1, 'day');
    return { isError: false, settlementDate: settlement.format('YYYY-MM-DD') };
  });

  app.get<{ Querystring: { policyNumber?: string } }>(path('getRateFromPolicy'), ({ company, query }): CurrencyRateFromPolicyDto => {
    // The owner, the number and the mark of use are taken out, so the answer holds only the
    // remaining terms of the policy.
    const { companyId: _company, number: _number, usedBy: _usedBy, ...policy } = readPolicy(bank, company.id, query.policyNumber);
    return policy;
  });

  const settings = () => ({ docSettings: [{ name: 'docAfterDays', value: String(mostDays) }] });
  app.get(path('getSettings'), settings);
  app.get(path('getBuySettings'), settings);

  // Posts the movements, then ties the policy to the order, then ends the document. The order
  // matters: if a transfer throws, the policy stays unmarked and the status unchanged.
  function carryOut(document: BankDocument): void {
    for (const movement of getMovements(bank, document)) ledgerOf(bank).transfer(movement);
    if (getDealKind(document.body) === 'policy') findPolicy(bank, document.companyId, document.body, document.id).usedBy = document.id;
    document.status = DocumentStatuses.end;
  }

  for (const type of exchangeTypes) {
    registerDocument(bank, {
      type,
      title: titles[type],
      signatures: (document) => countSignatures(bank, document),
      module: DocumentModules.rozuvoz_curr,
      check: (body, companyId) => checkExchange(bank, companyId, type, body),
      checkSending: (document) => {
        // The rules are checked again because time may have passed since the order was saved. The
        // document's id is passed this time, as the order now exists.
        checkExchange(bank, document.companyId, type, document.body, document.id);
        // An order that waits for its rate or its day is paid later, so only other orders need the money now.
        if (isDoneAtOnce(document.body)) checkCover(bank, document);
        // Terms are reserved last, so an order that one of the checks above refuses reserves
        // nothing.
        reserveTerms(bank, document);
      },
      onSent: (document) => {
        if (isDoneAtOnce(document.body)) carryOut(document);
        else document.status = DocumentStatuses.accept;
      },
    });
  }

  /** Carries out the waiting orders whose rate or day has come. Orders that have expired or can't be paid are declined. */
  function carryOutWaiting(isDue = isOrderDue): void {
    // The bank's documents of all types are in one list, so both the status and the type are
    // needed to pick out waiting exchange orders.
    const waiting = documentsOf(bank).all.filter(
      ({ status, type }) => status === DocumentStatuses.accept && (exchangeTypes as readonly string[]).includes(type),
    );
    for (const document of waiting) {
      // The try block is inside the loop so that a refusal declines one order and the rest are
      // still handled.
      try {
        // The validity matters only while the order isn't due. Whole days are compared, so an
        // order valid until 10 March still waits on that day and is declined from 11 March.
        const { orderValidity } = document.body as ExchangeOrderDto;
        if (isDue(document)) {
          // Cover wasn't checked when this order was sent, so it has to be checked here, before
          // any money moves.
          checkCover(bank, document);
          carryOut(document);
        } else if (orderValidity && dayjs(orderValidity).isBefore(dayjs(), 'day'))
          refuse(409, undefined, 'Курс не достиг указанного в заявке');
      } catch (failure) {
        // Only a refusal is a reason to decline. Any other exception is passed on, so that a
        // programming error doesn't look like a decision of the bank.
        if (!(failure instanceof Refusal)) throw failure;
        document.status = DocumentStatuses.decline;
        document.declineInfo = failure.errorText;
      }
    }
  }

  // With unref the timer doesn't keep the Node process alive by itself.
  const everyMinute = setInterval(() => carryOutWaiting(), 60_000).unref();
  app.addHook('onClose', async () => clearInterval(everyMinute));

  /** `{ "seconds": 3 }` sets how long new quotes are valid. */
  app.post<{ Body: { seconds: number } }>('/sandbox/currency-quotes', ({ body }) => {
    setQuoteLife(bank, body.seconds);
    return body;
  });
  /** Carries out all waiting orders, as if the market had reached their rates. */
  app.post('/sandbox/currency-orders', () => {
    // Every waiting order counts as due here, so none is declined for its validity, but one
    // without cover still is.
    carryOutWaiting(() => true);
    return {};
  });
});

/**
 * Both checkSending and onSent rely on this answer: the money is checked at sending for just those
 * orders that are paid at sending.
 */
function isDoneAtOnce(order: ExchangeOrderDto): boolean {
  return ['firm', 'policy'].includes(getDealKind(order));
}

/**
 * An order at the central bank's rate is due on its settlement date and stays due afterwards, so a
 * missed run is caught up later. For other kinds the rate decides.
 */
function isOrderDue({ body }: BankDocument): boolean {
  const order = body as ExchangeOrderDto;
  return getDealKind(order) === 'central' ? !dayjs(order.settlementDate).isAfter(dayjs(), 'day') : isReached(order);
}

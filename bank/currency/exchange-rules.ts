/*
 * Decides whether a currency exchange order may be carried out and turns it into movements in the
 * ledger. checkExchange looks at accounts, currencies and payee, then at the terms for the order's
 * kind of rate: a quote, the client's own wish, the central bank's rate or an agreed policy. The
 * sums come from the order, except at the central bank's rate, where one side is calculated.
 * checkCover and getMovements share one list of movements, so the cover is checked for exactly
 * what would be booked.
 */
import dayjs from 'dayjs';

import type { ExchangeOrderDto } from 'corvane/currency-exchange/orders/exchange-order.dto';
import { validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import { findAccount } from '../accounts/find-account';
import { getCorrAccountFault, russianBanks } from '../contragents/bank-directory';
import type { BankDocument } from '../documents/engine';
import { findForeignBank } from '../features/dictionaries';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import { ledgerOf, Movement, Party, toCents } from '../ledger/ledger';
import { toFee } from '../payments/fees';
import type { Entry } from '../products/books';
import { cbRates } from './cb-rates';
import { getExchangeFees } from './exchange-fees';
import { findPolicy } from './policies';
import { findQuote, QuotedDeal, takeQuote } from './quotes';
import { convert, getPrice } from './rates';

const wrongField = 4002;
/** How much a client's own rate may differ from the bank's. */
const mostDistance = 0.1;

type Account = Entry<AccountDto>;
/**
 * The order of the pairs is the order in which faults are reported. All conditions are worked out
 * while the list is built, so a later one must cope with data that an earlier one finds wrong.
 */
type Faults = [isWrong: boolean, text: string][];

const isRuble = (currency?: string) => currency === 'RUB';
/**
 * Refuses blank text and any Cyrillic letter; digits and punctuation are allowed.
 */
const isLatin = (text?: string) => !!text?.trim() && !/[а-яё]/i.test(text);

/** The kind of rate at which an order is exchanged. */
export function getDealKind({ dealType = '' }: ExchangeOrderDto): 'firm' | 'wish' | 'central' | 'policy' {
  // The patterns cover the whole text, so 'ToOrderCB' can't be taken for a wish: 'ToBank' is firm,
  // 'FromOrder' a wish, 'ToDiling' a policy. A missing type matches none and is refused.
  if (/^(To|From)Bank$/.test(dealType)) return 'firm';
  if (/^(To|From)OrderCB$/.test(dealType)) return 'central';
  if (/^(To|From)Order$/.test(dealType)) return 'wish';
  return /^(To|From)Diling$/.test(dealType) ? 'policy' : refuse(400, wrongField, 'Выберите вид сделки');
}

/** Refuses an order with the first fault that is found. */
export function checkExchange(bank: Bank, companyId: string, type: DocumentTypes, order: ExchangeOrderDto, documentId?: string): void {
  const company = bank.company(companyId)!;
  const debit = findAccount(bank, company, order.accId);
  const charges = findAccount(bank, company, order.chargesAccId);
  // A pair without a price is refused here, which is why checkWish can rely on getPrice later. The
  // document's type must also agree with the currencies, as getType sees them.
  refuseFirst([
    [!canExchange(debit, order.debitAccCurrIso), 'С этого счёта обменять валюту нельзя'],
    [charges.status !== ProductStatusType.NEW, 'Счёт для комиссии закрыт или заблокирован'],
    [!getPrice(order.debitAccCurrIso ?? '', order.creditAccCurrIso ?? ''), 'По этой паре валют банк сделок не проводит'],
    [getType(order) !== type, 'Вид поручения не соответствует валютам'],
    ...getCreditFaults(bank, companyId, order),
  ]);
  // Each kind has its own source for the rate, so only the check that belongs to it is run.
  const kind = getDealKind(order);
  if (kind === 'firm') findQuote(bank, companyId, toDeal(order), documentId);
  if (kind === 'wish') checkWish(order);
  // The second sum isn't known yet, so a date and the sum on the fixed side are enough.
  if (kind === 'central')
    refuseFirst([
      [!isFuture(order.settlementDate), 'Выберите дату курса'],
      [!hasFixedSide(order), 'Укажите сумму'],
    ]);
  if (kind === 'policy') findPolicy(bank, companyId, order, documentId);
}

/** Reserves the quote for this order, as the deal is made now. */
export function reserveTerms(bank: Bank, { body, companyId, id }: BankDocument): void {
  // Other kinds have no quote to take, so nothing happens for them.
  if (getDealKind(body) === 'firm') takeQuote(bank, companyId, toDeal(body), id);
}

/** The movements of an exchange: the money and the fees. */
export function getMovements(bank: Bank, { body, companyId, id, number }: BankDocument): Movement[] {
  const order = body as ExchangeOrderDto;
  const company = bank.company(companyId)!;
  const { accId, chargesAccId, creditAccCurrIso = '', creditAccId, debitAccCurrIso = '' } = order;
  const { creditCents, debitCents } = getSides(order);
  const charges = findAccount(bank, company, chargesAccId);
  // Money for an account in this bank isn't sent anywhere and costs nothing extra. Otherwise the
  // fee is 32 rubles for a ruble payment and 1,500 for one abroad.
  const sending = creditAccId ? undefined : isRuble(creditAccCurrIso) ? 'rubles' : 'abroad';
  const fees = getExchangeFees(charges.currency ?? 'RUB', { currency: creditAccCurrIso, cents: creditCents }, sending);
  const common = { documentId: id, documentNumber: number };
  // The exchange is one movement with a sum on each side. The fee for sending is booked apart from
  // the one for the exchange, under a key of its own.
  return [
    {
      ...common,
      key: `exchange-${id}`,
      from: findAccount(bank, company, accId).number,
      to: creditAccId ? findAccount(bank, company, creditAccId).number : toPayee(order, company.fullName),
      cents: debitCents,
      receivedCents: creditCents,
      purpose: `Обмен ${debitAccCurrIso} на ${creditAccCurrIso} по поручению № ${number}`,
    },
    ...toFee({ id, number }, charges.number, fees.exchange, `Комиссия за обмен валюты по поручению № ${number}`),
    ...toFee({ id, number }, charges.number, fees.sending, `Комиссия за перевод по поручению № ${number}`, `sending-fee-${id}`),
  ];
}

/** Refuses the order if any of its accounts can't pay its part, so that an exchange is never carried out only partly. */
export function checkCover(bank: Bank, document: BankDocument): void {
  // The whole list goes in one call, since the money and the fees may come from the same account.
  ledgerOf(bank).checkAll(getMovements(bank, document));
}

/** True when the market offers the rate that the client has chosen. */
export function isReached(order: ExchangeOrderDto): boolean {
  // With a direct price the client pays that much for a unit, so lower is better: a wish of 90 is
  // met at 89.50 but not at 90.50. Otherwise the price is what the client receives, and higher is
  // better. The pair must have a price.
  const market = getPrice(order.debitAccCurrIso ?? '', order.creditAccCurrIso ?? '')!;
  const wanted = Number(order.requestRate);
  return market.isDirect ? market.price <= wanted : market.price >= wanted;
}

/**
 * The distance is relative to the market: at 90, a wish of 98 passes and one of 100, about 11 %
 * above, doesn't. A missing or zero rate is caught by the first condition, before the quotient
 * counts.
 */
export function checkWishedRate(type: string, market: number, wanted: number): void {
  refuseFirst([
    [!(market > 0 && wanted > 0), 'Укажите курс'],
    [Math.abs(wanted / market - 1) > mostDistance, `Курс отличается от рыночного больше чем на ${mostDistance * 100} %`],
    [!(type in DocumentTypes), 'Неизвестный вид поручения'],
  ]);
}

function checkWish(order: ExchangeOrderDto): void {
  const price = getPrice(order.debitAccCurrIso ?? '', order.creditAccCurrIso ?? '')!;
  checkWishedRate(getType(order), price.price, Number(order.requestRate));
  // Only the side that the client has fixed is passed on, so the other is calculated afresh.
  const given = order.fixedSide === 'credit' ? { creditCents: toCents(order.amountCredit) } : { debitCents: toCents(order.amountDebit) };
  // Takes the market's direction of the price but the client's rate. Both results must equal the
  // order's sums to the cent. At a direct rate of 90 with 90,000.00 to pay, the order must say
  // 1,000.00 received; 1,000.01 is refused.
  const sides = convert({ ...price, price: Number(order.requestRate) }, given, toDeal(order));
  const isSame = sides.creditCents === toCents(order.amountCredit) && sides.debitCents === toCents(order.amountDebit);
  refuseFirst([
    [!isFuture(order.orderValidity), 'Укажите, до какого дня действует заявка'],
    [!hasFixedSide(order), 'Укажите сумму'],
    [!isSame, 'Суммы не соответствуют курсу'],
  ]);
}

function getCreditFaults(bank: Bank, companyId: string, order: ExchangeOrderDto): Faults {
  const { corrAccNumber = '', corrBankBik = '', corrBankSwift, corrFullname, creditAccCurrIso, creditAccId, creditType, operCode } = order;
  // '0' means an account of the company in this bank, so no payee's details are needed.
  if (creditType === '0') {
    const credit = findAccount(bank, bank.company(companyId)!, creditAccId);
    return [[!canExchange(credit, creditAccCurrIso), 'На этот счёт зачислить деньги нельзя']];
  }
  if (isRuble(creditAccCurrIso)) {
    const payeeBank = russianBanks.find(({ bik }) => bik === corrBankBik);
    // The bank may be undefined while this list is built, hence the optional access; refuseFirst
    // then reports the unknown BIC ahead of the account number.
    return [
      [!payeeBank, 'Банк с таким БИК не найден'],
      [!validateRsCheckSum(corrAccNumber, corrBankBik, payeeBank?.typeCode), 'Счёт зачисления не соответствует БИК банка'],
      getCorrAccountFault(corrAccNumber, corrBankBik),
    ];
  }
  // A payment abroad needs a name in Latin letters, 5 to 34 letters or digits without spaces as
  // the account, a bank known by its SWIFT code, and an operation code.
  return [
    [!isLatin(corrFullname), 'Укажите получателя латинскими буквами'],
    [!/^[A-Z\d]{5,34}$/i.test(corrAccNumber), 'Укажите номер счёта или IBAN'],
    [!findForeignBank(corrBankSwift), 'Банк с таким SWIFT-кодом не найден'],
    [!operCode, 'Укажите код валютной операции'],
  ];
}

function canExchange({ currency, status, type }: Account, wanted?: string): boolean {
  // Both sides are turned into text, so a type matches whether it is held as a number or a string.
  const isSettlement = [AccountTypes.PAYMENT, AccountTypes.CONVERSION].some((kind) => String(kind) === String(type));
  return currency === wanted && status === ProductStatusType.NEW && isSettlement;
}

function getType({ creditAccCurrIso, debitAccCurrIso }: ExchangeOrderDto): DocumentTypes {
  // Rubles on the paying side make it a purchase, rubles on the receiving side a sale; between two
  // foreign currencies it is a conversion.
  if (isRuble(debitAccCurrIso)) return DocumentTypes.doc_currbuy;
  return isRuble(creditAccCurrIso) ? DocumentTypes.doc_currsell : DocumentTypes.doc_platpor_conv;
}

/** For an order at the central bank's rate only one sum is given: the other one is calculated when the rate is known. */
function getSides(order: ExchangeOrderDto): { creditCents: number; debitCents: number } {
  const { amountCredit, amountDebit, creditAccCurrIso = '', debitAccCurrIso = '' } = order;
  if (getDealKind(order) !== 'central') return { creditCents: toCents(amountCredit), debitCents: toCents(amountDebit) };
  // The cross rate says how much of the sold currency one unit of the bought one costs. With rates
  // of 100 for the bought and 80 for the sold currency it is 1.25, so 1,000 bought cost 1,250.
  // Both currencies need an entry in cbRates, or the price becomes NaN.
  const price = { isDirect: true, price: cbRates[creditAccCurrIso]! / cbRates[debitAccCurrIso]! };
  const given = order.fixedSide === 'credit' ? { creditCents: toCents(amountCredit) } : { debitCents: toCents(amountDebit) };
  return convert(price, given, toDeal(order));
}

function hasFixedSide({ amountCredit, amountDebit, fixedSide }: ExchangeOrderDto): boolean {
  // Any value other than 'credit' makes the debit side the fixed one, as in getSides and
  // checkWish.
  return toCents(fixedSide === 'credit' ? amountCredit : amountDebit) > 0;
}

function toDeal(order: ExchangeOrderDto): QuotedDeal {
  // Besides finding and taking the quote, convert gets this too, so it is also built for orders
  // that have no quote.
  return {
    rateId: order.primeRateId,
    accId: order.accId,
    creditType: order.creditType,
    sold: order.debitAccCurrIso,
    bought: order.creditAccCurrIso,
    debitCents: toCents(order.amountDebit),
    creditCents: toCents(order.amountCredit),
  };
}

function toPayee({ corrAccNumber = '', corrBankBik, corrBankSwift, corrFullname }: ExchangeOrderDto, owner: string): Party {
  // A bank found by its BIC comes first, then one found by its SWIFT code. Only a Russian bank
  // brings a place and a correspondent account. The company's own name fills in for a missing
  // payee, which getCreditFaults allows for rubles.
  const payeeBank = russianBanks.find(({ bik }) => bik === corrBankBik);
  return {
    name: corrFullname || owner,
    account: corrAccNumber,
    bic: corrBankBik ?? corrBankSwift,
    bankName: payeeBank?.name ?? findForeignBank(corrBankSwift)?.name,
    bankPlace: payeeBank?.place,
    correspondentAccount: payeeBank?.corrAccount,
  };
}

function isFuture(day?: string): boolean {
  // Today still counts, as whole days are compared; a missing day doesn't.
  return !!day && !dayjs(day).isBefore(dayjs(), 'day');
}

function refuseFirst(faults: Faults): void {
  // With no fault in the list this simply returns and the caller goes on to its next check.
  const fault = faults.find(([isWrong]) => isWrong);
  if (fault) refuse(400, wrongField, fault[1]);
}

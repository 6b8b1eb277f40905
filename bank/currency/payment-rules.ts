/*
 * Decides whether a payment order in a foreign currency may go out, what it costs the payer and
 * how it is entered under its contract. checkCurrencyPayment tests the order's own fields first,
 * then its contract, then the deposit if the payee's account is one, and these steps hand their
 * conditions and messages to refuseFirst. Amounts are calculated in hundredths, and
 * getPaidCurrency settles which currency the payee gets. recordPayment looks up the same contract
 * line that the check has read and adds the payment to the contract's list.
 */
import dayjs from 'dayjs';

import type { PaymentOrderCurrDto, UniqueContractNumberDto } from 'corvane/payment-order-curr/payment-order-curr.dto';
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { needsContract } from 'corvane/currency-control/needs-contract';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import { findAccount } from '../accounts/find-account';
import { contractsOf } from '../currency-control/contract-book';
import { findTopUpFault } from '../deposits/deposit-rules';
import type { BankDocument } from '../documents/engine';
import { findForeignBank } from '../features/dictionaries';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { toCents } from '../ledger/ledger';
import { type Entry, toText } from '../products/books';
import { findCurrencyOperation } from './operation-codes';
import { convert, fromRubles, getPrice, toRubles } from './rates';

const wrongField = 4002;
/** The room for the payee: an account and four lines of 35 characters. */
const room = 34 + 4 * 35;

/**
 * The order of the pairs is their priority, as refuseFirst reports the first one that is true. The
 * conditions are all evaluated while a list is built, so a later one must cope with what an
 * earlier one has found missing, such as an unknown payer.
 */
type Faults = [isWrong: boolean, text: string][];

/** Only settlement accounts can make payments in a foreign currency. */
export function canPay({ currency, status, type }: Entry<AccountDto>): boolean {
  // Both types are turned into strings, so that a number and its text form count as the same type.
  return currency !== 'RUB' && status === ProductStatusType.NEW && String(type) === String(AccountTypes.PAYMENT);
}

/** The payment may be in another currency than the account that pays it. */
export function getPaidCurrency({ currCodeIso, isMultiCurr }: PaymentOrderCurrDto, payerCurrency = ''): string {
  // currCodeIso counts only if isMultiCurr is set; otherwise it is ignored, even when it is filled
  // in.
  return isSet(isMultiCurr) ? (currCodeIso ?? '') : payerCurrency;
}

/** The amount that leaves the account, converted at the bank's current rate if needed. */
export function getDebitCents(order: PaymentOrderCurrDto, payerCurrency = ''): number {
  const cents = toCents(order.amount);
  const bought = getPaidCurrency(order, payerCurrency);
  if (bought === payerCurrency) return cents;
  // The order states what the payee gets, so its amount goes in as the credit side and convert
  // works back to the debit. For a EUR account that pays 1080.00 USD at a price of 1.08, isDirect
  // is false and 1000.00 EUR leave the account.
  const price = getPrice(payerCurrency, bought) ?? refuse(400, wrongField, 'По этой паре валют банк сделок не проводит');
  return convert(price, { creditCents: cents }, { sold: payerCurrency, bought }).debitCents;
}

/** Refuses a payment with the first fault that is found. */
export function checkCurrencyPayment(bank: Bank, company: Company, order: PaymentOrderCurrDto): void {
  const { accounts } = productBook(bank, company);
  const find = (id: unknown) => accounts.find((account) => account.id === String(id));
  // The search covers the company's own accounts, so a missing or foreign id leaves these
  // undefined, and the conditions below have to allow for that.
  const [payer, charges] = [find(order.accId), find(order.chargesAccId)];
  const { additionalInfo, chargesType, corrAccNumber = '', corrAddress, corrBankSwift, corrCountryCode, corrFullname, corrPlace } = order;
  const isSelf = isSet(order.isSelf);
  const currency = getPaidCurrency(order, payer?.currency);
  // A separate account for the conversion fee matters only if there is a conversion and the payee
  // doesn't bear the charges. Otherwise the payer stands in, and the status check below demands
  // nothing new, as canPay already requires NEW.
  const conversionCharges = currency === payer?.currency || chargesType === 'BEN' ? payer : find(order.chargesConvAccId);
  const texts = [
    corrFullname,
    corrAddress,
    corrPlace,
    order.description,
    additionalInfo,
    order.payerName,
    order.payerAddress,
    order.payerPlace,
  ];
  // The fields share one limit of 34 + 4 * 35 = 174 characters: an account number of 20 leaves 154
  // for name, address and place together. Missing fields add nothing.
  const used = [corrAccNumber, corrFullname, corrAddress, corrPlace].join('').length;
  const faults: Faults = [
    [!payer || !canPay(payer), 'Выберите валютный счёт списания'],
    [!(toCents(order.amount) > 0), 'Укажите сумму'],
    [texts.some((text) => /[а-яё]/i.test(text ?? '')), 'Валютный платёж заполняют латинскими буквами'],
    [!corrFullname?.trim(), 'Укажите получателя'],
    [!isSelf && !(corrAddress?.trim() && corrPlace?.trim() && corrCountryCode), 'Укажите страну, город и адрес получателя'],
    [!/^[A-Z\d]{5,34}$/.test(corrAccNumber), 'Укажите номер счёта или IBAN'],
    [corrAccNumber === payer?.number, 'Счёт списания и счёт получателя совпадают'],
    [!findForeignBank(corrBankSwift), 'Банк с таким SWIFT-кодом не найден'],
    [!!order.intermediaryBankSwift && !findForeignBank(order.intermediaryBankSwift), 'Банк-посредник с таким SWIFT-кодом не найден'],
    [used > room, 'Данные получателя не помещаются в платёж'],
    [!order.description?.trim(), 'Укажите назначение платежа'],
    [!['OUR', 'SHA', 'BEN', 'OUR_G'].includes(chargesType ?? ''), 'Укажите, кто платит комиссию'],
    [currency !== payer?.currency && !getPrice(payer?.currency ?? '', currency), 'По этой паре валют банк сделок не проводит'],
    [conversionCharges?.status !== ProductStatusType.NEW, 'Укажите счёт для комиссии за конверсию'],
    [
      chargesType === 'OUR_G' && (payer?.currency !== 'USD' || currency !== 'USD'),
      'Полную сумму банк гарантирует только для переводов в долларах',
    ],
    [chargesType !== 'BEN' && charges?.status !== ProductStatusType.NEW, 'Укажите счёт для комиссии'],
    [!(order.payerName?.trim() && order.payerAddress?.trim() && order.payerPlace?.trim()), 'Укажите данные плательщика'],
  ];
  // This must come before the next two checks: they then deal only with an order that has a usable
  // payer and a positive amount.
  refuseFirst(faults);
  checkContract(bank, company, assertArray<UniqueContractNumberDto>(order.uniqueContractNumberList)[0]);
  checkDeposit(bank, company, order, currency);
}

/** The bank's fee in the currency of the account that pays it; nothing if the payee bears it. */
export function getCharges(currency: string, { chargesType }: PaymentOrderCurrDto, paidCurrency: string, cents: number): number {
  if (chargesType === 'BEN') return 0;
  // For a payment worth 1,000,000 rubles the share is 2,000 rubles. With SHA that is above the
  // least fee of 1,500 and stands; with OUR the least fee of 2,500 applies. From 10,000,000 rubles
  // on, the fee stays at 20,000.
  const share = Math.round(toRubles(paidCurrency, cents) * 0.002);
  const least = chargesType === 'SHA' ? 1_500_00 : 2_500_00;
  return fromRubles(currency, Math.min(20_000_00, Math.max(least, share)));
}

/** Adds the payment to its contract, if that is registered with the bank. */
export function recordPayment(bank: Bank, { body, companyId, id, number }: BankDocument): void {
  const order = body as PaymentOrderCurrDto;
  const company = bank.company(companyId)!;
  const [line] = assertArray<UniqueContractNumberDto>(order.uniqueContractNumberList);
  // Ids are compared as strings, as in checkContract. A contract that the order describes only by
  // number and date isn't found here, so nothing is recorded.
  const contract = contractsOf(bank, company).contracts.find((one) => String(one.id) === String(line?.contractId));
  if (!contract) return;
  const payCurrCode = getPaidCurrency(order, findAccount(bank, company, order.accId).currency);
  const { currCode = payCurrCode, paymentDealPass } = contract;
  const cents = toCents(order.amount);
  // An amount in another currency than the contract's goes through rubles at the rates in
  // cb-rates, without the bank's margin, and is rounded at both steps. If the contract names no
  // currency, the payment's own is taken and the amount stays as it is.
  const contractCents = currCode === payCurrCode ? cents : fromRubles(currCode, toRubles(payCurrCode, cents));
  paymentDealPass.push({
    id,
    paymentType: '2',
    docNumber: String(number),
    docDate: dayjs().format('YYYY-MM-DD'),
    paymentAmount: cents / 100,
    contractAmount: contractCents / 100,
    payCurrCode,
  });
}

function checkContract(bank: Bank, company: Company, line: UniqueContractNumberDto = {}): void {
  // The defaults turn an empty list into an undefined code, which ends in the first refusal below
  // instead of an exception.
  const [{ operCode = undefined } = {}] = assertArray(line.operList) as { operCode?: string }[];
  const operation = findCurrencyOperation(operCode);
  const { contracts } = contractsOf(bank, company);
  const known = contracts.find(({ id }) => String(id) === String(line.contractId));
  const isDescribed = !!line.contractNum?.trim() && !!line.contractDate;
  // Dates are compared by day, so a contract that closes today still passes. Where a contract is
  // needed, one that the bank doesn't know will do if its number and date are given. The
  // repatriation date is demanded only for a known contract with a dpNum.
  refuseFirst([
    [!operation, 'Укажите код валютной операции'],
    [!!line.contractId && !known, 'Контракта нет на учёте в банке'],
    [!!known && (!known.isOpened || dayjs(known.closeDate).isBefore(dayjs(), 'day')), 'Срок контракта истёк'],
    [needsContract(operCode) && !known && !isDescribed, 'Для такой операции укажите контракт'],
    [!!operation?.needsDate && !!known?.dpNum && !line.repatriationEstimate, 'Укажите ожидаемый срок репатриации'],
  ]);
}

function checkDeposit(bank: Bank, company: Company, { amount, corrAccNumber }: PaymentOrderCurrDto, currency?: string): void {
  // The payment is a top-up if the payee's account number is that of one of the company's own
  // deposits; other payments pass without further checks.
  const deposit = productBook(bank, company).deposits.find(({ number }) => number === corrAccNumber);
  if (!deposit) return;
  const fault = findTopUpFault(deposit, toCents(amount));
  // With a maximum of 300000.00, a balance of 250000.00 and a minimum of 100000.00, the rest of
  // 50000.00 becomes the least sum. Without a maximum, Infinity leaves the minimum in force.
  const { cents, maxAmountAfterReplenishment: most, minimumAmount } = deposit;
  // A smaller rest may be paid as a whole.
  const least = Math.min(toCents(minimumAmount), most === undefined ? Infinity : toCents(most) - cents);
  // The currency is tested before the sum, because the least sum is in the deposit's currency and
  // can't be compared with an amount in another one.
  refuseFirst([
    [!!fault, fault ?? ''],
    [deposit.currency !== currency, 'Валюта счёта не совпадает с валютой депозита'],
    [toCents(amount) < least, `Депозит можно пополнить не меньше чем на ${toText(least)}`],
  ]);
}

function refuseFirst(faults: Faults): void {
  const fault = faults.find(([isWrong]) => isWrong);
  if (fault) refuse(400, wrongField, fault[1]);
}

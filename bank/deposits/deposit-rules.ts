/*
 * Decides what a company may do with deposits: open, close early, withdraw from or top up, and
 * where the money may be returned. The rules for opening, closing and withdrawing are pairs of a
 * condition and a message, and the first true condition becomes the refusal, so their order
 * matters. The top-up rules return their text instead, because the same function both filters a
 * list and refuses a payment. Nothing is stored here: deposits come from the product book and used
 * offers from the documents.
 */
import dayjs from 'dayjs';

import { validateRsCheckSum } from 'corvane/core/utils/account-number.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import type { DepositRequestDto, ReturnAccountDto } from 'corvane/products/deposits/opening/deposit-request.dto';
import { DepositProgramDto, PersonalDepositDto, toProgram } from 'corvane/products/deposits/programs/deposit-program.dto';
import { findAccount } from '../accounts/find-account';
import { getCorrAccountFault, russianBanks } from '../contragents/bank-directory';
import { documentsOf } from '../documents/engine';
import { isBankingDay } from '../features/banks';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { Party, toCents } from '../ledger/ledger';
import { Entry, toText } from '../products/books';
import { Deposit, getToday } from './deposit-book';
import { offersOf, programs } from './programs';

const wrongField = 4002;

/** The personal offers that the company hasn't used yet. */
export function listOffers(bank: Bank, { id: companyId }: Company): PersonalDepositDto[] {
  // Only a request that has reached `end` uses up an offer. One that is still a draft or was
  // declined leaves it available.
  const taken = documentsOf(bank)
    .of(companyId, DocumentTypes.request_open_contr)
    .filter(({ status }) => status === DocumentStatuses.end)
    .map(({ body }) => body['offerRef']);
  return offersOf(companyId).filter(({ offerRef }) => !taken.includes(offerRef));
}

/** The programme or the personal offer of the claim. */
export function findProgram(bank: Bank, company: Company, { offerRef, progContrId }: DepositRequestDto): DepositProgramDto {
  const offers = listOffers(bank, company).map(toProgram);
  // An `offerRef` wins over `progContrId`. Both are compared as text, so 300 and "300" match. An
  // inactive programme is refused although it is in the list, for example the one with id 700.
  const found = offerRef
    ? offers.find(({ id }) => String(id) === String(offerRef))
    : programs.find(({ active, id }) => active && String(id) === String(progContrId));
  return found ?? refuse(400, wrongField, 'Такого депозита банк не предлагает');
}

export const getTerm = ({ endDate }: DepositRequestDto) => dayjs(endDate).diff(getToday(), 'day');

/**
 * The caller can pass its own term, otherwise the days from today to `endDate` count. The range
 * faults are negated comparisons because any comparison with NaN is false: an unreadable date
 * gives a NaN term and is refused, while `term < validDayFrom` would let it through.
 */
export function checkOpening(bank: Bank, company: Company, claim: DepositRequestDto, term = getTerm(claim)): void {
  const { maxAmount, minAmount, ...program } = findProgram(bank, company, claim);
  const cents = toCents(claim.amount);
  const payer = claim.accId === undefined ? undefined : findAccount(bank, company, claim.accId);
  const faults: [boolean, string][] = [
    [program.currIsoCode !== 'RUB', 'Депозит в валюте открывают в отделении банка'],
    [!(cents >= toCents(minAmount) && cents <= toCents(maxAmount)), 'Сумма депозита не соответствует его условиям'],
    [!(term >= program.validDayFrom && term <= program.validDayTo), 'Срок депозита не соответствует его условиям'],
    // The term of a personal offer is set by the bank, so its last day isn't checked.
    [!claim.offerRef && !isBankingDay(bank, claim.endDate), 'В день возврата депозита банк не работает'],
    [payer !== undefined && !isSettlement(payer), 'С этого счёта депозит открыть нельзя'],
  ];
  refuseFirst(faults);
  // Called only for its refusals, so the result is dropped. The currency is certain to be RUB
  // here, as the first fault has already stopped the others.
  findReturn(bank, company, claim, 'RUB');
}

/**
 * Without `terminationDaysCount` the deposit can be closed from its opening day. With a count of
 * 30, one opened on 1 March can be closed from 31 March.
 */
export function checkClosing({ isEarlyTermination, openDate, terminationDaysCount }: Deposit): void {
  const allowedFrom = dayjs(openDate).add(Number(terminationDaysCount ?? 0), 'day');
  refuseFirst([
    [!isSet(isEarlyTermination), 'Этот депозит нельзя закрыть досрочно'],
    [getToday().isBefore(allowedFrom), `Депозит можно закрыть с ${allowedFrom.format('DD.MM.YYYY')}`],
  ]);
}

/**
 * Something must remain on the deposit: from a balance of 500,000 a withdrawal of 499,999.99
 * passes, but 500,000 is refused. Taking everything is a closing, which has its own check.
 */
export function checkWithdrawal({ cents, depositIsRemove }: Deposit, amount: unknown): void {
  const wanted = toCents(amount as string);
  refuseFirst([
    [!isSet(depositIsRemove), 'С этого депозита нельзя снять часть денег'],
    [!(wanted > 0), 'Укажите сумму'],
    [wanted >= cents, 'На депозите должны остаться деньги'],
  ]);
}

/** The deposits to which the company can transfer money now. */
export function listTopUps(bank: Bank, company: Company): Deposit[] {
  return productBook(bank, company).deposits.filter((deposit) => deposit.currency === 'RUB' && !findTopUpFault(deposit));
}

/** Refuses a payment to a deposit that can't be topped up. Payments to other accounts pass. */
export function checkTopUp(bank: Bank, number: unknown, amount: unknown): void {
  // Looks through the deposits of all companies, since the number alone doesn't tell whose deposit
  // it is. A number that matches none gives no fault.
  const deposit = bank.companies.flatMap((company) => productBook(bank, company).deposits).find((one) => one.number === number);
  const fault = deposit && findTopUpFault(deposit, toCents(amount as string));
  if (fault) refuse(400, wrongField, fault);
}

/** The reason why the deposit can't be topped up, or not by this sum. */
export function findTopUpFault(deposit: Deposit, wanted?: number): string | undefined {
  const { cents, closeDate, depositIsMove, maxAmountAfterReplenishment: most, originalAmount, replenishmentDaysCount } = deposit;
  // A new deposit must get the whole sum at once.
  if (!cents) {
    // This branch comes before the test of `depositIsMove`, so a deposit that can't be topped up
    // still accepts its first payment. Without a sum there is nothing to compare, which keeps an
    // empty deposit in the result of `listTopUps`.
    const isWhole = wanted === undefined || wanted === toCents(originalAmount);
    return isWhole ? undefined : `Внесите на депозит всю сумму сразу: ${originalAmount}`;
  }
  if (!isSet(depositIsMove)) return 'Этот депозит нельзя пополнить';
  const last = dayjs(closeDate).subtract(Number(replenishmentDaysCount ?? 0), 'day');
  if (getToday().isAfter(last)) return `Депозит можно было пополнить до ${last.format('DD.MM.YYYY')}`;
  // Without a maximum there is no limit. With a maximum of 1,000,000 and a balance of 900,000
  // there is room for 100,000, and exactly that sum passes. A balance above the maximum leaves
  // zero, so the message can't show a negative sum.
  const left = most === undefined ? Infinity : Math.max(0, toCents(most) - cents);
  return (wanted ?? 0) > left ? `Депозит можно пополнить ещё на ${toText(left)}` : undefined;
}

/**
 * Searches only this company's deposits, so the number of another company's deposit gets the same
 * answer as an unknown one.
 */
export function findDeposit(bank: Bank, company: Company, number: unknown): Deposit {
  const found = productBook(bank, company).deposits.find((deposit) => deposit.number === number);
  return found ?? refuse(404, 4040, 'Депозит не найден');
}

/** The account for the money: the number of one in this bank, or all data of one in another bank. */
export function findReturn(bank: Bank, company: Company, claim: ReturnAccountDto, currency?: string): string | Party {
  const { endAccId, endAccNumber = '', endBankBik } = claim;
  if (endAccId) {
    const account = findAccount(bank, company, endAccId);
    refuseFirst([
      [account.currency !== currency, 'Валюта счёта возврата не совпадает с валютой депозита'],
      [account.status !== ProductStatusType.NEW, 'Счёт возврата закрыт или заблокирован'],
    ]);
    return account.number;
  }
  // Can be undefined until `refuseFirst` has run. The whole list of faults is evaluated before
  // that call, hence `other?.` and the empty defaults in it. Afterwards `other!` holds, as an
  // unknown BIC has been refused.
  const other = russianBanks.find(({ bik }) => bik === endBankBik);
  refuseFirst([
    [currency !== 'RUB', 'Депозит в валюте возвращается только на счёт в нашем банке'],
    [!other, 'Банк с таким БИК не найден'],
    [!validateRsCheckSum(endAccNumber, endBankBik ?? '', other?.typeCode), 'Счёт возврата не соответствует БИК банка'],
    getCorrAccountFault(endAccNumber, endBankBik ?? ''),
  ]);
  const { corrAccount, name, place } = other!;
  return {
    name: company.fullName,
    inn: company.inn,
    kpp: company.kpp,
    account: endAccNumber,
    bic: endBankBik,
    bankName: name,
    bankPlace: place,
    correspondentAccount: corrAccount,
  };
}

export function isSettlement({ currency, status, type }: Entry<AccountDto>): boolean {
  return currency === 'RUB' && status === ProductStatusType.NEW && String(type) === String(AccountTypes.PAYMENT);
}

/**
 * The caller has already evaluated all conditions and messages, so a later pair must cope with
 * data that an earlier one rejects. If no condition is true, it simply returns.
 */
export function refuseFirst(faults: [boolean, string][]): void {
  const fault = faults.find(([isWrong]) => isWrong);
  if (fault) refuse(400, wrongField, fault[1]);
}

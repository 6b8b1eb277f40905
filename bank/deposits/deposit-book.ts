/*
 * Runs a deposit from its opening to its payout. openDeposit puts an empty entry into the
 * company's product book, beginTerm moves its dates once the first money has arrived, and
 * endDeposits settles interest and closes what is over through closeDeposit. The entry in the book
 * holds the terms and the balance, the ledger holds the transfers, and returnsOf remembers where
 * the money goes at the end. The rates for an early closing come from getPeriods, both for display
 * and for the payout.
 */
import dayjs, { Dayjs } from 'dayjs';

import { getBankToday } from 'corvane/core/utils/calendar.utils';
import type { DepositDto } from 'corvane/products/core/models/product.dto';
import { personalDepositCodes } from 'corvane/products/deposits/enums/personal-deposit-codes';
import { daysToFund } from 'corvane/products/deposits/details/deposit-top-up';
import { DepositCode } from 'corvane/products/deposits/enums/deposit-code.enum';
import type { DepositTermRateDto } from 'corvane/products/deposits/models/deposit-term-rate';
import type { DepositProgramDto } from 'corvane/products/deposits/programs/deposit-program.dto';
import { getTerminationPeriods, TerminationPeriod } from 'corvane/products/deposits/programs/early-termination';
import { getSumAtEnd } from 'corvane/products/deposits/programs/sum-at-end';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import type { Company } from '../frame/people';
import { ledgerOf, Party, toCents } from '../ledger/ledger';
import { income } from '../payments/income';
import { createProduct, Entry, getNextId } from '../products/books';
import { getInterestDue, payMonthlyInterest, planInterest } from './deposit-interest';
import { programs } from './programs';

export type Deposit = Entry<DepositDto>;

/** How many times its first sum a deposit may reach. */
const mostGrowth: Partial<Record<string, number>> = { [DepositCode.Replenishable]: 3, [DepositCode.ManagedBalance]: 5 };
/** The kind of account in which companies hold deposits. */
const accountKind = '42104';

export function getToday(): Dayjs {
  return dayjs(getBankToday());
}

/**
 * This format sorts by date as plain text, and closeDeposit and endDeposits rely on that when they
 * compare days as strings.
 */
const toDay = (date: Dayjs) => date.format('YYYY-MM-DD');

/** Opens a deposit without money: the whole sum is transferred from an account, now or later. */
export function openDeposit(bank: Bank, company: Company, program: DepositProgramDto, amount: number, endDate: string): Deposit {
  const book = productBook(bank, company);
  const begin = toDay(getToday());
  const [interestType] = program.percentPaymentTypes;
  // A Replenishable deposit of 100000 gets a maximum of 300000.00. For a code without an entry
  // growth is undefined, and so is the maximum, which checkDeposit reads as no limit.
  const growth = mostGrowth[program.code];
  const deposit: Deposit = {
    ...createProduct(company, getNextId(book), program.caption, program.currIsoCode, 0, accountKind),
    depositName: program.caption,
    productCode: getProductCode(program),
    interestRate: program.percentValue,
    depositAccPercentActual: program.percentValue,
    openDate: begin,
    closeDate: endDate,
    depositBeginDate: begin,
    depositEndDate: endDate,
    originalAmount: amount.toFixed(2),
    // A getter, so the sum follows later changes of the balance, the rate and the dates. Spreading
    // the deposit into a new object would freeze the value of that moment.
    get amountDepositOnEnd() {
      const term = dayjs(this.closeDate).diff(this.openDate, 'day');
      // Until the money arrives the balance is zero, and the agreed amount is used instead.
      return getSumAtEnd(this.cents / 100 || amount, Number(this.interestRate), term, interestType).toFixed(2);
    },
    interestAmountFact: '0.00',
    depositIsMove: program.move,
    depositIsRemove: program.remove,
    replenishmentDaysCount: program.move ? 30 : undefined,
    maxAmountAfterReplenishment: growth && (amount * growth).toFixed(2),
    isEarlyTermination: program.opportEarlyTerminate,
    rateEarlyTermination: program.earlyTermPercentValue,
  };
  book.deposits.push(deposit);
  planInterest(bank, deposit, interestType);
  return deposit;
}

/** If the money comes later, the term begins on that day and keeps its length. */
export function beginTerm(bank: Bank, number: unknown): void {
  const deposit = bank.companies.flatMap((company) => productBook(bank, company).deposits).find((one) => one.number === number);
  // Call this after the first posting has been made and before a second one. With no posting there
  // is no term to begin, and with two or more it has begun already, so a top-up doesn't move the
  // dates.
  if (!deposit || ledgerOf(bank).postings({ account: deposit.number }).length !== 1) return;
  // Calculated before the loop, because the loop changes openDate first. A deposit from 1 March to
  // 31 May that gets its money on 4 March is 3 days late and runs from 4 March to 3 June.
  const late = getToday().diff(deposit.openDate, 'day');
  for (const day of ['openDate', 'closeDate', 'depositBeginDate', 'depositEndDate'] as const)
    deposit[day] = toDay(dayjs(deposit[day]).add(late, 'day'));
}

/** The rates that apply if the deposit is closed early. */
export function getTermRates(deposit: Deposit): DepositTermRateDto[] {
  const opened = dayjs(deposit.openDate);
  // The periods count days from the opening: with an opening on 1 March, a lastDay of 30 is shown
  // as 31.03.
  return getPeriods(deposit).map(({ firstDay, income: amount, lastDay, rate }) => ({
    dateEnd: opened.add(lastDay, 'day').format('DD.MM.YYYY'),
    dayStart: firstDay,
    dayEnd: lastDay,
    rate,
    amount,
  }));
}

/** Pays out the deposit with its unpaid interest, which is less if it is closed early, and removes it. */
export function closeDeposit(bank: Bank, company: Company, deposit: Deposit, to: string | Party, key: string, documentId?: string): void {
  const ledger = ledgerOf(bank);
  // Days after the end earn nothing: a deposit for 90 days that is closed on day 95 counts 90.
  const days = Math.min(getToday().diff(deposit.openDate, 'day'), dayjs(deposit.closeDate).diff(deposit.openDate, 'day'));
  // Both ends of a period belong to it.
  const period = getPeriods(deposit).find(({ firstDay, lastDay }) => firstDay <= days && days <= lastDay);
  const isOver = toDay(getToday()) >= (deposit.closeDate ?? '');
  // After the full term the agreed rate applies. Before that it is the rate of the period reached,
  // then the program's rate for early termination, and zero if there is neither.
  const rate = isOver ? Number(deposit.interestRate) : (period?.rate ?? Number(deposit.rateEarlyTermination ?? 0));
  const interest = deposit.cents ? getInterestDue(bank, deposit, rate, days, isOver) : 0;
  const { number } = deposit;
  // After an early closing the company returns interest that it got in excess.
  if (interest < 0)
    ledger.transfer({ key: `${key}-back`, from: number, to: income, cents: -interest, purpose: `Возврат процентов по депозиту ${number}` });
  const common = { to, documentId, kind: '17' };
  // Read only after the possible return of interest above, so that a change which that transfer
  // makes to the balance isn't missed.
  const { cents } = deposit;
  if (cents) ledger.transfer({ ...common, key, from: number, cents, purpose: `Возврат депозита ${number}` });
  // The principal comes from the deposit's account but the interest from the bank's income, so
  // they are two transfers, and the suffix keeps their keys apart.
  if (interest > 0)
    ledger.transfer({ ...common, key: `${key}-interest`, from: income, cents: interest, purpose: `Проценты по депозиту ${number}` });
  const book = productBook(bank, company);
  // This makes a new array instead of changing the old one, since endDeposits may still be looping
  // over the old one. Code that keeps the array must read it from the book again.
  book.deposits = book.deposits.filter((one) => one !== deposit);
}

/** The account to which each deposit is paid out at its end, by the deposit's id. */
export const returnsOf = (bank: Bank) => bank.keep('deposit-returns', () => new Map<string, string | Party>()).value;

/** Pays monthly interest and closes the deposits whose term is over. Those that never got their money are closed without a payment. */
export function endDeposits(bank: Bank): void {
  const today = toDay(getToday());
  for (const company of bank.companies) {
    const { accounts, deposits } = productBook(bank, company);
    for (const deposit of deposits) {
      const first = accounts.find(({ currency }) => currency === deposit.currency)?.number;
      // Without a chosen account the money goes to the company's first account in the same
      // currency. If there is none either, the deposit stays open and is looked at again in the
      // next run.
      const to = returnsOf(bank).get(deposit.id) ?? first;
      if (!to) continue;
      // This comes before the closing, which settles the interest still unpaid and takes the
      // deposit out of the book.
      payMonthlyInterest(bank, deposit, to, today);
      // The deposit may still get its money on day daysToFund itself; it is dropped from the day
      // after. As its balance is zero, closeDeposit makes no transfer.
      const isForgotten = !deposit.cents && getToday().diff(deposit.openDate, 'day') > daysToFund;
      if (isForgotten || (deposit.closeDate ?? today) <= today) closeDeposit(bank, company, deposit, to, `deposit-end-${deposit.id}`);
    }
  }
}

/** Creates the past payments of the demo's deposits. */
export function recallDeposits(bank: Bank): void {
  for (const company of bank.companies) {
    for (const { cents, number, openDate, originalAmount } of productBook(bank, company).deposits) {
      const opened = dayjs(openDate);
      const first = toCents(originalAmount);
      const other = { name: company.fullName, inn: company.inn, account: `40702810${'0'.repeat(11)}7` };
      const recall = (key: string, month: number, from: Party, amount: number, purpose: string) =>
        ledgerOf(bank).recall({ key: `${number}-${key}`, from, to: number, cents: amount, purpose }, opened.add(month, 'month').toDate());
      recall('opening', 0, other, first, 'Размещение депозита');
      // What the balance has gained since the opening is split into two interest payments of 1%
      // and a top-up. From 1000000.00 to 1220000.00 that is 10000.00 twice and 200000.00, so the
      // postings add up to the balance. The gain has to exceed 2% of the first sum for the top-up
      // to be positive.
      const later = cents - first;
      if (!later) continue;
      const interest = Math.round(first / 100);
      recall('interest-1', 1, income, interest, 'Проценты по депозиту');
      recall('interest-2', 2, income, interest, 'Проценты по депозиту');
      recall('top-up', 2, other, later - 2 * interest, 'Пополнение депозита');
    }
  }
}

function getPeriods({ closeDate, cents, interestRate, openDate, productCode }: Deposit): TerminationPeriod[] {
  const program = programs.find(({ code, earlyTermSrokVal }) => code === productCode && earlyTermSrokVal);
  // With no periods, closeDeposit falls back on rateEarlyTermination, and getTermRates gives an
  // empty list.
  if (!program) return [];
  // Turns "30;60;90" into [30, 60, 90]; an absent list becomes [0].
  const toNumbers = (steps = '') => steps.split(';').map(Number);
  return getTerminationPeriods(dayjs(closeDate).diff(openDate, 'day'), Number(interestRate), cents / 100, {
    termSteps: toNumbers(program.earlyTermSrokVal),
    rateSteps: toNumbers(program.earlyTermPrcVal),
    rateMethod: program.earlyTermPrcMeth,
    termMethod: program.earlyTermSrokMeth,
  });
}

function getProductCode({ code, move, remove }: DepositProgramDto): string {
  if (code !== DepositCode.PersonalOffer) return code;
  const [plain, growing, giving] = personalDepositCodes;
  // If a personal offer allows both top-ups and withdrawals, move decides and the growing code is
  // used. The names depend on the order of personalDepositCodes.
  return move ? growing : remove ? giving : plain;
}

/*
 * Keeps the installments of credits, overdrafts and tranches, and derives from them the figures
 * that the product lists, the operations and the payment schedule show. The installments live in
 * one map by credit id, which `schedulesOf` opens for the bank. Balance, next payment and status
 * on a credit are copies that `settle` rewrites, and `settleLine` adds up the copies of the
 * tranches. So a change goes in this order: the installments, `settle`, then `settleLine` if the
 * credit is a tranche.
 */
import dayjs from 'dayjs';

import { assertArray } from 'corvane/core/utils/array.utils';
import { CreditProductCodesCorporate } from 'corvane/products/core/models/credit-product-codes-corporate';
import type { CreditDto, CreditInformationDto, CreditLineDto } from 'corvane/products/core/models/product.dto';
import type { CreditOperationDto } from 'corvane/products/credits/data/models/credit-operation-corporate.model';
import type { PaymentScheduleDto, SchedulePaymentDto } from 'corvane/products/credits/data/models/payment-schedule.model';
import { CreditOperationTypes } from 'corvane/products/credits/enums/credit-operation-types.enum';
import { CreditStatus } from 'corvane/products/credits/enums/credit-status.enum';
import { getToday } from '../deposits/deposit-book';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import { toCents } from '../ledger/ledger';
import { Entry, toText } from '../products/books';
import { getUnpaid, Installment, InstallmentPart, isPast, writeInstallments, writeOverdraftInstallments } from './installments';

/** A credit, an overdraft, or a tranche, which is stored in its credit line. */
export type Credit = Entry<CreditDto> | (CreditDto & { id: string; number: string });
export type CreditLine = Entry<CreditLineDto>;

const operationTypes: Record<InstallmentPart, CreditOperationTypes> = {
  principal: CreditOperationTypes.Principal,
  interest: CreditOperationTypes.Interest,
  commission: CreditOperationTypes.Comission,
};
/**
 * The order of the keys above decides the order of the operations within one installment.
 */
const parts = Object.keys(operationTypes) as InstallmentPart[];

/**
 * The year must stay first: `isPast` compares dates as text, which works only in this format.
 */
export const today = () => getToday().format('YYYY-MM-DD');
/** Must be called when the bank starts, as the product lists show data that are calculated from the schedules. */
export const schedulesOf = (bank: Bank) => bank.keep('credit-schedules', () => openSchedules(bank)).value;

/** The payments of a credit in order. After changing them, call `settle`. */
export function installmentsOf(bank: Bank, { id }: Credit): Installment[] {
  return schedulesOf(bank).get(id) ?? refuse(404, 4040, 'Кредит не найден');
}

/**
 * Replaces the earlier installments of this credit and settles it at once, so that its figures
 * match. The sums of a credit line aren't touched, so for a tranche `settleLine` has to follow.
 */
export function keepInstallments(bank: Bank, credit: Credit, installments: Installment[]): void {
  schedulesOf(bank).set(credit.id, installments);
  settle(credit, installments);
}

export const getTranches = (line: CreditLine) => assertArray(line.credits) as Credit[];
export const isOverdraft = ({ productCode }: Credit) => productCode === CreditProductCodesCorporate.OverdraftV2;

/** Also returns the credit line if the credit is a tranche. */
export function findCredit(bank: Bank, company: Company, isWanted: (credit: Credit) => boolean): { credit: Credit; line?: CreditLine } {
  // Opening the schedules also fills in fields such as `contractId` and the dates of tranches,
  // which `isWanted` may look at.
  schedulesOf(bank);
  const { creditLines, credits } = productBook(bank, company);
  const own = credits.find(isWanted);
  // The company's separate credits are searched first, so they win over a tranche that matches
  // too.
  if (own) return { credit: own };
  for (const line of creditLines) {
    const tranche = getTranches(line).find(isWanted);
    if (tranche) return { credit: tranche, line };
  }
  return refuse(404, 4040, 'Кредит не найден');
}

export function findLine(bank: Bank, company: Company, id: unknown): CreditLine {
  schedulesOf(bank);
  // The id may come as a number, while the stored ones are text. A missing id matches no line and
  // ends in the refusal.
  return productBook(bank, company).creditLines.find((line) => line.id === String(id)) ?? refuse(404, 4040, 'Кредитная линия не найдена');
}

/** Updates the data in the product lists after a change of the payments. */
export function settle(credit: Credit, installments: Installment[]): void {
  const day = today();
  // Installments that are paid stay in this list but add zero to the sums below. One that is due
  // today isn't late yet.
  const late = installments.filter((installment) => isPast(installment, day));
  const sum = (list: Installment[], part: InstallmentPart) => list.reduce((total, one) => total + getUnpaid(one, part), 0);
  const debt = sum(installments, 'principal');
  // The list is in order of dates, so this is the oldest unpaid installment, even if its day has
  // passed.
  const next = installments.find((installment) => getUnpaid(installment));
  const information = credit.creditInformation as CreditInformationDto;
  const overdue = { principal: sum(late, 'principal'), interest: sum(late, 'interest') };
  const isLate = overdue.principal + overdue.interest > 0;
  // An overdraft without debt stays open, as its limit can be used again.
  const isClosed = !next && !isOverdraft(credit);

  // An entry of the books holds its debt in `cents`. A tranche has no such field and gets its
  // balance as text.
  if ('cents' in credit) credit.cents = debt;
  else Object.assign(credit, { balance: toText(debt), planBalance: toText(debt) });
  // Both fields are cleared when nothing is left to pay.
  credit.nextPayDate = next?.date;
  credit.nextPaymentAmount = next && toText(getUnpaid(next));
  // The limit of an overdraft is what the debt leaves of its amount: 500 with a debt of 120 gives
  // 380. A fine is dropped once nothing is late, and a later call doesn't bring it back.
  Object.assign(information, {
    creditCurrentDebtOnLoan: toText(debt),
    ...(isOverdraft(credit) && { creditCurrentLimit: toText(toCents(information.amount) - debt) }),
    overduePrincipal: toText(overdue.principal),
    outstandingPercent: toText(overdue.interest),
    fine: isLate ? information.fine : undefined,
    creditStatus: isClosed ? CreditStatus.closed : isLate ? CreditStatus.outstanding : CreditStatus.opened,
    creditStatusLocale: isClosed ? 'Закрыт' : isLate ? 'Просрочен' : 'Действует',
  });
}

/** Does the same for a credit line, whose debt is the sum of its tranches. */
export function settleLine(line: CreditLine): void {
  // Adds up one field of the tranches. `settle` writes the debt and the overdue sums there, so it
  // must have run for each changed tranche, or the line gets old figures.
  const sum = (amountOf: (information: CreditInformationDto) => unknown) =>
    getTranches(line).reduce((total, { creditInformation }) => total + toCents(amountOf(creditInformation ?? {}) as string), 0);
  const debt = sum(({ creditCurrentDebtOnLoan }) => creditCurrentDebtOnLoan);
  line.debtSum = toText(debt);
  // Here `cents` is the unused part and not the debt as in `settle`: a line of 1000 with a debt of
  // 300 has 700 left.
  line.cents = toCents(line.creditSum) - debt;
  line.unusedLimit = toText(line.cents);
  line.outstandingCredit = toText(sum(({ overduePrincipal }) => overduePrincipal));
  line.outstandingPercent = toText(sum(({ outstandingPercent }) => outstandingPercent));
  line.fine = toText(sum(({ fine }) => fine));
}

export function listOperations(bank: Bank, credit: Credit): CreditOperationDto[] {
  const day = today();
  // The number in an operation's id is the position in the full list, so the interest of the
  // second installment of credit 7 is `7-2-interest`. Inserting an installment before it would
  // change that id.
  return installmentsOf(bank, credit).flatMap((installment, index) =>
    parts
      .filter((part) => installment[part])
      .map((part) => {
        const unpaid = getUnpaid(installment, part) / 100;
        // The unpaid amount goes to just one of two fields: `outTimeAmount` when the day has
        // passed, otherwise `notExecAmount`.
        const isLate = isPast(installment, day);
        return {
          credContrId: credit.contractId,
          operationId: `${credit.id}-${index + 1}-${part}`,
          operationDate: installment.date,
          operationType: operationTypes[part],
          amount: installment[part] / 100,
          execAmount: installment.paid[part] / 100,
          notExecAmount: isLate ? 0 : unpaid,
          outTimeAmount: isLate ? unpaid : 0,
        };
      }),
  );
}

export function describeSchedule(bank: Bank, credit: Credit): PaymentScheduleDto {
  const { creditInformation: information = {}, currency, endDate, openDate } = credit;
  const installments = installmentsOf(bank, credit);
  // Starting from the sum of the principal parts makes the planned rest reach zero at the last
  // installment.
  let rest = installments.reduce((sum, { principal }) => sum + principal, 0);
  const plan: SchedulePaymentDto[] = [];
  const fact: SchedulePaymentDto[] = [];
  for (const { commission, date, interest, paid, paidOn, principal } of installments) {
    rest -= principal;
    plan.push(toPayment(date, principal, interest, commission, rest));
    // An installment without payments gets no row here. The rest adds back what this installment
    // still lacks: with principals of 100 and 200 and 60 paid of the first, the plan shows 200 and
    // this row 200 + 100 - 60 = 240.
    if (paid.principal + paid.interest + paid.commission)
      fact.push(toPayment(paidOn ?? date, paid.principal, paid.interest, paid.commission, rest + principal - paid.principal));
  }
  const paid = (part: InstallmentPart) => installments.reduce((sum, one) => sum + one.paid[part], 0);
  const debt = installments.reduce((sum, one) => sum + getUnpaid(one, 'principal'), 0);
  return {
    credContrBegDate: openDate,
    credContrEndDate: endDate,
    credContrNum: information.contractNum,
    currency,
    account: credit.number,
    amount: information.amount,
    percentInfo: `${information.creditPercent}%`,
    totalPayPrincipal: toText(paid('principal')),
    totalPayPercent: toText(paid('interest')),
    totalPayCommission: toText(paid('commission')),
    totalRest: toText(debt),
    factPaysTotal: { amount: toText(paid('principal') + paid('interest') + paid('commission')) },
    factPays: fact,
    planPays: plan,
  };
}

function toPayment(payDate: string, principal: number, interest: number, commission: number, rest: number): SchedulePaymentDto {
  return {
    payDate,
    amount: toText(principal + interest + commission),
    principal: toText(principal),
    percent: toText(interest),
    commission: toText(commission),
    rest: toText(rest),
  };
}

/** Creates the payments that led to the current state of all credits. */
function openSchedules(bank: Bank): Map<string, Installment[]> {
  // One map serves the credits and tranches of all companies, so an id must be unique in the whole
  // bank, or one schedule would replace another.
  const schedules = new Map<string, Installment[]>();
  for (const company of bank.companies) {
    const { accounts, creditLines, credits } = productBook(bank, company);
    const account = accounts.find(({ currency }) => currency === 'RUB')?.number;
    for (const credit of credits) schedules.set(credit.id, openSchedule(credit));
    for (const line of creditLines) {
      line.contractId = `L${line.id}`;
      getTranches(line).forEach((tranche, index) => {
        // The first tranche starts 8 months ago and the second 8 - 5 = 3 months ago. A third would
        // start in the future, so the formula suits two at most.
        const openDate = dayjs()
          .subtract(8 - 5 * index, 'month')
          .format('YYYY-MM-DD');
        Object.assign(tranche, { openDate, beginDate: openDate, endDate: line.endDate });
        // Must come before `openSchedule`, which takes the dates of the schedule from here.
        Object.assign(tranche.creditInformation as CreditInformationDto, {
          contractNum: `${line.creditDocNumber}-${index + 1}`,
          openDate,
          endDate: line.endDate,
          repaymentAccount: account,
        });
        schedules.set(tranche.id, openSchedule(tranche));
      });
      // Needs the figures that `openSchedule` has just settled in each tranche.
      settleLine(line);
    }
  }
  return schedules;
}

/**
 * Works back from the stored debt to installments that fit it, then settles the credit from them.
 */
function openSchedule(credit: Credit): Installment[] {
  const information = credit.creditInformation as CreditInformationDto;
  // Read first, because `settle` overwrites this field with the sum of the new installments.
  const debt = toCents(information.creditCurrentDebtOnLoan);
  credit.contractId = `C${credit.id}`;
  credit.openDate = credit.beginDate = information.openDate ?? credit.openDate;
  credit.endDate = information.endDate ?? credit.endDate;
  // `original` is at least the debt, because `writeInstallments` spreads `original - debt +
  // overdue` over the past days, and a smaller value could make those parts negative. Without a
  // stored payment day, an overdraft gets the 25th of this month and other credits the day nine
  // days from now.
  const terms = {
    openDate: credit.openDate!,
    endDate: credit.endDate!,
    payDay: credit.nextPayDate ?? (isOverdraft(credit) ? dayjs().date(25) : dayjs().add(9, 'day')).format('YYYY-MM-DD'),
    original: Math.max(debt, toCents(information.originalAmount)),
    debt,
    overdue: toCents(information.overduePrincipal),
    rate: Number(information.creditPercent),
  };
  // An overdraft gets installments only up to its next payment day, and none if all its payment
  // days have passed.
  const installments = isOverdraft(credit) ? writeOverdraftInstallments(terms, today()) : writeInstallments(terms, today());
  settle(credit, installments);
  return installments;
}

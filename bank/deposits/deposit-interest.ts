import dayjs from 'dayjs';

import { PercentPaymentType } from 'corvane/products/deposits/enums/percent-payment-type.enum';
import { getInterest } from 'corvane/products/deposits/programs/early-termination';
import { getSumAtEnd } from 'corvane/products/deposits/programs/sum-at-end';
import type { Bank } from '../frame/bank';
import { ledgerOf, Party, toCents } from '../ledger/ledger';
import { income } from '../payments/income';
import type { Deposit } from './deposit-book';

/** The way in which a deposit's interest is paid, and the part that has been paid. */
interface InterestPlan {
  type: PercentPaymentType;
  paidMonths: number;
  paidCents: number;
}

const plansOf = (bank: Bank) => bank.keep('deposit-interest', () => new Map<string, InterestPlan>()).value;

export function planInterest(bank: Bank, { id }: Deposit, type: PercentPaymentType): void {
  plansOf(bank).set(id, { type, paidMonths: 0, paidCents: 0 });
}

/** The earned interest that hasn't been paid yet. Negative if a deposit is closed early and too much has been paid. */
export function getInterestDue(bank: Bank, { cents, id }: Deposit, rate: number, days: number, isOver: boolean): number {
  const { paidCents, type } = plansOf(bank).get(id) ?? { type: PercentPaymentType.End, paidCents: 0 };
  const amount = cents / 100;
  const earned = isOver ? toCents(getSumAtEnd(amount, rate, days, type)) - cents : toCents(getInterest(amount, rate, days));
  return earned - paidCents;
}

/** Pays the monthly interest to the account that gets the deposit at its end. */
export function payMonthlyInterest(bank: Bank, deposit: Deposit, to: string | Party, today: string): void {
  const plan = plansOf(bank).get(deposit.id);
  if (plan?.type !== PercentPaymentType.Month || !deposit.cents) return;
  const getDay = (month: number) => dayjs(deposit.openDate).add(month, 'month');
  while (getDay(plan.paidMonths + 1).format('YYYY-MM-DD') <= today) {
    const days = getDay(plan.paidMonths + 1).diff(getDay(plan.paidMonths), 'day');
    const cents = toCents(getInterest(deposit.cents / 100, Number(deposit.interestRate), days));
    const key = `deposit-interest-${deposit.id}-${++plan.paidMonths}`;
    if (cents) ledgerOf(bank).transfer({ key, from: income, to, cents, purpose: `Проценты по депозиту ${deposit.number}`, kind: '17' });
    plan.paidCents += cents;
  }
}

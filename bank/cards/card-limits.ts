/*
 * Keeps spending limits for cards and accounts and reports how much of them is left. A list is
 * built from defaults on first use and stored on the bank under the card's or the account's id;
 * the setters then change the stored objects in place. Describing a limit subtracts what getSpent
 * counts from its maximum. canSetLimits and setLimit compare a card's cash limits with those of
 * its account, while setLimits writes without that comparison, so a caller that needs it has to
 * ask canSetLimits first.
 */
import { CardLimitFilter, CardLimitKey } from 'corvane/products/cards/enums/card-limits.enums';
import type { CardLimitDto } from 'corvane/products/cards/limits/card-limit.view-model';
import { productBook } from '../features/products';
import { Bank } from '../frame/bank';
import { Company } from '../frame/people';
import { Card } from './card-book';
import { getSpent, operationsOf } from './card-operations';

/**
 * The maximum stays a number here for the arithmetic; describeLimits turns it into the string of
 * the DTO.
 */
type Limit = Required<Pick<CardLimitDto, 'filter' | 'period'>> & { max: number; prevMaxAmount: number; stdAmount: number };

const { AllB2CUsagesCard, AllB2CUsagesTopContract, AllCashUsagesCard, AllCashUsagesTopContract, AllRetailUsagesCard } = CardLimitFilter;

const start = (filter: CardLimitFilter, period: CardLimitKey, max: number): Limit => ({
  filter,
  period,
  max,
  prevMaxAmount: max,
  stdAmount: max,
});

/**
 * A function, not a constant, because limits are changed in place: with shared objects, a change
 * for one card would show up on the others.
 */
const ofCard = () => [
  start(AllCashUsagesCard, CardLimitKey.CashDay, 100_000),
  start(AllCashUsagesCard, CardLimitKey.CashMonth, 500_000),
  start(AllRetailUsagesCard, CardLimitKey.RetailDay, 300_000),
  start(AllRetailUsagesCard, CardLimitKey.RetailMonth, 3_000_000),
  start(AllB2CUsagesCard, CardLimitKey.B2C, 600_000),
];

const ofAccount = () => [
  start(AllCashUsagesTopContract, CardLimitKey.AccountDay, 500_000),
  start(AllCashUsagesTopContract, CardLimitKey.AccountMonth, 3_000_000),
  start(AllB2CUsagesTopContract, CardLimitKey.B2C, 1_500_000),
];

/** The bank sends this maximum when there is no limit. */
const noLimit = 1_000_000_000;

/** The limits of a card, or those of all cards of an account under the account's id. */
function limitsOf(bank: Bank, id: string, make: () => Limit[]): Limit[] {
  const books = bank.keep('card-limits', () => new Map<string, Limit[]>()).value;
  const known = books.get(id) ?? make();
  books.set(id, known);
  return known;
}

export function describeLimits(bank: Bank, company: Company, card: Card): CardLimitDto[] {
  const accountId = String(card.accountId);
  // Account limits cover the spending of all cards on the account, so their histories are joined.
  const ofAll = productBook(bank, company)
    .cards.filter((other) => other.accountId === card.accountId)
    .flatMap((other) => operationsOf(bank, company, other));
  const describe = (limit: Limit, operations: typeof ofAll): CardLimitDto => {
    // A period without 'DAY' in its value is counted from the start of the month.
    const unit = limit.period.includes('DAY') ? 'day' : 'month';
    // With a maximum of 100,000 and 30,000 spent, 70,000 is left. A maximum lowered below what is
    // already spent gives 0, not a negative number.
    const allowed = Math.max(0, limit.max - getSpent(operations, limit.filter as CardLimitFilter, unit));
    return { ...limit, name: limit.period, max: String(limit.max), allowed: String(allowed) };
  };
  return [
    ...limitsOf(bank, card.id, ofCard).map((limit) => describe(limit, operationsOf(bank, company, card))),
    ...limitsOf(bank, accountId, ofAccount).map((limit) => describe(limit, ofAll)),
  ];
}

/** A card can't have a higher limit for cash than its account. */
function isAboveAccount(bank: Bank, card: Card, { filter, period }: Limit, max: number): boolean {
  const isDay = period.includes('DAY');
  // Compares day with day and month with month. An equal maximum passes: against the default
  // 3,000,000 a month, 3,000,001 is the first whole sum that is too high.
  const most = limitsOf(bank, String(card.accountId), ofAccount).find(
    (one) => one.filter === AllCashUsagesTopContract && one.period.includes('DAY') === isDay,
  );
  return filter === AllCashUsagesCard && !!most && max > most.max;
}

/** Whether the card may have all of these limits. */
export function canSetLimits(bank: Bank, card: Card, limits: Partial<Record<string, number>>): boolean {
  // A period left out counts as 0, which can't be above the account's maximum.
  return limitsOf(bank, card.id, ofCard).every((limit) => !isAboveAccount(bank, card, limit, Number(limits[limit.period] ?? 0)));
}

/** Sets the maximum of a period. */
export function setLimit(bank: Bank, card: Card, filter: CardLimitFilter, isMonth: boolean, max: number): boolean {
  const isPeriod = ({ period }: Limit) => isMonth !== period.includes('DAY');
  const limit = limitsOf(bank, card.id, ofCard).find((one) => one.filter === filter && isPeriod(one));
  if (!limit || isAboveAccount(bank, card, limit, max)) return false;
  limit.prevMaxAmount = limit.max;
  limit.max = max;
  return true;
}

export function setLimits(bank: Bank, card: Card, limits: Partial<Record<string, number>>): void {
  for (const limit of limitsOf(bank, card.id, ofCard)) {
    const max = limits[limit.period];
    // Zero is stored like other maximums; only undefined leaves a limit alone. The literal is
    // evaluated before the assignment, so prevMaxAmount gets the old maximum.
    if (max !== undefined) Object.assign(limit, { prevMaxAmount: limit.max, max });
  }
}

export function removeLimits(bank: Bank, card: Card): void {
  setLimits(bank, card, Object.fromEntries(ofCard().map(({ period }) => [period, noLimit])));
}

export function restoreLimits(bank: Bank, card: Card): void {
  setLimits(bank, card, Object.fromEntries(ofCard().map(({ period, stdAmount }) => [period, stdAmount])));
}

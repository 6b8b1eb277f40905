/*
 * Holds the bank's range of deposits and turns it into the programmes that a company can choose
 * from. A deposit is described once, with lists of rates by payment type, and is then spread into
 * one programme for each rate, because a programme has a single term range and a single rate. The
 * personal offers are separate: they belong to one company and are built anew on each call.
 */
import dayjs from 'dayjs';

import { DepositCode } from 'corvane/products/deposits/enums/deposit-code.enum';
import { PercentPaymentType } from 'corvane/products/deposits/enums/percent-payment-type.enum';
import type { DepositProgramDto, PersonalDepositDto } from 'corvane/products/deposits/programs/deposit-program.dto';
import { RateStepMethod, TermStepMethod } from 'corvane/products/deposits/programs/early-termination';

const { End, Month, MonthCapitalization } = PercentPaymentType;

/** A rate for the terms from one day to another. */
type Tier = [from: number, to: number, rate: number];

/**
 * Amounts are in whole units of the currency, not in cents. Omitted fields get their defaults when
 * the programmes are built: RUB, a maximum of 500,000,000, active, and neither top-ups nor
 * withdrawals.
 */
interface Deposit {
  parentId: number;
  name: string;
  code: DepositCode;
  currency?: 'RUB' | 'CNY';
  minAmount: number;
  maxAmount?: number;
  tiers: Partial<Record<PercentPaymentType, Tier[]>>;
  move?: boolean;
  remove?: boolean;
  /** For a deposit that is closed early: from which day on which percentage of the rate applies. */
  early?: [day: number, share: number][];
  active?: boolean;
}

/**
 * Each `parentId` must be unique and the order of the tiers matters, as the ids of the programmes
 * are built from both. A tier inserted before others shifts their ids, and claims refer to
 * programmes by these ids.
 */
const deposits: Deposit[] = [
  {
    parentId: 1,
    name: 'Депозит "Онлайн"',
    code: DepositCode.Online,
    minAmount: 100_000,
    tiers: {
      [End]: [
        [7, 30, 13.2],
        [31, 90, 15.1],
        [91, 180, 15.8],
        [181, 365, 15.3],
      ],
      [Month]: [
        [31, 90, 14.9],
        [91, 365, 15],
      ],
    },
  },
  {
    parentId: 2,
    name: 'Депозит "Доступный"',
    code: DepositCode.EarlyTermination,
    minAmount: 50_000,
    tiers: { [End]: [[31, 365, 14]] },
    early: [
      [1, 1],
      [31, 50],
      [91, 70],
      [181, 85],
    ],
  },
  {
    parentId: 3,
    name: 'Депозит "Доступный плюс"',
    code: DepositCode.EarlyTerminationExtended,
    minAmount: 1_000_000,
    tiers: { [End]: [[91, 730, 14.6]] },
    early: [
      [1, 20],
      [61, 75],
      [181, 90],
    ],
  },
  {
    parentId: 4,
    name: 'Депозит "Накопительный"',
    code: DepositCode.Replenishable,
    minAmount: 100_000,
    tiers: { [MonthCapitalization]: [[91, 365, 14.2]], [Month]: [[91, 365, 14.2]] },
    move: true,
    early: [
      [1, 1],
      [91, 60],
    ],
  },
  {
    parentId: 5,
    name: 'Депозит "Управляемый"',
    code: DepositCode.ManagedBalance,
    minAmount: 500_000,
    tiers: { [Month]: [[31, 365, 12.7]] },
    move: true,
    remove: true,
    early: [[1, 40]],
  },
  {
    parentId: 6,
    name: 'Депозит "Онлайн" в юанях',
    code: DepositCode.Online,
    currency: 'CNY',
    minAmount: 50_000,
    tiers: { [End]: [[91, 365, 3.1]] },
  },
  // No longer offered.
  {
    parentId: 7,
    name: 'Депозит "Летний"',
    code: DepositCode.Online,
    minAmount: 10_000,
    tiers: { [End]: [[31, 91, 18]] },
    active: false,
  },
];

export const programs: DepositProgramDto[] = deposits.flatMap((deposit) => {
  const { code, currency = 'RUB', early, maxAmount = 500_000_000, minAmount, name, parentId, tiers } = deposit;
  // Takes the tiers of all payment types together, so `minTerm` and `maxTerm` span the whole
  // deposit, while `validDayFrom` and `validDayTo` belong to one tier. With `parentId` 1, even the
  // programme for 31 to 90 days has 7 and 365 as its outer limits.
  const days = Object.values(tiers).flat();
  // `Object.entries` types the keys as plain strings. The cast only restores the enum type and
  // converts nothing.
  const kinds = Object.entries(tiers) as [PercentPaymentType, Tier[]][];
  // The second payment type's first tier of deposit 1 gets the id 1 * 100 + 1 * 10 + 0 = 110. More
  // than ten tiers in a list, or more than ten lists, would make ids collide. The early rate comes
  // from the first step: 14.6 with a share of 20 gives 292 / 100 = "2.92". The steps themselves
  // become parallel lists, here "1;61;181" and "20;75;90", whose positions must match.
  return kinds.flatMap(([type, list], kind) =>
    list.map(([validDayFrom, validDayTo, rate], index) => ({
      id: parentId * 100 + kind * 10 + index,
      code,
      caption: name,
      active: deposit.active !== false,
      validDayFrom,
      validDayTo,
      minTerm: Math.min(...days.map(([from]) => from)),
      maxTerm: Math.max(...days.map(([, to]) => to)),
      minAmount: minAmount.toFixed(2),
      maxAmount: maxAmount.toFixed(2),
      maxAmountParam: maxAmount,
      currCode: currency === 'RUB' ? '810' : '156',
      currIsoCode: currency,
      percentPaymentTypes: [type],
      percentValue: String(rate),
      earlyTermPercentValue: early && String(Math.round(rate * early[0][1]) / 100),
      move: Boolean(deposit.move),
      remove: Boolean(deposit.remove),
      opportEarlyTerminate: Boolean(early),
      parentId,
      parentGroupName: name,
      earlyTermSrokVal: early?.map(([day]) => day).join(';'),
      earlyTermPrcVal: early?.map(([, share]) => share).join(';'),
      earlyTermSrokMeth: early && TermStepMethod.Days,
      earlyTermPrcMeth: early && RateStepMethod.Share,
    })),
  );
});

/** The personal offers for a company. */
export function offersOf(companyId: string): PersonalDepositDto[] {
  const offer = { code: DepositCode.PersonalOffer, currency: '810', currencyIso: 'RUB', payPeriod: End, isMove: 0, isRemove: 0 };
  // Counts back from the current day, so the offers keep the same age whenever they are read.
  const day = (ago: number) => dayjs().subtract(ago, 'day').format('YYYY-MM-DD');
  const offers: Partial<Record<string, PersonalDepositDto[]>> = {
    '1001': [
      {
        ...offer,
        offerRef: '9001',
        date: day(9),
        caption: 'Депозит "Партнёр"',
        period: 92,
        amount: 1_500_000,
        rate: 16.4,
        isTerminate: 0,
      },
      {
        ...offer,
        offerRef: '9002',
        date: day(2),
        caption: 'Депозит "Для вас"',
        period: 181,
        amount: 3_000_000,
        rate: 16.9,
        terminationRate: 5,
        isTerminate: 1,
      },
    ],
  };
  // A company without an entry gets an empty list, so callers can filter and map it without a
  // test.
  return offers[companyId] ?? [];
}

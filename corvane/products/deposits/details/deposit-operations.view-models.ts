/*
 * Prepares the operations of a deposit for a list and a monthly chart. Each operation gets a
 * signed amount first, so that a month and its subgroups by type can simply be summed up. The
 * chart then has to call setBaseAmount() before setHeightCriterion(), as the latter calculates the
 * height of the former balance too.
 */
import { groupBy } from 'corvane/core/utils/array.utils';
import { getMonthAliasFull } from 'corvane/core/utils/date-names';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DepositOperationDto, DepositOperationTypes } from '../models/deposit-operation.dto';

const { ENROLLMENT, REPAYMENT, UNKNOWN, WITHDRAWAL } = DepositOperationTypes;

/** The minimum height of a bar in percent. */
const minHeight = 5;

const titles: Record<DepositOperationTypes, string> = {
  [ENROLLMENT]: 'Пополнение',
  [REPAYMENT]: 'Выплата процентов',
  [WITHDRAWAL]: 'Снятие',
  [UNKNOWN]: 'Операция',
};

export function getOperationTitle(type?: DepositOperationTypes): string {
  // Both a missing type and a value outside the enum get the general title.
  return titles[type ?? UNKNOWN] ?? titles[UNKNOWN];
}

/** An operation of a deposit. The amount of a withdrawal is negative. */
export class DepositOperationCorporateViewModel {
  readonly Date: Date;
  readonly Type?: DepositOperationTypes;
  readonly Title: string;
  readonly IsIncome: boolean;
  readonly Amount: number;

  constructor({ amount, date, type }: DepositOperationDto) {
    // An unreadable date becomes an invalid Date instead of undefined, so that reading its year
    // gives NaN and doesn't throw.
    this.Date = readBankDate(date) ?? new Date(NaN);
    this.Type = type === UNKNOWN ? undefined : type;
    this.Title = getOperationTitle(type);
    // Whatever isn't known to be income counts as a withdrawal, including a missing type.
    this.IsIncome = this.Type === ENROLLMENT || this.Type === REPAYMENT;
    this.Amount = this.IsIncome ? parseNumber(amount) : -parseNumber(amount);
  }
}

type Operation = Pick<DepositOperationCorporateViewModel, 'Amount' | 'Date' | 'Type'>;

export function assumeOperationsAmount(operations: { Amount?: number | string | null }[]): number {
  // Missing amounts count as 0, and numeric strings are converted, so that they aren't joined as
  // text.
  const sum = operations.reduce((total, { Amount }) => total + (Amount ? Number(Amount) : 0), 0);
  // Removes the tail of binary fractions: 0.1 + 0.2 becomes 0.3.
  return Number(sum.toFixed(2));
}

export class DepositOperationsGroupCorporateViewModel<TOperation extends Operation = Operation> {
  constructor(
    readonly Key: number,
    readonly Operations: TOperation[],
  ) {}
}

/** The total of a month's operations of one type. */
export class DepositTypeViewModel {
  PercentHeight = '';

  constructor(
    readonly Key: DepositOperationTypes | undefined,
    readonly Amount: number,
  ) {}
}

/** A month in the chart of a deposit, with the former balance and its operations. The key is the number of the month, 0 for January. */
export class DepositOperationsGroupScheduleCorporateViewModel<
  TOperation extends Operation = Operation,
> extends DepositOperationsGroupCorporateViewModel<TOperation> {
  /**
   * The net sum of the operations at first; setBaseAmount() adds the former balance to it.
   */
  Amount: number;
  BaseAmount?: number;
  BaseAmountPercentHeight = '';
  readonly MonthFullName: string;
  readonly Year?: number;
  readonly SubgroupsByType: DepositTypeViewModel[];

  constructor(key: number, operations: TOperation[]) {
    super(key, operations);
    this.Amount = assumeOperationsAmount(operations);
    this.MonthFullName = getMonthAliasFull(key);
    // Taken from the first operation, so the operations have to belong to one year. Undefined for
    // a month without operations.
    this.Year = operations[0]?.Date.getFullYear();
    this.SubgroupsByType = groupBy(operations, ({ Type }) => Type).map(
      ({ Key, Values }) => new DepositTypeViewModel(Key, assumeOperationsAmount(Values)),
    );
  }

  /** Adds the balance at the end of the previous month. */
  setBaseAmount(previousAmount: unknown): void {
    // Anything but a number leaves the month unchanged, numeric strings included.
    if (typeof previousAmount !== 'number') return;
    this.BaseAmount = previousAmount;
    // Adds to the present total, so call it once for each month.
    this.Amount = Number((this.Amount + previousAmount).toFixed(2));
  }

  /**
   * The given amount stands for 100%. With 1000, an amount of -500 gets 50%, while 20 gets the
   * minimum of 5% instead of 2%. A missing former balance counts as 0 and gets the minimum too.
   */
  setHeightCriterion(maxAmount: number): void {
    const toHeight = (amount = 0) => `${Math.round(Math.max(minHeight, Math.abs((amount / maxAmount) * 100)))}%`;
    this.BaseAmountPercentHeight = toHeight(this.BaseAmount);
    for (const subgroup of this.SubgroupsByType) subgroup.PercentHeight = toHeight(subgroup.Amount);
  }
}

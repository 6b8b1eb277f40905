import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber, round } from 'corvane/core/utils/number.utils';

export enum CreditOperationTypes {
  Principal = 1,
  Interest = 2,
  Comission = 3,
  Other = 4,
}

/** A part of the debt that falls due on one date. */
export interface CreditOperation {
  OperationDate: string;
  OperationType: CreditOperationTypes;
  NotExecAmount?: number;
  ExecAmount?: number;
  IsExecuted?: boolean;
  outTimeAmount?: number;
}

/** The operations of one date. */
export interface CreditDateGroup {
  date: string;
  operations: CreditOperation[];
  isFuture?: boolean;
  isNext?: boolean;
  isLastExecuted?: boolean;
}

export interface CreditPaymentOptions {
  dateGroup?: CreditDateGroup;
  currency?: string;
  hasNoPrincipalDebt?: boolean;
}

/** A payment of a credit. Without a date group it is empty: there is nothing to pay. */
export class CreditPaymentCorporateViewModel {
  Currency?: string;
  Date?: Date;
  FormattedDate?: string;
  IsNextPayment?: boolean;
  IsLastExecutedPayment?: boolean;
  IsExecuted?: boolean;
  PrincipalAmount?: number;
  InterestAmount?: number;
  ComissionAmount?: number;
  Amount?: number;
  /** Set on the empty payment of a credit without operations. */
  IsFormed?: boolean;

  constructor({ dateGroup, currency }: CreditPaymentOptions = {}, isWeb = false) {
    if (!dateGroup) return;
    const { date, operations, isFuture, isNext, isLastExecuted } = dateGroup;
    this.Currency = currency;
    this.Date = parseDate(date) ?? undefined;
    this.FormattedDate = formatDateString(date, false, isWeb);
    this.IsNextPayment = isNext;
    this.IsLastExecutedPayment = isLastExecuted;
    this.IsExecuted = operations.every(({ IsExecuted }) => IsExecuted);
    this.calculateAmounts(operations, isFuture);
  }

  /** A past payment shows what is still unpaid, or what was paid when nothing is. */
  calculateAmounts(operations: CreditOperation[], isFuture?: boolean): void {
    const sum = (type: CreditOperationTypes) =>
      calculateSum(
        operations
          .filter(({ OperationType }) => OperationType === type)
          .map(({ NotExecAmount, ExecAmount }) => (isFuture ? NotExecAmount : NotExecAmount || ExecAmount)),
      );
    this.PrincipalAmount = sum(CreditOperationTypes.Principal);
    this.InterestAmount = sum(CreditOperationTypes.Interest);
    this.ComissionAmount = sum(CreditOperationTypes.Comission);
    this.Amount = calculateSum([this.PrincipalAmount, this.InterestAmount, this.ComissionAmount]);
  }
}

function calculateSum(amounts: (number | undefined)[]): number {
  return round(
    amounts.reduce<number>((total, amount) => total + parseNumber(amount), 0),
    2,
  );
}

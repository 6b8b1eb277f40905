/*
 * Turns the operations of one date group into the amounts and the status of a payment. The
 * constructor picks one of two calculations by `isWeb`; both add up the operations by type through
 * `sumOf` and end in `_setParts`, which fills the total. The status comes last, because it is
 * worked out from the stored amounts and isn't updated when they change later.
 */
import { signal } from '@angular/core';

import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { CreditDateGroup, CreditOperation } from 'corvane/products/credits/data/group-operations';
import { CreditOperationTypes } from 'corvane/products/credits/enums/credit-operation-types.enum';
import { CreditPaymentsStatus, CreditPaymentsStatusCaption } from 'corvane/products/credits/enums/credit-payments-status.enum';
import { calculateSum } from './calculate-sum';

export interface CreditPaymentOptions {
  dateGroup?: CreditDateGroup;
  currency?: string;
  hasNoPrincipalDebt?: boolean;
}

export interface CreditPaymentStatus {
  status?: CreditPaymentsStatus;
  caption?: string;
  /** The CSS class of the status label. */
  statusView?: string;
}

const { current, currentPartly, future, futurePartly, overdue, overduePartly, payed } = CreditPaymentsStatus;
const { Comission, Interest, Principal } = CreditOperationTypes;

/**
 * A full and a partial status share one look, so only the caption tells them apart.
 */
const looks: Partial<Record<CreditPaymentsStatus, string>> = {
  [payed]: 'paid',
  [overdue]: 'rejected',
  [overduePartly]: 'rejected',
  [current]: 'process',
  [currentPartly]: 'process',
  [future]: '',
  [futurePartly]: '',
};

/**
 * A payment of a credit. Without a date group it is empty, which means that there is nothing to pay.
 *
 * Normally the amounts are those that are still unpaid. In a schedule (`isWeb`) they are the whole amounts of the day, and the
 * `exec…`, `notExec…` and `outTime…` fields tell how much is paid, not due yet and overdue.
 */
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
  status?: CreditPaymentStatus;
  /** True for the empty payment of a credit without operations. */
  IsFormed?: boolean;

  outTimeAmount = 0;
  outTimePrincipalAmount = 0;
  outTimeInterestAmount = 0;
  outTimeCommissionAmount = 0;
  notExecAmount = 0;
  execAmount = 0;
  execPrincipalAmount = 0;
  execInterestAmount = 0;
  execCommissionAmount = 0;
  nextPaymentAmount = 0;

  /** Whether the parts of the payment are shown. */
  readonly isVisiblePayment = signal(false);

  constructor({ dateGroup, currency }: CreditPaymentOptions = {}, isWeb = false) {
    // The empty payment keeps the initial field values: no date, no status and zero in the numeric
    // totals.
    if (!dateGroup) return;
    const { date, operations, isFuture, isNext, isLastExecuted } = dateGroup;
    this.Currency = currency || 'RUB';
    this.Date = parseDate(date) ?? undefined;
    this.FormattedDate = formatDateString(date, false, isWeb);
    this.IsNextPayment = isNext;
    this.IsLastExecutedPayment = isLastExecuted;
    // `every` is true for an empty list, so a group without operations counts as executed.
    this.IsExecuted = operations.every(({ IsExecuted }) => IsExecuted);
    if (isWeb) this.calculatePaymentsAmounts(operations);
    else this.calculateAmounts(operations, isFuture);
    this.setStatus();
  }

  get IsVisible(): boolean {
    return this.isVisiblePayment();
  }
  set IsVisible(isVisible: boolean) {
    this.isVisiblePayment.set(isVisible);
  }

  /** For a past payment each amount is the unpaid one, or the paid one if nothing is left to pay. */
  calculateAmounts(operations: CreditOperation[], isFuture?: boolean): void {
    // The choice between unpaid and paid is made for each operation, not for the sum. With one
    // past operation unpaid by 300 and another fully paid with 500, the result for their type is
    // 800.
    const sum = (type: CreditOperationTypes) =>
      sumOf(operations, type, ({ ExecAmount, NotExecAmount }) => (isFuture ? NotExecAmount : NotExecAmount || ExecAmount));
    this._setParts(sum(Principal), sum(Interest), sum(Comission));
    // Has to follow `_setParts`, which sets `Amount`.
    this.nextPaymentAmount = this.Amount ?? 0;
  }

  /**
   * Splits the day into paid, overdue and not yet due, then adds the three up again for the whole.
   * A single principal operation with 700 paid and 300 overdue gives `PrincipalAmount` 1000,
   * `execAmount` 700, and 300 for both `outTimeAmount` and `nextPaymentAmount`.
   */
  calculatePaymentsAmounts(operations: CreditOperation[]): void {
    const paid = (type: CreditOperationTypes) => sumOf(operations, type, ({ ExecAmount }) => ExecAmount);
    const late = (type: CreditOperationTypes) => sumOf(operations, type, ({ outTimeAmount }) => outTimeAmount);
    const due = (type: CreditOperationTypes) => sumOf(operations, type, ({ NotExecAmount }) => NotExecAmount);
    const all = (type: CreditOperationTypes) => calculateSum([paid(type), late(type), due(type)]);

    this.execPrincipalAmount = paid(Principal);
    this.execInterestAmount = paid(Interest);
    this.execCommissionAmount = paid(Comission);
    this.execAmount = calculateSum([this.execPrincipalAmount, this.execInterestAmount, this.execCommissionAmount]);
    this.outTimePrincipalAmount = late(Principal);
    this.outTimeInterestAmount = late(Interest);
    this.outTimeCommissionAmount = late(Comission);
    this.outTimeAmount = calculateSum([this.outTimePrincipalAmount, this.outTimeInterestAmount, this.outTimeCommissionAmount]);
    this.notExecAmount = calculateSum([due(Principal), due(Interest), due(Comission)]);
    this.nextPaymentAmount = calculateSum([this.notExecAmount, this.outTimeAmount]);
    this._setParts(all(Principal), all(Interest), all(Comission));
  }

  /**
   * The order of the checks sets the priority: nothing left to pay, then overdue, then next
   * payment, then future. With 700 paid and 300 overdue out of 1000, the unpaid 300 is below the
   * total, so the result is `overduePartly`; with nothing paid it would be `overdue`.
   */
  getStatusName(): CreditPaymentsStatus | undefined {
    const { execAmount, notExecAmount, outTimeAmount } = this;
    if (!notExecAmount && !outTimeAmount) return payed;
    // Rounded in the same way as `Amount`, so that the strict comparison below works. A plain 0.1
    // + 0.2 would not equal 0.3.
    const unpaid = calculateSum([outTimeAmount, notExecAmount]);
    if (outTimeAmount > 0 && unpaid <= (this.Amount ?? 0)) return unpaid === this.Amount ? overdue : overduePartly;
    if (notExecAmount <= 0) return undefined;
    if (this.IsNextPayment) return execAmount > 0 ? currentPartly : current;
    return execAmount > 0 ? futurePartly : future;
  }

  getStatusViewName(status?: CreditPaymentsStatus): string | undefined {
    return status && looks[status];
  }

  /**
   * Call it again after changing the amounts or `IsNextPayment`, since `status` is a stored
   * snapshot.
   */
  setStatus(): void {
    const status = this.getStatusName();
    this.status = { status, caption: status && CreditPaymentsStatusCaption[status], statusView: this.getStatusViewName(status) };
  }

  private _setParts(principal: number, interest: number, commission: number): void {
    this.PrincipalAmount = principal;
    this.InterestAmount = interest;
    this.ComissionAmount = commission;
    this.Amount = calculateSum([principal, interest, commission]);
  }
}

/**
 * Gives 0 when no operation has the type, and an undefined amount adds nothing. Operations of a
 * type other than the three used here add to no amount, though they still count for `IsExecuted`.
 */
function sumOf(
  operations: CreditOperation[],
  type: CreditOperationTypes,
  amountOf: (operation: CreditOperation) => number | undefined,
): number {
  return calculateSum(operations.filter(({ OperationType }) => OperationType === type).map(amountOf));
}

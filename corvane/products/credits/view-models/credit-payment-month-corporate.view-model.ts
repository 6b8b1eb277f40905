/*
 * Sums up the payments of one month and controls whether they are shown. The totals and flags are
 * taken from the payments once, in the constructor, so later changes to a payment don't reach
 * them. Visibility stays live through signals.
 */
import { signal } from '@angular/core';

import { getMonthAliasFull } from 'corvane/core/utils/date-names';
import { calculateSum } from './calculate-sum';
import { CreditPaymentCorporateViewModel } from './credit-payment-corporate.view-model';

/** The payments of an overdraft in one month. */
export class CreditPaymentMonthCorporateViewModel {
  Currency?: string;
  FormattedDate: string;
  HasNextPayment?: boolean;
  HasLastExecutedPayment?: boolean;
  IsExecuted?: boolean;
  PrincipalAmount?: number;
  InterestAmount?: number;
  ComissionAmount?: number;
  Amount?: number;

  /** Whether the payments of the month are shown. */
  readonly isVisiblePayment = signal(false);

  constructor(
    public Date: Date,
    public DateGroups: CreditPaymentCorporateViewModel[],
  ) {
    this.Currency = DateGroups[0]?.Currency;
    this.FormattedDate = getMonthAliasFull(Date.getMonth());
    // Leaves the flags and amounts of an empty month undefined. Without this, `every` would mark
    // it as executed and the sums would be 0.
    if (!DateGroups.length) return;
    this.HasNextPayment = DateGroups.some(({ IsNextPayment }) => IsNextPayment);
    this.HasLastExecutedPayment = DateGroups.some(({ IsLastExecutedPayment }) => IsLastExecutedPayment);
    this.IsExecuted = DateGroups.every(({ IsExecuted }) => IsExecuted);
    this.PrincipalAmount = calculateSum(DateGroups.map(({ PrincipalAmount }) => PrincipalAmount));
    this.InterestAmount = calculateSum(DateGroups.map(({ InterestAmount }) => InterestAmount));
    this.ComissionAmount = calculateSum(DateGroups.map(({ ComissionAmount }) => ComissionAmount));
    this.Amount = calculateSum([this.PrincipalAmount, this.InterestAmount, this.ComissionAmount]);
  }

  get IsVisible(): boolean {
    return this.isVisiblePayment();
  }

  /** Collapsing a month also collapses its payments. */
  toggleMonthVisible(): void {
    this.isVisiblePayment.update((isVisible) => !isVisible);
    // Reads the signal after the update, so it sees the new state. Expanding a month leaves its
    // payments as they are.
    if (!this.IsVisible) for (const payment of this.DateGroups) payment.IsVisible = false;
  }
}

/*
 * Loads the operations of a deposit and arranges them as months with a running balance and a
 * common scale for their bars. `show` requests the operations, wraps them in view models and
 * passes them to `toMonths`. There the order of the steps matters: sorting, grouping, carrying the
 * balance over, then measuring the bars, as each step uses the result of the one before.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, tap } from 'rxjs';

import { groupBy } from 'corvane/core/utils/array.utils';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import { DepositService } from 'corvane/products/deposits/deposit.service';
import {
  DepositOperationCorporateViewModel,
  DepositOperationsGroupScheduleCorporateViewModel,
} from 'corvane/products/deposits/details/deposit-operations.view-models';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { DepositProductPage } from './deposit-product.page';

type Month = DepositOperationsGroupScheduleCorporateViewModel<DepositOperationCorporateViewModel>;

/** The growth of a deposit, month by month. */
@Component({
  selector: 'deposit-operations',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, DatePipe, MoneyComponent, PageComponent, TranslatePipe],
  templateUrl: './operations.component.html',
  styleUrl: './operations.component.scss',
})
export class DepositOperationsComponent extends DepositProductPage {
  /** The oldest first, as in a chart. */
  months?: Month[];
  currency = '';

  constructor(private readonly _deposits: DepositService) {
    super();
  }

  /**
   * `Number` is renamed so that it doesn't hide the global function. The request is returned and
   * not subscribed to here, and the months are set as it passes through `tap`.
   */
  protected override show({ Currency, Number: accountNumber }: DepositModel): Observable<unknown> {
    this.currency = Currency;
    return this._deposits
      .getDepositOperations(accountNumber)
      .pipe(tap((operations) => (this.months = toMonths(operations.map((dto) => new DepositOperationCorporateViewModel(dto))))));
  }
}

function toMonths(operations: DepositOperationCorporateViewModel[]): Month[] {
  // Sorts a copy, since `sort` changes its array in place. Dates are compared as milliseconds.
  const sorted = [...operations].sort((one, other) => Number(one.Date) - Number(other.Date));
  // The key counts months across years, so the same month of two years stays apart. March 2024
  // gives 2024 * 12 + 2 = 24290, and 24290 % 12 gives back 2, the month counted from zero.
  const months = groupBy(sorted, ({ Date: date }) => date.getFullYear() * 12 + date.getMonth()).map(
    ({ Key, Values }) => new DepositOperationsGroupScheduleCorporateViewModel(Key % 12, Values),
  );
  // Each month starts from the amount of the month before, and the first from 0, so this has to
  // run from the oldest to the newest.
  months.forEach((month, index) => month.setBaseAmount(months[index - 1]?.Amount ?? 0));
  // Withdrawals are also drawn on the bar, so a bar may be higher than the balance at the end of its month.
  const heights = months.map(({ BaseAmount = 0, SubgroupsByType }) =>
    SubgroupsByType.reduce((sum, { Amount }) => sum + Math.abs(Amount), BaseAmount),
  );
  // Small parts are drawn larger than they are, so the scale leaves some room.
  const maxAmount = 1.15 * Math.max(...heights) || 1;
  // One scale for all months keeps their bars comparable. If the highest bar is 2000, the scale is
  // 2300; if all are 0, it is 1.
  for (const month of months) month.setHeightCriterion(maxAmount);
  return months;
}

/*
 * Shows the payments of one contract for a chosen range of dates, grouped by day. The contract's
 * id comes from the route and the range from the filter model, and both are looked up when a read
 * starts. A change of the range starts a new read, while entering and leaving the page resume and
 * end the reading. The filter subscription is separate from that and lasts until the component is
 * destroyed.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { map, takeUntil } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { cleanCompanyName } from 'corvane/core/utils/company-name.utils';
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { groupByDay } from 'corvane/core/utils/group-by-day';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { RegularPaymentFilterHistoryFormViewModel } from 'corvane/regular-payment/regular-payment-filter-history-form.view-model';
import { RegularPaymentRunDto } from 'corvane/regular-payment/regular-payment.dto';
import { RegularPaymentsService } from 'corvane/regular-payment/regular-payments.service';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { toMonthInText } from 'corvane/shared/pipes/month-in-text.pipe';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RegularPaymentContractHistoryItemComponent } from './regular-payment-contract-history-item.component';

/** The payments that the bank has made under a contract. */
@Component({
  selector: 'regular-payment-contract-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomModalComponent,
    DateRangePickerFormControlComponent,
    ExpandableBlockComponent,
    LoadStateComponent,
    MoneyComponent,
    PageComponent,
    RegularPaymentContractHistoryItemComponent,
  ],
  templateUrl: './regular-payment-contract-history.component.html',
  styleUrl: './regular-payment-contract-history.component.scss',
})
export class RegularPaymentContractHistoryComponent implements OnDestroy {
  /**
   * The fields used here are touched only when the function runs. filterModel is declared further
   * down and would still be undefined while this initializer runs.
   */
  readonly groups = new Reading(() =>
    this._service
      .getHistory(this._route.snapshot.params['id'], this.filterModel.toModel().DateRange)
      .pipe(map((payments) => groupByDay(payments, ({ date }) => parseDate(date)))),
  );
  /** The payment whose details are shown. */
  historyItem?: RegularPaymentRunDto;

  readonly filterModel = new RegularPaymentFilterHistoryFormViewModel();
  protected readonly cleanCompanyName = cleanCompanyName;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _service: RegularPaymentsService,
  ) {
    // The last month is set before the subscription below, so setting it can't reach that handler.
    this.filterModel.initialize(DateRangeModel.getLastMonth());
    this.filterModel.onDateRangeChanged$.pipe(takeUntil(this.filterModel.takeUntil$)).subscribe(() => this.groups.readAnew());
  }

  /**
   * Ionic keeps a page in its stack when another one opens over it, so work that depends on
   * visibility belongs in these hooks and not in ngOnInit or ngOnDestroy.
   */
  ionViewWillEnter(): void {
    this.groups.resume();
  }

  ionViewWillLeave(): void {
    this.groups.end();
  }

  ngOnDestroy(): void {
    this.filterModel.unsubscribeFromChanges();
  }

  /**
   * The date becomes a string first, as toMonthInText works on the formatted text.
   */
  formateHistoryGroupDate(date?: Date): string {
    return toMonthInText(formatDateString(date));
  }
}

import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, map, of, startWith, Subject, switchMap, takeUntil, tap } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { Group } from 'corvane/core/utils/array.utils';
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { groupByDay } from 'corvane/core/utils/group-by-day';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { RegularPaymentFilterHistoryFormViewModel } from 'corvane/regular-payment/regular-payment-filter-history-form.view-model';
import { RegularPaymentRunDto } from 'corvane/regular-payment/regular-payment.dto';
import { RegularPaymentsService } from 'corvane/regular-payment/regular-payments.service';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { toMonthInText } from 'corvane/shared/pipes/month-in-text.pipe';

/** What the bank has paid under a contract. */
@Component({
  selector: 'regular-payment-contract-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomModalComponent,
    DateRangePickerFormControlComponent,
    ExpandableBlockComponent,
    KeyValueComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    MoneyComponent,
    TranslatePipe,
  ],
  templateUrl: './regular-payment-contract-history.component.html',
  styleUrl: './regular-payment-contract-history.component.scss',
})
export class RegularPaymentContractHistoryComponent implements OnInit, OnDestroy {
  groups: Group<Date | undefined, RegularPaymentRunDto>[] = [];
  isLoading = true;
  hasFailed = false;
  /** The payment that the user looks at. */
  historyItem?: RegularPaymentRunDto;

  readonly filterModel = new RegularPaymentFilterHistoryFormViewModel();
  private readonly _retries = new Subject<void>();
  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _service: RegularPaymentsService,
  ) {}

  ngOnInit(): void {
    const id: string = this._route.snapshot.params['id'];
    const lastMonth = DateRangeModel.getLastMonth();
    this.filterModel.initialize(lastMonth);
    this.filterModel.onDateRangeChanged$
      .pipe(
        startWith(lastMonth),
        switchMap((range) =>
          this._retries.pipe(
            startWith(undefined),
            map(() => range),
          ),
        ),
        tap(() => {
          this.isLoading = true;
          this.hasFailed = false;
        }),
        switchMap((range) => this._service.getHistory(id, range).pipe(catchError(() => of(null)))),
        takeUntil(this._destroyed),
      )
      .subscribe((payments) => {
        this.isLoading = false;
        this.hasFailed = !payments;
        this.groups = groupByDay(payments ?? [], ({ date }) => parseDate(date));
      });
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this.filterModel.unsubscribeFromChanges();
  }

  retry(): void {
    this._retries.next();
  }

  formateHistoryGroupDate(date?: Date): string {
    return toMonthInText(formatDateString(date));
  }
}

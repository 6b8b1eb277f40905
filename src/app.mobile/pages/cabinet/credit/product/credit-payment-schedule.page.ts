import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable, tap } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { CreditIndicatorPersonalMobileComponent } from 'corvane/products/credits/components/credit-indicator-personal-mobile.component';
import {
  CreditPaymentScheduleMobileComponent,
  CreditSchedule,
  toCreditSchedule,
} from 'corvane/products/credits/components/credit-payment-schedule-mobile.component';
import { CreditPaymentScheduleTableMobileComponent } from 'corvane/products/credits/components/credit-payment-schedule-table-mobile.component';
import { FoundCredit } from 'corvane/products/credits/credit-container.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { CreditPaymentScheduleViewModel } from 'corvane/products/credits/view-models/credit-payment-schedule.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { CreditAreaPage } from './credit-area.page';
import { LoanFrameComponent } from './loan-frame.component';

type View = 'schedule' | 'fact';

/** The repayment schedule of a credit: all payments by year, with those that have been made. */
@Component({
  selector: 'credit-payment-schedule-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    IconButtonComponent,
    LoanFrameComponent,
    CalendarInChipComponent,
    ContainerWithShadowComponent,
    CreditIndicatorPersonalMobileComponent,
    CreditPaymentScheduleMobileComponent,
    CreditPaymentScheduleTableMobileComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    SegmentsComponent,
    TranslatePipe,
  ],
  templateUrl: './credit-payment-schedule.page.html',
  styles: `
    app-segments {
      margin-bottom: var(--space-4);
    }

    .period {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-3);
      align-items: center;
      margin: var(--space-3) 0;
    }

    .link {
      min-height: var(--touch-target);
      color: var(--link);
    }

    .muted {
      margin-top: var(--space-3);
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class CreditPaymentSchedulePage extends CreditAreaPage {
  data?: CreditSchedule;
  view: View = 'schedule';

  protected readonly views: Segment<View>[] = [
    { value: 'schedule', title: 'По датам' },
    { value: 'fact', title: 'План и факт' },
  ];
  /** The planned payments and those that were made. */
  protected readonly plan: Reading<CreditPaymentScheduleViewModel> = new Reading(() => this._readPlan());

  constructor(private readonly _creditService: CreditService) {
    super();
  }

  get model(): CreditPaymentScheduleViewModel | undefined {
    return this.plan.value;
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    this.plan.resume();
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this.plan.end();
  }

  protected override show({ credit }: FoundCredit): Observable<unknown> {
    return this._creditService
      .getCreditPaymentScheduleCorporate(credit.ContractId)
      .pipe(tap((operations) => (this.data = toCreditSchedule(credit, operations))));
  }

  protected choosePeriod(model: CreditPaymentScheduleViewModel, period?: DateRangeModel): void {
    if (period) model.DateRange.setFormValue('DateRange', period);
    else model.DropFilter();
    model.setFilteringPays();
  }

  protected download(): void {
    this.open('schedule', 'download');
  }

  /** Keeps the period that the user has chosen. */
  private _readPlan(): Observable<CreditPaymentScheduleViewModel> {
    return this._creditService.getCreditPaymentSchedule(this.id).pipe(
      map(({ ErrorModel: failure, Result }) => {
        if (!Result) throw failure;
        const period = this.model?.ShowDropFilter ? this.model.DateRange.toModel() : undefined;
        const model = new CreditPaymentScheduleViewModel(Result);
        if (period) this.choosePeriod(model, period);
        return model;
      }),
    );
  }
}

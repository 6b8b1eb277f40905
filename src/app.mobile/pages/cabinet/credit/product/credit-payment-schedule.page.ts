import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, tap } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditIndicatorPersonalMobileComponent } from 'corvane/products/credits/components/credit-indicator-personal-mobile.component';
import {
  CreditPaymentScheduleMobileComponent,
  CreditSchedule,
  toCreditSchedule,
} from 'corvane/products/credits/components/credit-payment-schedule-mobile.component';
import { CreditPaymentScheduleTableMobileComponent } from 'corvane/products/credits/components/credit-payment-schedule-table-mobile.component';
import { CreditContainerService, FoundCredit } from 'corvane/products/credits/credit-container.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { CreditPaymentScheduleViewModel } from 'corvane/products/credits/view-models/credit-payment-schedule.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { CreditAreaPage } from './credit-area.page';
import { LoanFrameComponent } from './loan-frame.component';

type View = 'schedule' | 'fact';

/** When a credit is repaid: all its payments by year, and how far the company has come with them. */
@Component({
  selector: 'credit-payment-schedule-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    LoanFrameComponent,
    CalendarInChipComponent,
    ContainerWithShadowComponent,
    CreditIndicatorPersonalMobileComponent,
    CreditPaymentScheduleMobileComponent,
    CreditPaymentScheduleTableMobileComponent,
    CustomIconComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    SegmentsComponent,
    TranslatePipe,
  ],
  templateUrl: './credit-payment-schedule.page.html',
  styles: `
    .download {
      display: grid;
      place-items: center;
      width: var(--touch-target);
      height: var(--touch-target);
      color: var(--brand);
    }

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

    h2 {
      font: var(--font-subtitle);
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
  model?: CreditPaymentScheduleViewModel;
  view: View = 'schedule';

  protected readonly views: Segment<View>[] = [
    { value: 'schedule', title: 'По датам' },
    { value: 'fact', title: 'План и факт' },
  ];
  /** What was planned and what was paid could not be read. */
  protected hasFailed = false;

  constructor(
    credits: CreditContainerService,
    products: ProductService,
    route: ActivatedRoute,
    router: Router,
    private readonly _creditService: CreditService,
  ) {
    super(credits, products, route, router);
  }

  protected override show({ credit }: FoundCredit): Observable<unknown> {
    this.readPlan(credit.Id);
    return this._creditService
      .getCreditPaymentScheduleCorporate(credit.ContractId)
      .pipe(tap((operations) => (this.data = toCreditSchedule(credit, operations))));
  }

  protected readPlan(creditId = this.id): void {
    this.hasFailed = false;
    const schedule = this._creditService.getCreditPaymentSchedule(creditId).subscribe({
      next: ({ Result }) => {
        this.hasFailed = !Result;
        if (!Result) return;
        const period = this.model?.ShowDropFilter ? this.model.DateRange.toModel() : undefined;
        this.model = new CreditPaymentScheduleViewModel(Result);
        if (period) this.choosePeriod(this.model, period);
      },
      error: () => (this.hasFailed = true),
    });
    this._visit.add(schedule);
  }

  protected choosePeriod(model: CreditPaymentScheduleViewModel, period?: DateRangeModel): void {
    if (period) model.DateRange.setFormValue('DateRange', period);
    else model.DropFilter();
    model.setFilteringPays();
  }

  protected download(): void {
    this.open('schedule', 'download');
  }
}

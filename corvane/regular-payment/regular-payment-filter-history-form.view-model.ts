/*
 * Holds a form with a single date range and reports its changes. The caller gives the first range
 * to initialize, the control starts with it, and later values go out through onDateRangeChanged$.
 * The subscription ends with the form's takeUntil$.
 */
import { Subject, takeUntil } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

export class RegularPaymentFilterHistoryModel {
  DateRange = DateRangeModel.getLastMonth();
}

/** The period for which the payments of a contract are shown. */
export class RegularPaymentFilterHistoryFormViewModel extends FormBaseViewModel<RegularPaymentFilterHistoryModel, 'DateRange'> {
  readonly onDateRangeChanged$ = new Subject<DateRangeModel>();

  /**
   * Only the starting value of the control; later ranges are read from the form.
   */
  private _dateRange!: DateRangeModel;

  constructor() {
    super(() => new RegularPaymentFilterHistoryModel());
  }

  get dateRangeFormControl(): DateRangeFormControlViewModel {
    return this.getControl<DateRangeFormControlViewModel>('DateRange')!;
  }

  override initialize(dateRange: DateRangeModel): void {
    // Stored before the base class is initialized, because getControls builds the control from it.
    this._dateRange = dateRange;
    super.initialize();
    // Comes after the base initialization, since it listens to a control of the form.
    this.watchForFormChanges();
  }

  watchForFormChanges(): void {
    this.valueChanges('DateRange')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((range: DateRangeModel) => this.onDateRangeChanged$.next(range));
  }

  /**
   * The limit maxDate gets the function itself and not its result, so no moment is fixed when the
   * control is created.
   */
  override getControls(): FormControlViewModel[] {
    return [
      new DateRangeFormControlViewModel('DateRange', this._dateRange, {
        label: 'Дата операции',
        modalMode: true,
        autoApply: false,
        maxDate: getBankNow,
      }),
    ];
  }

  override updateModel(filter: RegularPaymentFilterHistoryModel): void {
    filter.DateRange = this.getFormValue('DateRange');
  }
}

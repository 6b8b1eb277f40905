import dayjs from 'dayjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormBaseViewModel } from '../base/form-base.view-model';
import { DateRangeFormControlViewModel } from './date-range-form-control.view-model';

/** A period and nothing else. */
export class DateRangeFormViewModel extends FormBaseViewModel<DateRangeModel> {
  private readonly _options: FormControlOptions;

  constructor(
    private readonly _dateFrom = new Date(2016, 1, 1),
    private readonly _dateTo = new Date(),
    options?: FormControlOptions,
  ) {
    super(() => new DateRangeModel());
    this._options = { required: false, ...options };
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    const period = new DateRangeModel({ from: this._dateFrom, to: this._dateTo });
    return [new DateRangeFormControlViewModel('DateRange', period, this._options)];
  }

  override toModel(): DateRangeModel {
    const period: DateRangeModel = this.getFormValue('DateRange');
    if (period?.To) period.To = dayjs(period.To).endOf('day').toDate();
    return period;
  }
}

/*
 * Wraps a single period field in a form whose model is the period itself. The two limits serve as
 * the ends of the first value and may be functions, which are read when that value is made.
 */
import dayjs from 'dayjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import type { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormBaseViewModel } from '../base/form-base.view-model';
import { DateLimit, readLimit } from '../validation/date.validators';
import { DateRangeFormControlViewModel } from './date-range-form-control.view-model';

/** A period and nothing else. */
export class DateRangeFormViewModel extends FormBaseViewModel<DateRangeModel> {
  private readonly _options: FormControlOptions;

  /**
   * Month 1 is February, so without limits the period runs from 1 February 2016 to the bank's
   * present moment.
   */
  constructor(
    private readonly _dateFrom: DateLimit = new Date(2016, 1, 1),
    private readonly _dateTo: DateLimit = getBankNow,
    options?: FormControlOptions,
  ) {
    super(() => new DateRangeModel());
    this._options = { required: false, ...options };
    // getControls reads the limits and _options, which are set after super returns, so this call
    // comes last.
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    const createPeriod = () => new DateRangeModel({ from: readLimit(this._dateFrom), to: readLimit(this._dateTo) });
    return [new DateRangeFormControlViewModel('DateRange', createPeriod, this._options)];
  }

  override toModel(): DateRangeModel {
    const period: DateRangeModel = this.getFormValue('DateRange');
    // The period held by the field changes here; a repeated call gives the same end.
    if (period?.To) period.To = dayjs(period.To).endOf('day').toDate();
    return period;
  }
}

/*
 * Pairs a preset's title and period with a mark of being chosen; fromOptions turns start and end
 * into the From and To of a DateRangeModel.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DatePeriod } from './get-last-half-year';

/** The button of a preset period. */
export class DateRangeViewModel {
  Selected = false;

  constructor(
    public Title: string,
    public Value: DateRangeModel,
  ) {}

  static fromOptions({ name, value }: { name: string; value: DatePeriod }): DateRangeViewModel {
    return new DateRangeViewModel(name, new DateRangeModel({ from: value.start, to: value.end }));
  }
}

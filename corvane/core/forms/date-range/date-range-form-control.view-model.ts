/*
 * Holds a period field whose first value is kept within the allowed days and whose picker options
 * are gathered in one object. The constructor cuts the default before the base class gets it, and
 * setOptions lays new options over those gathered so far.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DayFormControlViewModel, readToday } from 'corvane/form-controls/view-models/day-form-control.view-model';
import { ControlEventOptions, FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';

type Period = DateRangeModel | null | undefined;

/** A period. The initial period is cut to the allowed days, and the caller's own object changes. */
export class DateRangeFormControlViewModel extends DayFormControlViewModel {
  /** The option object of the period picker. */
  Options!: ReturnType<typeof readToday<FormControlOptions>>;
  /** The field opens the picker in a modal. */
  ModalMode?: boolean;

  constructor(name: string, defaultValue: Period | (() => Period), options: FormControlOptions) {
    // A default given as a function stays one, so the period is made and cut anew whenever it is
    // called.
    const first = typeof defaultValue === 'function' ? () => cutToBounds(defaultValue(), options) : cutToBounds(defaultValue, options);
    super(name, FormControlTypes.DateRange, first, options);
    this.complete(first);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    // The defaults go in once; later calls start from the present Options, so a setting that isn't
    // named again stays.
    this.Options = { ...(this.Options ?? getDefaultOptions()), ...readToday(this.ControlOptions) };
    if (options.modalMode) this.ModalMode = options.modalMode;
  }
}

function getDefaultOptions(): FormControlOptions {
  return {
    format: 'DD.MM.YYYY',
    dateLimit: false,
    singleDatePicker: false,
    inactiveBeforeStart: false,
    autoApply: true,
    canSelectOneDay: true,
  };
}

function cutToBounds(period: Period, options: FormControlOptions): Period {
  if (!period) return period;
  const { minDate, maxDate } = readToday(options);
  // The limit is copied, so the period shares no Date object with the options.
  if (minDate && period.From && minDate > period.From) period.From = new Date(minDate);
  if (maxDate && period.To && maxDate < period.To) period.To = new Date(maxDate);
  // The cut may have put the last day before the first: 20 to 31 March with a maxDate of 10 March
  // becomes 10 to 10 March.
  if (period.From && period.To && period.To < period.From) period.From = new Date(period.To);
  return period;
}

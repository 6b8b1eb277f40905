import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { ControlEventOptions, FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** A period. The initial period is cut to the allowed days, and the caller's own object changes. */
export class DateRangeFormControlViewModel extends FormControlViewModel {
  /** The option object of the period picker. */
  Options!: FormControlOptions;
  /** The field opens the picker in a modal. */
  ModalMode?: boolean;

  constructor(name: string, defaultValue: DateRangeModel | null | undefined, options: FormControlOptions) {
    super(name, FormControlTypes.DateRange, cutToBounds(defaultValue, options), options);
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    this.Options = { ...(this.Options ?? getDefaultOptions()), ...options };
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

function cutToBounds(
  period: DateRangeModel | null | undefined,
  { minDate, maxDate }: FormControlOptions,
): DateRangeModel | null | undefined {
  if (!period) return period;
  if (minDate && period.From && minDate > period.From) period.From = new Date(minDate);
  if (maxDate && period.To && maxDate < period.To) period.To = new Date(maxDate);
  if (period.From && period.To && period.To < period.From) period.From = new Date(period.To);
  return period;
}

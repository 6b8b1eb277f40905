import { BehaviorSubject } from 'rxjs';

import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

/** A time of day that can also be read as a stream. */
export class TimePeriodFormControlViewModel extends FormControlViewModel {
  custromRequired?: boolean;
  private _currentValue$?: BehaviorSubject<FormValue>;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.Time, defaultValue, options);
    this.complete(defaultValue);
  }

  /** Created when it is first used, as the base constructor sets the default value before this class has its fields. */
  get currentValue$(): BehaviorSubject<FormValue> {
    return (this._currentValue$ ??= new BehaviorSubject<FormValue>(null));
  }

  override setValue(value: FormValue, change = true, markAsTouched = true): void {
    this.currentValue$.next(value);
    super.setValue(value, change, markAsTouched);
  }

  /** Also emits typed values and resets. */
  override onChangeValue(value: FormValue): void {
    if (value !== this.currentValue$.value) this.currentValue$.next(value);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.customRequired !== undefined) this.custromRequired = options.customRequired;
  }
}

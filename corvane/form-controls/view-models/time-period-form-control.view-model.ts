import { BehaviorSubject } from 'rxjs';

import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

/** A time of day that is also there as a stream. */
export class TimePeriodFormControlViewModel extends FormControlViewModel {
  custromRequired?: boolean;
  private _currentValue$?: BehaviorSubject<FormValue>;

  constructor(name: string, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, FormControlTypes.Time, defaultValue, options);
    this.complete(defaultValue);
  }

  /** Made at the first look: the base sets the default value before this class has its fields. */
  get currentValue$(): BehaviorSubject<FormValue> {
    return (this._currentValue$ ??= new BehaviorSubject<FormValue>(null));
  }

  override setValue(value: FormValue, change = true, markAsTouched = true): void {
    this.currentValue$.next(value);
    super.setValue(value, change, markAsTouched);
  }

  /** What the user typed and a reset reach the stream too. */
  override onChangeValue(value: FormValue): void {
    if (value !== this.currentValue$.value) this.currentValue$.next(value);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    if (options.customRequired !== undefined) this.custromRequired = options.customRequired;
  }
}

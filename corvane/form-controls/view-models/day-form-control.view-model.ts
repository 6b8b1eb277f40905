import { DayFollower, joinDay } from 'corvane/core/utils/bank-day';
import { FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

/**
 * A day or a period. A form may stay open while another day begins, so its limits can be functions, and so can its value: the field works
 * it out anew each day, as long as nobody has set another.
 */
export abstract class DayFormControlViewModel extends FormControlViewModel implements DayFollower {
  // The base constructor sets them, so they have no initialisers.
  private _rule?: () => FormValue;
  private _workedOut: FormValue;

  constructor(name: string, type: FormControlTypes, defaultValue?: FormValue, options?: FormControlOptions | null) {
    super(name, type, defaultValue, options);
    joinDay(this);
  }

  override setValue(value: FormValue, change = true, markAsTouched = true): void {
    // A form that reads its fields and puts the values back changes nothing.
    if (!this._rule || value !== this._workedOut) this._rule = typeof value === 'function' ? value : undefined;
    super.setValue(typeof value === 'function' ? value() : value, change, markAsTouched);
    this._workedOut = this.Control.value;
  }

  followDay(): void {
    this.setOptions(this.ControlOptions, { emitEvent: false });
    if (this._rule && this.Control.value === this._workedOut) this.setValue(this._rule, true, false);
    else this.Control.updateValueAndValidity({ emitEvent: false });
  }
}

type Dated = Pick<FormControlOptions, 'maxDate' | 'minDate' | 'preDefinedRanges'>;
type Today = { maxDate?: Date | null; minDate?: Date | null; preDefinedRanges?: FormValue[] };

/** The options as they are today. */
export function readToday<T extends Dated>(options: T): T & Today {
  const read = (['maxDate', 'minDate', 'preDefinedRanges'] as const).flatMap((name) => {
    const option = options[name];
    return typeof option === 'function' ? [[name, option()]] : [];
  });
  return { ...options, ...Object.fromEntries(read) };
}

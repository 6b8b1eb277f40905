import { FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { RangeData } from './range-data';

/** A slider that stops only at the values of a short list, such as the terms of a credit. */
export class RangeSliderControlViewModel extends FormControlViewModel {
  /** There is nothing to choose from. */
  NotData = false;
  Config: RangeSliderConfig;

  constructor(
    name: string,
    defaultValue: FormValue,
    options: FormControlOptions | null | undefined,
    { RangeList }: { RangeList: number[] },
  ) {
    super(name, FormControlTypes.RangeSlider, defaultValue, options);
    this.NotData = RangeList.length < 2;
    this.Config = {
      start: RangeList[0],
      connect: [true, false],
      range: new RangeData(RangeList).configRangeOption,
      step: 1,
      pips: { mode: 'steps', density: -1, filter: () => 1 },
    };
    this.complete(defaultValue);
  }
}

export interface RangeSliderConfig {
  start: number;
  connect: [boolean, boolean];
  range: RangeData['configRangeOption'];
  step: number;
  /** Shows a mark with its value at each step. */
  pips: { mode: 'steps'; density: number; filter: (value: number) => number };
}

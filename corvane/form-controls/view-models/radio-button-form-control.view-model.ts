/*
 * Keeps the buttons of a group beside the control's value. The constructor stores the items before
 * it calls `complete` with the default value; the options handled here set the look, and
 * `initItems` swaps the buttons.
 */
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';
import { RadioButtonItemViewModel } from './radio-button-item.view-model';
import { RadioButtonTypes } from './radio-button-types';

/** A group of radio buttons; the value is the `Model` of the chosen one. */
export class RadioButtonFormControlViewModel extends FormControlViewModel {
  Items: RadioButtonItemViewModel[];
  ButtonViewMode = false;
  ToggleTypeString?: string;

  constructor(name: string, defaultValue?: FormValue, items?: RadioButtonItemViewModel[] | null, options?: FormControlOptions | null) {
    super(name, FormControlTypes.RadioButton, defaultValue, options);
    this.Items = items ?? [];
    this.complete(defaultValue);
  }

  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    if (!options) return;
    super.setOptions(options, opts);
    // A numeric enum also maps back to its names, so type 1 gives 'Row' and type 2 gives 'Column'.
    // Options without a type keep the former text.
    if (options.type) this.ToggleTypeString = RadioButtonTypes[options.type];
    if (options.buttonViewMode) this.ButtonViewMode = true;
  }

  initItems(list: { label: string; model: FormValue }[]): void {
    this.Items = RadioButtonItemViewModel.initWithTypedObject(list);
  }
}

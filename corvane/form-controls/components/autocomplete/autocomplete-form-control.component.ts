import { Directive } from '@angular/core';

import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';

/** The frame of the phone's autocompletes. */
@Directive()
export abstract class AutocompleteFormControlComponent<
  TModel extends AutocompleteInputFormControlViewModel = AutocompleteInputFormControlViewModel,
> extends FormControlMobileComponent<TModel> {
  /** Scrolls the field up, as the suggestions need the space above the keyboard. */
  override useScrollToControl = true;

  get description(): string {
    return this.model?.ControlOptions.showDescription === false ? '' : (this.model?.Description ?? '');
  }

  onFocusInput(isFocused: boolean): void {
    this.switchShowHint(isFocused);
    if (isFocused) this.onfocus();
  }
}

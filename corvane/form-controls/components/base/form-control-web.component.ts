/*
 * Holds the focus state in a plain flag that the two handlers switch together with the hint,
 * before the base class tells the view model.
 */
import { Directive } from '@angular/core';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormControlComponent } from './form-control.component';

/** The base of the web-style controls: the hint shows while the field has the focus. */
@Directive({ host: { class: 'form-control-base' } })
export abstract class FormControlWebComponent<
  TModel extends FormControlViewModel = FormControlViewModel,
> extends FormControlComponent<TModel> {
  override readonly web = true;
  Focused = false;

  /**
   * The base class reads this for the placeholder, which stays empty under a floating label until
   * the flag is true.
   */
  override get isFocused(): boolean {
    return this.Focused;
  }

  override onfocus(event?: Event): void {
    this.ShowHint = true;
    this.Focused = true;
    super.onfocus(event);
  }

  override onblur(event?: Event): void {
    this.ShowHint = false;
    this.Focused = false;
    super.onblur(event);
  }
}

import { Directive } from '@angular/core';

import { guid } from 'corvane/core/utils/guid';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** What a checkbox and a switch share: an input that its label toggles too. */
@Directive({ host: { '(click)': 'click($event)' } })
export abstract class CheckboxFormControlBaseComponent<TModel extends FormControlViewModel> extends FormControlMobileComponent<TModel> {
  readonly checkboxesId = guid();

  /** A tap on a box or its label in a tappable row must not open the row. */
  click(event: Event): void {
    event.stopPropagation();
  }
}

import { Directive } from '@angular/core';

import { guid } from 'corvane/core/utils/guid';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** The common base of checkboxes and switches: a tap on the label changes them, too. */
@Directive({ host: { '(click)': 'click($event)' } })
export abstract class CheckboxFormControlBaseComponent<TModel extends FormControlViewModel> extends FormControlMobileComponent<TModel> {
  readonly checkboxesId = guid();

  /** In a row that can be tapped, a tap on the box or its label must not open the row. */
  click(event: Event): void {
    event.stopPropagation();
  }
}

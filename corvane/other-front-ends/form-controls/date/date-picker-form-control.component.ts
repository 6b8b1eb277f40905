import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { DatePicker } from 'corvane/form-controls/components/date/date-picker.component';

/** The web style of the date field. Phones have their own in `corvane/mobile/form-controls/date`. */
@Component({
  selector: 'date-picker-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, DatePicker, ReactiveFormsModule],
  templateUrl: '../../../form-controls/components/date/date-picker-form-control.component.html',
})
export class DatePickerFormControlComponent extends FormControlWebComponent<DateFormControlViewModel> {
  /** The language of the interface when the field was created. */
  protected readonly locale = localStorage.getItem('lang');

  protected get isReadonly(): boolean {
    return !!this.model && (!!this.model.options.readonly || this.model.Readonly);
  }
}

/*
 * Joins the date template that lies outside the mobile folder to the base class of the phone's
 * controls, and adds a language and a read-only flag.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { DatePicker } from 'corvane/form-controls/components/date/date-picker.component';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';

/** The date field of the phone's forms. */
@Component({
  selector: 'date-picker-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, DatePicker, ReactiveFormsModule],
  templateUrl: '../../../form-controls/components/date/date-picker-form-control.component.html',
})
export class DatePickerFormControlComponent extends FormControlMobileComponent<DateFormControlViewModel> {
  /**
   * Read once, when the field is created: a later change of `lang` reaches only fields created
   * after it. Null when nothing is stored.
   */
  protected readonly locale = localStorage.getItem('lang');

  protected get isReadonly(): boolean {
    // A missing model or an unset `Readonly` counts as false.
    return !!this.model?.Readonly;
  }
}

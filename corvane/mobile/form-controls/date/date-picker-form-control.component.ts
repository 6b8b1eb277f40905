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
  template: `
    @if (model) {
      <control-layout [model]="model" [fieldId]="fieldId" [focused]="IsInputFocused">
        <date-picker
          [formControl]="model.Control"
          [options]="model.options"
          [locale]="locale"
          [placeholder]="placeholder"
          [readonly]="model.Readonly"
          [controlName]="model.Name"
          [fieldId]="fieldId"
          [accessibleName]="accessibleName"
          (focusChange)="$event ? onfocus() : onblur()"
        />
      </control-layout>
    }
  `,
})
export class DatePickerFormControlComponent extends FormControlMobileComponent<DateFormControlViewModel> {
  protected readonly locale = localStorage.getItem('lang');
}

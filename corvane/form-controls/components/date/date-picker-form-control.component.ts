/*
 * Connects the model of a form field with the date picker inside the common field layout. The
 * value goes directly between the picker and the model's control, so this class holds no copy of
 * it. Focus takes the other path: the picker reports it, the flag passes it to the layout, and the
 * inherited handlers are told. Nothing is rendered until there is a model, and either the options
 * or the model can make the field read-only.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlComponent } from 'corvane/form-controls/components/base/form-control.component';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { DatePicker } from './date-picker.component';

/** The web style of the date field. Phones have their own in `corvane/mobile/form-controls/date`. */
@Component({
  selector: 'date-picker-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, DatePicker, ReactiveFormsModule],
  template: `
    @if (model) {
      <control-layout web [model]="model" [fieldId]="fieldId" [focused]="isFocused">
        <date-picker
          [formControl]="model.Control"
          [options]="model.options"
          [locale]="locale"
          [placeholder]="model.Placeholder"
          [readonly]="model.options.readonly || model.Readonly"
          [controlName]="model.Name"
          [fieldId]="fieldId"
          [accessibleName]="accessibleName"
          (focusChange)="onFocusChange($event)"
        />
      </control-layout>
    }
  `,
})
export class DatePickerFormControlComponent extends FormControlComponent<DateFormControlViewModel> {
  /** The language that the user had chosen when the field was made. */
  protected readonly locale = localStorage.getItem('lang');
  protected isFocused = false;

  /**
   * The flag is already up to date when the inherited handler runs.
   */
  protected onFocusChange(isFocused: boolean): void {
    this.isFocused = isFocused;
    if (isFocused) this.onfocus();
    else this.onblur();
  }
}

/*
 * Connects a form model to the period picker. The value, the options and the read-only flag flow
 * from the model into the picker, and a chosen period returns through `rangeSelected` into the
 * model. The picker also reports the name of the period, which is kept here for the aria-label of
 * the group. Nothing is rendered while there is no model.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { DateRangePickerComponent } from './date-range-picker.component';

/** The web style of the period field. Phones have their own in `corvane/mobile/form-controls/date-range`. */
@Component({
  selector: 'date-range-picker-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlLayoutComponent, DateRangePickerComponent],
  template: `
    @if (model) {
      <control-layout web plain hideMessages [model]="model" [labelId]="fieldId" [hideLabel]="model.FloatLabelMode">
        <date-range-picker
          role="group"
          [attr.aria-label]="translate(model.Label) + ' ' + rangeName"
          [dateRange]="model.CurrentValue"
          [readOnly]="model.Readonly || false"
          [options]="model.Options"
          [shouldApplyContainerStyles]="shouldApplyContainerStyles"
          (dataRangeName)="getRangeName($event)"
          (dateRangeChange)="rangeSelected($event)"
        />
      </control-layout>
    }
  `,
})
export class DateRangePickerFormControlComponent extends FormControlWebComponent<DateRangeFormControlViewModel> {
  /**
   * Handed to the picker, which then puts the CSS class `container` around its open calendar.
   */
  shouldApplyContainerStyles = true;
  /** A text that screen readers say after the label. */
  protected rangeName = '';

  /**
   * The picker emits the name before the period, so the label is already up to date when the model
   * changes.
   */
  getRangeName(name: string): void {
    this.rangeName = name;
  }

  rangeSelected(period: DateRangeModel): void {
    this.model?.setValue(period);
  }
}

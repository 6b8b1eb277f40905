import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { CalendarWithFormComponent } from 'corvane/form-controls/components/date-range/calendar-with-form.component';
import { DateRangePickerMobileComponent } from 'corvane/form-controls/components/date-range/date-range-picker-mobile.component';

/** The period field of the phone's forms: the picker itself, or with the option `modalMode` a field that opens it. */
@Component({
  selector: 'date-range-picker-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CalendarWithFormComponent, ControlLayoutComponent, DateRangePickerMobileComponent],
  template: `
    @if (model) {
      <control-layout
        #layout
        [model]="model"
        [fieldId]="model.ModalMode ? fieldId : undefined"
        [labelId]="fieldId + '-label'"
        [plain]="!model.ModalMode"
        [focused]="IsInputFocused"
      >
        @if (model.ModalMode) {
          <app-calendar-with-form
            [selectedPeriod]="model.CurrentValue"
            [options]="model.Options"
            [disabled]="model.Readonly || model.Disabled"
            (onPeriodChange)="onPeriodChange($event)"
          />
        } @else {
          <date-range-picker
            role="group"
            [attr.aria-labelledby]="layout.hasLabel ? fieldId + '-label' : null"
            [attr.aria-label]="layout.accessibleName"
            [dateRange]="model.CurrentValue"
            [options]="model.Options"
            [readOnly]="model.Readonly || false"
            [disabled]="model.Disabled"
            [showAllMonths]="showAllMonths"
            (dateRangeChange)="rangeSelected($event)"
            (onSelectRange)="selectRange($event)"
          />
        }
      </control-layout>
    }
  `,
})
export class DateRangePickerFormControlComponent extends FormControlMobileComponent<DateRangeFormControlViewModel> {
  /** The calendar is always open. */
  @Input({ transform: booleanAttribute }) showAllMonths = false;

  rangeSelected(period: DateRangeModel): void {
    this.model?.setValue(period);
    // Marks the form as filled here, as `[noteChoices]` doesn't see taps in the picker's modal.
    this.model?.Control.markAsDirty();
    this.onblur();
  }

  onPeriodChange(period: DateRangeModel): void {
    this.rangeSelected(period);
  }

  /** A chosen day only gives the field the focus. The form gets the period when it is applied. */
  selectRange(_period: DateRangeModel): void {
    if (!this.IsInputFocused) this.onfocus();
  }
}

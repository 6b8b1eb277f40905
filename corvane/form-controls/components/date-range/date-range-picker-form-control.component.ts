/*
 * Connects the period picker to the form: a chosen period is written to the view model, and the
 * picker's name for the period is kept as component state for the label. Neither step calls the
 * other, so the name can change without a write to the form.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { FormControlComponent } from 'corvane/form-controls/components/base/form-control.component';
import { HintComponent } from 'corvane/mobile/custom-alert/hint.component';
import { DateRangePickerComponent } from './date-range-picker.component';

/** The web style of the period field. Phones have their own in `corvane/mobile/form-controls/date-range`. */
@Component({
  selector: 'date-range-picker-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateRangePickerComponent, HintComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './date-range-picker-form-control.component.html',
  styleUrl: './date-range-picker-form-control.component.scss',
})
export class DateRangePickerFormControlComponent extends FormControlComponent<DateRangeFormControlViewModel> {
  shouldApplyContainerStyles = true;
  /** What a screen reader adds to the label. */
  protected rangeName = '';

  /**
   * Returns nothing in spite of its name: it replaces the stored name.
   */
  getRangeName(name: string): void {
    this.rangeName = name;
  }

  /**
   * Passes the period on as it came; without a model the choice is dropped.
   */
  rangeSelected(period: DateRangeModel): void {
    this.model?.setValue(period);
  }
}

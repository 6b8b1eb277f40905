/*
 * Shows the filter form in full and lets the user submit it as a whole. The values stay in the
 * shared model. Applying sends the submit through the model first and then informs the parent,
 * which can react to the event without reading any field.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { HistoryFilterFormBaseComponent } from './history-filter-form-base.component';

/** The complete filter of a history. */
@Component({
  selector: 'history-filter-full-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CheckboxFormControlMobileComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    DateRangePickerFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './history-filter-full-form.component.html',
  styleUrl: './history-filter-full-form.component.scss',
})
export class HistoryFilterFullFormComponent extends HistoryFilterFormBaseComponent implements OnInit {
  /**
   * Carries no value, as the filter is read from the model.
   */
  @Output() readonly onApply = new EventEmitter<void>();
  @Output() readonly onCancel = new EventEmitter<void>();
  @Output() readonly onReset = new EventEmitter<void>();

  ngOnInit(): void {
    // The model is a required input and so is set by now, but its controls come from initialize.
    // If that hasn't run, the option is skipped without an error.
    this.model.getControl('DateRange')?.setOptions({ hideCustomRange: true });
  }

  protected apply(): void {
    // Runs before onApply, so subscribers of the submit are called before the parent hears of it.
    // The model's own streams react to it only with IsButtonFilterSubmit.
    this.model.ButtonFilterSubmit.next();
    this.onApply.emit();
  }
}

/*
 * Shows a button with the name of the current period and, while it is open, a calendar under it. A
 * change of any input merges the options with the defaults and works out the name again. A choice
 * in the calendar goes through `apply`, which stores the period, closes the calendar and then
 * tells the parent. The name depends on both `dateRange` and `pickerOptions`, so these must be set
 * before `nameRange` runs.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { DateRangeViewModel } from 'corvane/core/forms/date-range/date-range.view-model';
import { getDefaultDatepickerOptions } from 'corvane/core/forms/date-range/date-range-picker-default-ranges';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DateRangePickerMobileComponent } from 'corvane/form-controls/components/date-range/date-range-picker-mobile.component';
import { PeriodPickerOptions } from 'corvane/form-controls/components/date-range/defaults';
import { getPeriodName } from 'corvane/form-controls/components/date-range/period';
import { readToday } from 'corvane/form-controls/view-models/day-form-control.view-model';

/** The period picker in the web style: a field that opens the calendar. */
@Component({
  // The attribute distinguishes it from the phone's picker, which it shows when it is open.
  selector: 'date-range-picker[shouldApplyContainerStyles]',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateRangePickerMobileComponent, TranslatePipe],
  template: `
    <button type="button" class="field" [disabled]="readOnly" [attr.aria-expanded]="isOpen" (click)="isOpen = !isOpen">
      {{ rangeName || (pickerOptions.placeholder ?? '' | translate) }}
    </button>
    @if (isOpen) {
      <div [class.container]="shouldApplyContainerStyles">
        <date-range-picker
          showAllMonths
          [dateRange]="dateRange"
          [options]="pickerOptions"
          (dateRangeChange)="apply($event)"
          (cancel)="isOpen = false"
        />
      </div>
    }
  `,
  styleUrl: './date-range-picker.component.scss',
})
export class DateRangePickerComponent implements OnChanges {
  @Input() dateRange?: DateRangeModel | null;
  @Input() options?: PeriodPickerOptions | null;
  @Input({ transform: booleanAttribute }) readOnly = false;
  /** Whether the open calendar lies on a card of its own. */
  @Input({ transform: booleanAttribute }) shouldApplyContainerStyles = true;
  @Output() readonly dateRangeChange = new EventEmitter<DateRangeModel>();
  /** The name of the period, such as "Месяц". */
  @Output() readonly dataRangeName = new EventEmitter<string>();

  /**
   * The button toggles it; a choice or a cancel in the calendar sets it to false.
   */
  isOpen = false;
  rangeName = '';
  protected pickerOptions: PeriodPickerOptions = {};

  constructor(private readonly _translate: TranslateService) {}

  ngOnChanges(): void {
    // The later spread wins, so the caller's options override the defaults key by key. Null or
    // undefined options add nothing and leave the defaults as they are.
    this.pickerOptions = { ...getDefaultDatepickerOptions(), ...this.options };
    this.nameRange();
  }

  protected apply(period: DateRangeModel): void {
    this.dateRange = period;
    this.isOpen = false;
    // Angular calls `ngOnChanges` only for inputs bound by the parent, not for the assignment
    // above, so the name has to be refreshed here before it is emitted.
    this.nameRange();
    this.dataRangeName.emit(this.rangeName);
    this.dateRangeChange.emit(period);
  }

  private nameRange(): void {
    const { preDefinedRanges = [], format = 'DD.MM.YYYY' } = readToday(this.pickerOptions);
    const presets = preDefinedRanges.map((preset) => DateRangeViewModel.fromOptions(preset));
    // Without a period the name is empty and the button shows the translated placeholder instead.
    this.rangeName = this.dateRange ? getPeriodName(this.dateRange, presets, format, (text) => this._translate.instant(text)) : '';
  }
}

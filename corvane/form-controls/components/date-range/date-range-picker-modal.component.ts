/*
 * Hosts the phone's period picker in a modal and links it to callbacks. The fields are gathered
 * into one options object at initialisation, while the period is bound to the picker directly. An
 * applied period goes back through the callbacks, and a cancel in the picker runs the close
 * callback.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { DateRangePickerMobileComponent } from './date-range-picker-mobile.component';
import { Defaults, PeriodPickerOptions } from './defaults';

/** The period picker in a modal. The caller sets the period and the callbacks before it opens. */
@Component({
  selector: 'date-range-picker-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateRangePickerMobileComponent, TranslatePipe],
  template: `
    <h2>{{ 'Период' | translate }}</h2>
    <date-range-picker showAllMonths [dateRange]="period" [options]="options" (dateRangeChange)="onApply($event)" (cancel)="close()" />
  `,
  styles: `
    h2 {
      margin: 0 var(--touch-target) var(--space-3) 0;
      font: var(--font-title);
    }
  `,
})
export class DateRangePickerModalComponent extends ModalBaseComponent implements OnInit {
  period?: DateRangeModel | null;
  minDate?: Date | null;
  maxDate?: Date | null = getBankNow();
  Defaults = Defaults;
  /**
   * The presets are computed here, once per modal. On iOS the list ends with the quarter.
   */
  ranges = [Defaults.month, Defaults.quarter, ...(Capacitor.getPlatform() === 'ios' ? [] : [Defaults.half_year, Defaults.year])];
  /** In days; 0 for any length. */
  maxPeriodLength = 185;
  /** Only the ready periods can be chosen. */
  hideCustomRange = false;

  protected options: PeriodPickerOptions = {};

  dateRangeChanged: (period: DateRangeModel) => void = () => {};
  apply: () => void = () => {};
  close: () => void = () => {};

  /**
   * Runs once, so limits or presets that are set later don't reach the picker.
   */
  ngOnInit(): void {
    const { minDate, maxDate, ranges, maxPeriodLength, hideCustomRange } = this;
    this.options = { minDate, maxDate, preDefinedRanges: ranges, maxPeriodLength, hideCustomRange };
  }

  /**
   * The caller receives the period first, so that it already has it when apply runs.
   */
  protected onApply(period: DateRangeModel): void {
    this.dateRangeChanged(period);
    this.apply();
  }
}

import { AfterViewChecked, ChangeDetectionStrategy, Component, ElementRef, ViewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';

import { DateRangePickerModuleOptions } from 'corvane/app/date-range-picker-module.options';
import { DateRangeViewModel } from 'corvane/core/forms/date-range/date-range.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { ShorDayName } from 'corvane/core/utils/date-names';
import { EnterLeavesDirective } from 'corvane/form-controls/components/base/enter-leaves.directive';
import { moveByArrows } from 'corvane/form-controls/components/date/grid-keys';
import { FieldButtonComponent } from 'corvane/form-controls/components/base/field-button.component';
import { MaskDirective } from 'corvane/form-controls/components/mask/mask.directive';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CalendarMonthMobileComponent } from './calendar-month-mobile.component';
import { DateRangePickerBaseComponent } from './date-range-picker-base.component';
import { hasSameDays } from './period';

const monthsAtOnce = 12;

/** The period picker of the phone: presets, two fields for typed dates and a list of months. */
@Component({
  selector: 'date-range-picker',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CalendarMonthMobileComponent,
    CustomButtonComponent,
    CustomChipComponent,
    EnterLeavesDirective,
    FieldButtonComponent,
    MaskDirective,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './date-range-picker-mobile.component.html',
  styleUrl: './date-range-picker-mobile.component.scss',
})
export class DateRangePickerMobileComponent extends DateRangePickerBaseComponent implements AfterViewChecked {
  @ViewChild('scroll') scroll?: ElementRef<HTMLElement>;

  protected readonly weekDays = ShorDayName;
  protected readonly moveByArrows = moveByArrows;
  protected readonly captions = DateRangePickerModuleOptions.Instance.DateRangePickerOptions;
  /** The period when the user touched "Ок". */
  protected touched?: DateRangeModel;
  private _scrolledList?: HTMLElement;

  /** The user may choose days besides the presets. */
  get hasOwnDates(): boolean {
    return !this.HideCustomRange || !this.ranges.length;
  }

  /** The presets are allowed at any length, so the longest period is only said for other days. */
  get isPreset(): boolean {
    return this.ranges.some(({ Selected }) => Selected);
  }

  get isAlwaysOpen(): boolean {
    return this.showAllMonths || this.alwaysShow;
  }

  get hasEarlierMonths(): boolean {
    return dayjs(this.months[0]?.Month).isAfter(this._earliest, 'month');
  }

  get hasLaterMonths(): boolean {
    return !this._latest || dayjs(this.months.at(-1)?.Month).isBefore(this._latest, 'month');
  }

  /** When the list of months has just been drawn, it is scrolled to the chosen period. */
  ngAfterViewChecked(): void {
    const list = this.scroll?.nativeElement;
    if (list === this._scrolledList) return;
    this._scrolledList = list;
    const month = list?.querySelector<HTMLElement>(`[data-month="${this.getMonthKey(this.period.From ?? new Date())}"]`);
    if (list && month) list.scrollTop = month.offsetTop;
  }

  override selectRange(preset: DateRangeViewModel): void {
    super.selectRange(preset);
    this.showMonthOf(this.period.From);
    this._scrolledList = undefined;
  }

  /** A tap on "Ок" also ends the typing. If that has cut the period, the user has to see it before it is applied. */
  protected confirm(): void {
    const isCut = this.showWarning && this.touched && !hasSameDays(this.touched, this.period);
    this.touched = undefined;
    if (!isCut) this.apply();
  }

  protected toggleCalendar(): void {
    this.showDatepicker = !this.showDatepicker;
    if (this.showDatepicker) this.showMonthOf(this.period.From);
  }

  /** Keeps the scroll position, so that the visible months don't move. */
  protected showEarlierMonths(): void {
    const list = this.scroll!.nativeElement;
    const fromEnd = list.scrollHeight - list.scrollTop;
    const first = dayjs(this.months[0].Month);
    const count = Math.min(monthsAtOnce, first.diff(dayjs(this._earliest).startOf('month'), 'month'));
    this.months = [...this.createMonths(first.subtract(count, 'month'), count), ...this.months];
    setTimeout(() => (list.scrollTop = list.scrollHeight - fromEnd));
  }

  protected showLaterMonths(): void {
    const next = dayjs(this.months.at(-1)?.Month).add(1, 'month');
    const count = this._latest ? Math.min(monthsAtOnce, dayjs(this._latest).startOf('month').diff(next, 'month') + 1) : monthsAtOnce;
    this.months = [...this.months, ...this.createMonths(next, count)];
  }

  protected getMonthKey(month?: Date): string {
    return dayjs(month).format('YYYY-MM');
  }

  /** Scrolls the calendar below to the typed period. */
  protected override setTypedPeriod(typed: DateRangeModel): void {
    super.setTypedPeriod(typed);
    this._scrolledList = undefined;
  }

  protected override monthInit(startDay: Date): void {
    super.monthInit(startDay);
    this._scrolledList = undefined;
  }
}

import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

import { DayViewModel } from 'corvane/core/forms/date-range/day.view-model';
import { MonthViewModel } from 'corvane/core/forms/date-range/month.view-model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { LocalizeOnlyTextPipe } from 'corvane/shared/pipes/localize-only-text.pipe';

/** In milliseconds. A tap first counts as hovering over the day and then as choosing it. */
const hoverTime = 10;

/** One month of the period picker. */
@Component({
  selector: 'calendar-month',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LocalizeOnlyTextPipe],
  templateUrl: './calendar-month-mobile.component.html',
  styleUrl: './calendar-month-mobile.component.scss',
})
export class CalendarMonthMobileComponent {
  @Input() model?: MonthViewModel;
  @Output() readonly hoverDay = new EventEmitter<DayViewModel>();
  @Output() readonly selectDay = new EventEmitter<DayViewModel>();

  protected choose(day: DayViewModel): void {
    if (!day.Day || day.Disabled) return;
    this.hoverDay.emit(day);
    setTimeout(() => this.selectDay.emit(day), hoverTime);
  }

  protected getToday(): string {
    return getBankNow().toDateString();
  }

  /** Called for hundreds of days at each render, so it uses no date library. */
  protected toText(day: Date): string {
    const parts = [day.getDate(), day.getMonth() + 1, day.getFullYear()];
    return parts.map((part) => String(part).padStart(2, '0')).join('.');
  }
}

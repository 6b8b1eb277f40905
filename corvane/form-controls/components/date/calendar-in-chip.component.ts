import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import dayjs from 'dayjs';
import 'dayjs/locale/ru';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getDateLanguage } from 'corvane/core/utils/date-names';
import { choosePeriod } from 'corvane/form-controls/components/date-range/choose-period';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';

/** The period of a list, as a chip above it. A tap opens the picker. */
@Component({
  selector: 'app-calendar-in-chip',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomChipComponent],
  template: `<app-custom-chip withArrow [label]="label" [isActive]="!!selectedPeriod" (click)="openCalendar()" />`,
  styles: `
    :host {
      flex: none;
      max-width: 100%;
      white-space: nowrap;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class CalendarInChipComponent {
  @Input() selectedPeriod?: DateRangeModel | null;
  /** The period that the picker shows first when none is chosen. */
  @Input() defaultPeriod?: DateRangeModel | null;
  /** In days; 0 for any length. Without it the picker's own limit applies. */
  @Input() maxPeriodLength?: number | null;
  /** The period within which all days can be chosen, instead of a short time until today. */
  @Input() bounds?: DateRangeModel;
  /** The chip's text while no period is chosen. */
  @Input() title = '';
  @Output() readonly onPeriodChange = new EventEmitter<DateRangeModel>();

  constructor(private readonly _modalService: IModalService) {}

  get label(): string {
    const { From, To } = this.selectedPeriod ?? {};
    if (!From && !To) return this.title;
    const days = [From, To].filter((day) => day !== undefined).map((day) => dayjs(day).locale(getDateLanguage()));
    const format = days.every((day) => day.isSame(dayjs(), 'year')) ? 'DD MMM' : 'DD MMM YYYY';
    return days.map((day) => day.format(format).replace('.', '')).join(' - ');
  }

  openCalendar(): void {
    const { bounds } = this;
    const settings = {
      ...(bounds && { minDate: bounds.From, maxDate: bounds.To, ranges: [], maxPeriodLength: 0 }),
      ...(typeof this.maxPeriodLength === 'number' && { maxPeriodLength: this.maxPeriodLength }),
    };
    choosePeriod(this._modalService, this.selectedPeriod ?? this.defaultPeriod, settings, (period) => {
      this.selectedPeriod = period;
      this.onPeriodChange.emit(period);
    });
  }

  /** Clears the period without emitting `onPeriodChange`. */
  reset(): void {
    this.selectedPeriod = null;
  }
}

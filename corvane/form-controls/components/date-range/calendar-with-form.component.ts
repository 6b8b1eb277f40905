/*
 * Shows a period by its name and lets the user replace it in a modal. The name is worked out from
 * the inputs and kept in `rangeName`, which the template reads. A choice in the modal updates the
 * field in the same way and then goes to the owner through `onPeriodChange`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { DateRangeViewModel } from 'corvane/core/forms/date-range/date-range.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { readToday } from 'corvane/form-controls/view-models/day-form-control.view-model';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { choosePeriod } from './choose-period';
import { DefaultOptions, PeriodPickerOptions } from './defaults';
import { getPeriodName } from './period';

/** A field that shows the name of its period. A tap opens the picker. */
@Component({
  selector: 'app-calendar-with-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlFieldDirective, CustomIconComponent, TranslatePipe],
  template: `
    <button type="button" controlField [disabled]="disabled" (click)="openCalendar()">
      <span class="name" [class.empty]="!rangeName">
        @if (rangeName) {
          {{ rangeName }}
        } @else if (options?.placeholder) {
          {{ options!.placeholder! | translate }}
        }
      </span>
      <app-custom-icon name="calendar" color="currentcolor" width="24" height="24" />
    </button>
  `,
  styleUrl: './calendar-with-form.component.scss',
})
export class CalendarWithFormComponent implements OnChanges {
  @Input() selectedPeriod?: DateRangeModel | null;
  @Input() options?: PeriodPickerOptions | null;
  @Input() disabled = false;
  @Output() readonly onPeriodChange = new EventEmitter<DateRangeModel>();

  rangeName = '';

  constructor(
    private readonly _modalService: IModalService,
    private readonly _translate: TranslateService,
  ) {}

  /**
   * Runs for a change of any input, as the name depends on the presets and the format as well as
   * on the period. Without a period the name is empty and the placeholder shows.
   */
  ngOnChanges(): void {
    const presets = this._presets.map((preset) => DateRangeViewModel.fromOptions(preset));
    const format = this.options?.format ?? DefaultOptions.format;
    const translate = (text: string): string => this._translate.instant(text);
    this.rangeName = this.selectedPeriod ? getPeriodName(this.selectedPeriod, presets, format, translate) : '';
  }

  openCalendar(): void {
    const { minDate, maxDate, maxPeriodLength = 0, hideCustomRange } = readToday(this.options ?? {});
    const settings = { minDate, maxDate, maxPeriodLength, hideCustomRange, ranges: this._presets };
    choosePeriod(this._modalService, this.selectedPeriod, settings, (period) => {
      // The period is set first, because `ngOnChanges` reads it. That call is made by hand, as
      // Angular runs the hook only when the parent changes an input. The owner is told last, when
      // the field already shows the new name.
      this.selectedPeriod = period;
      this.ngOnChanges();
      this.onPeriodChange.emit(period);
    });
  }

  private get _presets() {
    // Only missing presets fall back to the defaults; an empty list in the options stays empty.
    // The modal and the name both use this getter, so they work from the same source.
    return readToday(this.options ?? {}).preDefinedRanges ?? DefaultOptions.preDefinedRanges;
  }
}

/*
 * Shows the date controls in three components: single dates, periods, and a calendar set into the
 * page. The first two components take their models from one factory and each binds only its own
 * part of the set. Limits are relative to the current day, so the states keep their meaning over
 * time.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { DatePicker } from 'corvane/form-controls/components/date/date-picker.component';
import { Defaults } from 'corvane/form-controls/components/date-range/defaults';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * A day is 24 × 60 × 60 × 1000 = 86,400,000 ms, and the time of day is kept. Years are
 * approximate: -18 * 365 goes back 6,570 days without counting leap days.
 */
const daysFromNow = (days: number) => new Date(Date.now() + days * 86_400_000);

/**
 * Builds new models on each call, so the two components that use it never share a value or a
 * touched state.
 */
function createModels() {
  // Made ahead of the returned object because it needs a further call: a required field with a
  // null value shows its error once it's touched.
  const wrong = new DateFormControlViewModel('Wrong', null, { label: 'Дата выдачи', required: true });
  wrong.markAsTouched();
  // Where getBankNow is passed without being called, the control receives the function itself. The
  // limits from daysFromNow are plain dates, fixed at the moment this factory runs; 40 days ahead
  // is the far end for the payment date.
  return {
    empty: new DateFormControlViewModel('Date', null, { label: 'Дата документа', hint: 'Как в договоре' }),
    filled: new DateFormControlViewModel('Payment', getBankNow, {
      label: 'Дата исполнения',
      minDate: getBankNow,
      maxDate: daysFromNow(40),
      disableWeekends: true,
    }),
    floating: new DateFormControlViewModel('Floating', null, {
      label: 'Дата рождения',
      floatLabelMode: true,
      maxDate: daysFromNow(-18 * 365),
    }),
    month: new DateFormControlViewModel('Month', null, { label: 'Месяц окончания', disableDaysModeShort: true }),
    readonly: new DateFormControlViewModel('Readonly', getBankNow, { label: 'Дата создания', readonly: true }),
    wrong,
    modal: new DateRangeFormControlViewModel('Modal', null, {
      label: 'Дата операции',
      placeholder: 'Выберите период',
      modalMode: true,
      maxDate: getBankNow,
    }),
    folded: new DateRangeFormControlViewModel('Folded', DateRangeModel.getLastMonth(), { label: 'Период выписки', maxDate: getBankNow }),
    presets: new DateRangeFormControlViewModel('Presets', null, { label: 'Только готовые периоды', hideCustomRange: true }),
    open: new DateRangeFormControlViewModel('Open', null, {
      label: 'Период',
      maxDate: getBankNow,
      maxPeriodLength: 185,
      preDefinedRanges: [Defaults.month, Defaults.quarter, Defaults.half_year],
    }),
  };
}

/**
 * The chip appears twice, first without a period and then with last month chosen, to compare its
 * empty and filled looks.
 */
@Component({
  selector: 'dates-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CalendarInChipComponent, DatePickerFormControlComponent, DevStateComponent],
  template: `
    <dev-state name="Пустая"><date-picker-control [model]="models.empty" /></dev-state>
    <dev-state name="Рабочие дни ближайших недель"><date-picker-control [model]="models.filled" /></dev-state>
    <dev-state name="Подпись в поле"><date-picker-control [model]="models.floating" /></dev-state>
    <dev-state name="Месяц и год"><date-picker-control [model]="models.month" /></dev-state>
    <dev-state name="Только чтение"><date-picker-control [model]="models.readonly" /></dev-state>
    <dev-state name="С ошибкой"><date-picker-control [model]="models.wrong" /></dev-state>
    <dev-state name="Период над списком"
      ><app-calendar-in-chip title="Период" /> <app-calendar-in-chip [selectedPeriod]="period"
    /></dev-state>
  `,
})
export class DatesShowcaseComponent {
  protected readonly models = createModels();
  protected readonly period = DateRangeModel.getLastMonth();
}

/**
 * Each period control differs from the others by one main trait: opening in a window, starting
 * folded with last month, offering ready periods only, or lying open with all months. The open one
 * also narrows the ready periods to month, quarter and half a year.
 */
@Component({
  selector: 'periods-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateRangePickerFormControlComponent, DevStateComponent],
  template: `
    <dev-state name="В отдельном окне"><date-range-picker-control [model]="models.modal" /></dev-state>
    <dev-state name="Свёрнутый"><date-range-picker-control [model]="models.folded" /></dev-state>
    <dev-state name="Без своих дат"><date-range-picker-control [model]="models.presets" /></dev-state>
    <dev-state name="Раскрытый"><date-range-picker-control showAllMonths [model]="models.open" /></dev-state>
  `,
})
export class PeriodsShowcaseComponent {
  protected readonly models = createModels();
}

@Component({
  selector: 'calendar-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DatePicker, DevStateComponent],
  template: ` <dev-state name="Календарь в странице"><date-picker [options]="options" /></dev-state> `,
})
export class CalendarShowcaseComponent {
  /**
   * Held in a field so that the picker gets the same options object on every check, not a new one
   * each time. The weekend colour is a CSS variable, which the browser resolves from the page's
   * current theme.
   */
  protected readonly options = {
    inline: true,
    showWeekNumbers: true,
    markWeekends: { marked: true, color: 'var(--accent)' },
  };
}

/*
 * Draws the form of a daily schedule: its two dates, the hour and the notice. It keeps no state of
 * its own, as the controls and the form come from Model.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { PlanFormBaseViewModel } from './plan-form-base.view-model';
import { PlanNoticeComponent } from './plan-notice.component';

/** The schedule of a template that is paid every day of a period. */
@Component({
  selector: 'day-plan',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomSelectFormControlComponent, DatePickerFormControlComponent, PlanNoticeComponent],
  template: `
    <date-picker-control [model]="Model.ControlsMap.BeginDate" [form]="Model.Form" />
    <date-picker-control [model]="Model.ControlsMap.EndDate" [form]="Model.Form" />
    <select-control [model]="Model.ControlsMap.Hour" [form]="Model.Form" />
    <plan-notice [Model]="Model" />
  `,
  styles: ':host { display: contents; }',
})
export class DayPlanFormComponent {
  /**
   * The type admits any plan form, but the template reads both BeginDate and EndDate, and
   * DayPlanFormViewModel is the one that creates both.
   */
  @Input({ required: true }) Model!: PlanFormBaseViewModel;
}

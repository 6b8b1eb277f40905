/*
 * Draws a schedule made of a day, an hour and the notice, under one selector for monthly and
 * another for weekly plans.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { PlanFormBaseViewModel } from './plan-form-base.view-model';
import { PlanNoticeComponent } from './plan-notice.component';

/** The schedule of a template that is paid on one day of every month or week. */
@Component({
  selector: 'month-plan, week-plan',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomSelectFormControlComponent, PlanNoticeComponent],
  template: `
    <select-control [model]="Model.ControlsMap.Day" [form]="Model.Form" />
    <select-control [model]="Model.ControlsMap.Hour" [form]="Model.Form" />
    <plan-notice [Model]="Model" />
  `,
  styles: ':host { display: contents; }',
})
export class MonthPlanFormComponent {
  /**
   * The model decides what Day offers: MonthPlanFormViewModel gives 1 to 28, WeekPlanFormViewModel
   * the days of the week.
   */
  @Input({ required: true }) Model!: PlanFormBaseViewModel;
}

/*
 * Shows nothing until Planned is set in the view model; then come the select for the frequency and
 * the fields of the chosen kind. Planned has no field here, so it has to be set elsewhere. When
 * the user picks 'day', the view model puts an instance of planForms.day into PlanForm, and the
 * switch hands that object to day-plan. The case texts have to equal the TriggerTypes values.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { DayPlanFormComponent } from './day-plan-form.component';
import { MonthPlanFormComponent } from './month-plan-form.component';
import { OneTimePlanFormComponent } from './one-time-plan-form.component';
import { QuarterPlanFormComponent } from './quarter-plan-form.component';
import { TemplatePlanFormViewModel } from './template-plan-form.view-model';

/** The schedule of a template: how often it is paid, and the fields of that kind of plan. */
@Component({
  selector: 'template-plan',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomSelectFormControlComponent,
    DayPlanFormComponent,
    MonthPlanFormComponent,
    OneTimePlanFormComponent,
    QuarterPlanFormComponent,
  ],
  template: `
    @if (TemplatePlanForm.getFormValue('Planned')) {
      <select-control [model]="TemplatePlanForm.ControlsMap.TriggerType" [form]="TemplatePlanForm.Form" />
      @let plan = TemplatePlanForm.PlanForm;
      @switch (TemplatePlanForm.getFormValue('TriggerType')) {
        @case ('onetime') {
          <one-time-plan [Model]="plan" />
        }
        @case ('day') {
          <day-plan [Model]="plan" />
        }
        @case ('week') {
          <week-plan [Model]="plan" />
        }
        @case ('month') {
          <month-plan [Model]="plan" />
        }
        @case ('quarter') {
          <quarter-plan [Model]="plan" />
        }
      }
    }
  `,
  styles: ':host { display: contents; }',
})
export class TemplatePlanMobileComponent {
  /**
   * Shared with the parent. Its PlanForm object is replaced when the kind changes, so the template
   * reads it from here each time.
   */
  @Input({ required: true }) TemplatePlanForm!: TemplatePlanFormViewModel;
}

import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { TemplatePlanFormViewModel } from './template-plan-form.view-model';

/** When a template pays itself. Each kind of plan has some of these fields. */
@Component({
  selector: 'template-plan',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CheckboxFormControlMobileComponent,
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    TextFormMobileControlComponent,
  ],
  template: `
    @if (TemplatePlanForm.getFormValue('Planned')) {
      <select-control [model]="TemplatePlanForm.ControlsMap.TriggerType" [form]="TemplatePlanForm.Form" />
      @let plan = TemplatePlanForm.PlanForm;
      @let fields = plan.ControlsMap;
      @if (fields.BeginDate) {
        <date-picker-control [model]="fields.BeginDate" [form]="plan.Form" />
      }
      @if (fields.EndDate) {
        <date-picker-control [model]="fields.EndDate" [form]="plan.Form" />
      }
      @if (fields.Month) {
        <select-control [model]="fields.Month" [form]="plan.Form" />
      }
      @if (fields.Day) {
        <select-control [model]="fields.Day" [form]="plan.Form" />
      }
      <select-control [model]="fields.Hour" [form]="plan.Form" />
      <checkbox-control [model]="fields.IsNotify" [form]="plan.Form" />
      @if (plan.getFormValue('IsNotify')) {
        <text-control [model]="plan.NotifyCountControl" [form]="plan.Form" />
        <select-control [model]="plan.NotifyTypeControl" [form]="plan.Form" />
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class TemplatePlanMobileComponent {
  @Input({ required: true }) TemplatePlanForm!: TemplatePlanFormViewModel;
}

/*
 * Offers a checkbox for the notice and, while it is ticked, the count and the unit of time before
 * the payment. The state stays in the plan's view model passed in, and the fields are bound to
 * that model's form. Hiding the two fields only takes them off the page: this component doesn't
 * clear what they hold.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { PlanFormBaseViewModel } from './plan-form-base.view-model';

/** How long before the payment the user is notified; the same for all kinds of plans. */
@Component({
  selector: 'plan-notice',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CheckboxFormControlMobileComponent, CustomSelectFormControlComponent, TextFormMobileControlComponent],
  template: `
    <checkbox-control [model]="Model.ControlsMap.IsNotify" [form]="Model.Form" />
    @if (Model.getFormValue('IsNotify')) {
      <text-control [model]="Model.NotifyCountControl" [form]="Model.Form" />
      <select-control [model]="Model.NotifyTypeControl" [form]="Model.Form" />
    }
  `,
  styles: ':host { display: contents; }',
})
export class PlanNoticeComponent {
  /**
   * Needed before the first render, as the template reads it without a null check.
   */
  @Input({ required: true }) Model!: PlanFormBaseViewModel;
}

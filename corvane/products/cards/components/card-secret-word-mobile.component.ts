/*
 * Draws a text field and a checkbox from two controls of a form that the parent owns. Both fields
 * get the same `Form`, and the component itself keeps no state and emits no events.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';

/** The code word by which the bank identifies the holder on the phone, and the holder's consent. */
@Component({
  selector: 'card-secret-word',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CheckboxFormControlMobileComponent, TextFormMobileControlComponent],
  template: `
    <text-control [showIcon]="false" [model]="model.ControlsMap.SecretWord" [form]="model.Form" />
    <checkbox-control [model]="model.ControlsMap.AgreeRules" [form]="model.Form" />
  `,
})
export class CardSecretWordMobileComponent {
  /**
   * `Pick` narrows the view model to what the template reads, so any form with controls of these
   * two names fits.
   */
  @Input({ required: true }) model!: Pick<FormBaseViewModel<unknown, 'SecretWord' | 'AgreeRules'>, 'ControlsMap' | 'Form'>;
}

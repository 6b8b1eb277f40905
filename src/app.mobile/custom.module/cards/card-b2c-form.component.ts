/*
 * Draws a switch for each payment kind in the model's list, then the switch 'Other', which opens a
 * text field for a kind in the user's own words. The values live in the model's single Form, so
 * the component keeps no state and emits nothing.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CorporateCardB2CFormViewModel } from 'corvane/products/cards/claims/corporate-card-b2c-form.view-model';

/** The kinds of payments that the company will make to the cards of persons. */
@Component({
  selector: 'app-card-b2c-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwFormGroupMobileComponent, SwitchToggleFormControlMobileComponent, TextFormMobileControlComponent],
  template: `
    <kw-form-group noPadTop>
      @for (type of Model.B2CTypeControls; track type.Name) {
        <switch-toggle-control [model]="type" [form]="Model.Form" />
      }
      <switch-toggle-control [model]="Model.ControlsMap['Other']" [form]="Model.Form" />
      @if (Model.getFormValue('Other')) {
        <text-control useScrollToControl [model]="Model.ControlsMap['OtherType']" [form]="Model.Form" />
      }
    </kw-form-group>
  `,
})
export class CardB2cFormComponent {
  /**
   * The text field follows getFormValue('Other'): switching it off takes the field out of the
   * page. The list is tracked by Name, so two kinds in it must not share one.
   */
  @Input({ required: true }) Model!: CorporateCardB2CFormViewModel;
}

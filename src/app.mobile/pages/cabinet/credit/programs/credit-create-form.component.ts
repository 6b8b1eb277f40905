/*
 * Draws one amount field for a view model that the parent owns. The control and the form group
 * both come from that model, so the component itself keeps no state.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ProgramFormViewModel } from 'corvane/products/credits/programs/credit-create-form.view-model';

/** The form for a plain credit, which asks only for the amount. */
@Component({
  selector: 'app-credit-create-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AmountFormControlComponent, KwFormGroupMobileComponent],
  template: `
    <kw-form-group>
      <amount-control useScrollToControl [model]="model.ControlsMap['Amount']" [form]="model.Form" />
    </kw-form-group>
  `,
})
export class CreditCreateFormComponent {
  /**
   * The template looks up the key 'Amount' in ControlsMap, so a view model passed here has to
   * define that control.
   */
  @Input({ required: true }) model!: ProgramFormViewModel;
}

/*
 * Asks for the contact details first and for the purchase second, with all controls bound to one
 * view model and its form. The switch comes before the purchase fields because they depend on it:
 * while model.hasTender is false, the number, the amount, the kind of guarantee and the date
 * aren't drawn. The component holds no copy of the switch's state, so the model has to keep
 * hasTender in step with the tenderteh control.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { BankExpressGuaranteeFormViewModel } from 'corvane/products/credits/guarantee/bank-express-guarantee-form.view-model';

/** The contact person and the purchase for a guarantee. */
@Component({
  selector: 'app-guarantee-express-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    KwFormGroupMobileComponent,
    SwitchToggleFormControlMobileComponent,
    TextFormMobileControlComponent,
  ],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group>
      <text-control useScrollToControl [model]="fields.phone" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.email" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.fullName" [form]="model.Form" />
    </kw-form-group>
    <kw-form-group>
      <switch-toggle-control [model]="fields.tenderteh" [form]="model.Form" />
      @if (model.hasTender) {
        <text-control useScrollToControl [model]="fields.purchaseNumber" [form]="model.Form" />
        <amount-control useScrollToControl [model]="fields.amount" [form]="model.Form" />
        <select-control useScrollToControl [model]="fields.typeGuarantee" [form]="model.Form" />
        <date-picker-control useScrollToControl [model]="fields.date" [form]="model.Form" />
      }
    </kw-form-group>
  `,
})
export class GuaranteeExpressFormComponent {
  /**
   * The keys in the template, such as tenderteh and typeGuarantee, must match ControlsMap exactly.
   * Hiding the purchase fields here removes only their controls from the page. Whether their
   * values count is a matter for the model, so a new dependent field needs its place inside the
   * condition here and its rule there.
   */
  @Input({ required: true }) model!: BankExpressGuaranteeFormViewModel;
}

/*
 * Lays out the amount and the term, then the credit's prerequisites, then the office and the
 * contact fields. The controls all write to the one form of the model passed in, and the component
 * keeps no state of its own. It is used directly by the application page and also inside the newer
 * express form, which hands its own model through unchanged.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { OfficeFormControlComponent } from 'corvane/form-controls/components/office/office-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CreditPrerequisitesComponent } from 'corvane/products/credits/components/credit-prerequisites.component';
import { CreditExpressFormViewModel } from 'corvane/products/credits/express/credit-express-form.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

/** The amount, the term and the contact person for an express credit. */
@Component({
  selector: 'app-credit-express-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    ContainerWithShadowComponent,
    CreditPrerequisitesComponent,
    KwFormGroupMobileComponent,
    OfficeFormControlComponent,
    TextFormMobileControlComponent,
  ],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group [isFirst]="model.IsNKK">
      <amount-control useScrollToControl [model]="fields.Amount" [form]="model.Form" />
      <amount-control useScrollToControl [model]="fields.Term" [form]="model.Form" />
    </kw-form-group>
    <app-container-with-shadow><credit-prerequisites [model]="model.CreditPrerequisites" /></app-container-with-shadow>
    <kw-form-group>
      <office-control useScrollToControl [model]="model.office" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.ContactFio" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.ContactPhone" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.ContactEmail" [form]="model.Form" />
    </kw-form-group>
  `,
  styles: `
    app-container-with-shadow {
      display: block;
      margin-top: var(--space-3);
    }
  `,
})
export class CreditExpressFormComponent {
  /**
   * The office control takes model.office, while the other controls take their entries from
   * ControlsMap. IsNKK sets isFirst on the upper group: the application page shows no product
   * preview above the newer form, so there this group opens the page. Renaming a control in the
   * view model means changing its key in this template too.
   */
  @Input({ required: true }) model!: CreditExpressFormViewModel;
}

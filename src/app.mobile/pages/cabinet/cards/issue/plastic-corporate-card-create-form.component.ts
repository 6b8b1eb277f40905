/*
 * Draws the claim form for a plastic card from the view model that its parent hands in. The form's
 * values and rules stay in that model; the class itself keeps nothing but the open state of one
 * modal. `NewCardAndAccountComponent` shows it when its `plastic` model is set, and binds
 * `actualDataMessage` to true because an account is opened along with the card. The markup is in
 * the separate HTML template, so a member renamed here must be renamed there too.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { EmployeeInfoFormMobileComponent } from 'corvane/employee/components/info-form/employee-info-form-mobile.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { OfficeFormControlComponent } from 'corvane/form-controls/components/office/office-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { PlasticCorporateCardCreateFormViewModel } from 'corvane/products/cards/issue/plastic-corporate-card-create-form.view-model';
import { CardB2cFormComponent } from 'src/app.mobile/custom.module/cards/card-b2c-form.component';
import { CardNameControlComponent } from 'src/app.mobile/custom.module/cards/card-name-control.component';
import { CardConsentComponent } from './card-consent.component';
import { NewCardAccountComponent } from './new-card-account.component';

/** The claim for a business or a premium card. */
@Component({
  selector: 'plastic-corporate-card-create-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CardB2cFormComponent,
    CardConsentComponent,
    CardNameControlComponent,
    CustomButtonComponent,
    CustomModalComponent,
    CustomSelectFormControlComponent,
    EmployeeInfoFormMobileComponent,
    KwFormGroupMobileComponent,
    NewCardAccountComponent,
    OfficeFormControlComponent,
    RadioButtonFormControlMobileComponent,
    RouterLink,
    SwitchToggleFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './plastic-corporate-card-create-form.component.html',
  styles: `
    .note {
      font: var(--font-small);
      color: var(--text-muted);
    }

    ul {
      padding-left: var(--space-5);
      list-style: disc;
    }
  `,
})
export class PlasticCorporateCardCreateFormComponent {
  /**
   * Angular sets this after construction, which is why it carries `!` and can't be read in a
   * constructor. `required` makes a parent template that leaves it out fail to compile.
   */
  @Input({ required: true }) model!: PlasticCorporateCardCreateFormViewModel;
  /** Shows where to correct the company's data on the bank's record, as the account is opened with these data. */
  @Input({ transform: booleanAttribute }) actualDataMessage = false;

  /**
   * The modal is closed when the form is first shown.
   */
  showB2cTypes = false;

  toggleB2cPaymentsModal(): void {
    // One handler serves both opening and closing: the first call gives true, the second false. It
    // must therefore run once per user action, as a second call for the same closing would open
    // the modal again.
    this.showB2cTypes = !this.showB2cTypes;
  }
}

/*
 * Joins the shared agreement and ending blocks into one registration form, without the credit
 * fields.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContractCreateFormViewModel } from 'corvane/currency-control/registration/contract-create-form.view-model';
import { RegistrationAgreementComponent } from './registration-agreement.component';
import { RegistrationEndingComponent } from './registration-ending.component';

/** The form that registers a contract with the bank for the first time. */
@Component({
  selector: 'contract-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [RegistrationAgreementComponent, RegistrationEndingComponent],
  template: `
    @if (model.Initialized) {
      <registration-agreement [model]="model" />
      <registration-ending [model]="model" />
    }
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class ContractFormComponent {
  /**
   * Both blocks get this same model, and neither is created before the model is initialized, so
   * they can count on its being ready.
   */
  @Input({ required: true }) model!: ContractCreateFormViewModel;
}

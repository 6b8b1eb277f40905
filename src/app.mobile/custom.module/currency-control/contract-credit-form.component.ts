/*
 * Puts the credit part of a registration between the shared agreement and ending blocks, all three
 * working on one model. The repayment lines are drawn only while FlagPayReturn has a truthy value,
 * so switching it in the form shows or hides them at once. Adding and removing a payment goes to
 * the model, which owns the list.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContractCreateFormViewModel } from 'corvane/currency-control/registration/contract-create-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { ClaimLinesComponent } from './claim-lines.component';
import { RegistrationAgreementComponent } from './registration-agreement.component';
import { RegistrationEndingComponent } from './registration-ending.component';

/** The form that registers a credit agreement with the bank for the first time, with its repayment schedule. */
@Component({
  selector: 'contract-credit-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ClaimFieldsComponent,
    ClaimLinesComponent,
    KwFormGroupMobileComponent,
    RegistrationAgreementComponent,
    RegistrationEndingComponent,
  ],
  template: `
    @if (model.Initialized) {
      <registration-agreement [model]="model" />
      <kw-form-group>
        <claim-fields [form]="model" [names]="['IsDirectInvest', 'DebetsAmount', 'FlagPayReturn']" />
      </kw-form-group>
      @if (model.getFormValue('FlagPayReturn')) {
        <claim-lines
          title="Платёж"
          addText="Добавить платёж"
          [lines]="model.PaymentReturnList"
          [names]="['PayDebtDate', 'PayDebtAmount', 'PayPercDate', 'PayPercAmount', 'SpecConditions']"
          (add)="model.appendPaymentLineForm()"
          (remove)="model.removePaymentLineForm($event)"
        />
      }
      <registration-ending [model]="model" />
    }
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class ContractCreditFormComponent {
  /**
   * Shared with the child blocks, so a value entered in one of them is seen by the others. The
   * index that comes from the payment lines counts from 0: removing the second payment passes 1 to
   * the model.
   */
  @Input({ required: true }) model!: ContractCreateFormViewModel;
}

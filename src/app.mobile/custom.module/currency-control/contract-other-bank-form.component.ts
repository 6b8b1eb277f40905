/*
 * Shows the short form for moving a contract or a credit agreement: its numbers and date, followed
 * by the shared ending of the registration forms. Both parts work on the same model from the
 * parent, and `IsCredit` changes the heading only. Nothing is shown until the model is
 * initialized.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContractCreateFormViewModel } from 'corvane/currency-control/registration/contract-create-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { RegistrationEndingComponent } from './registration-ending.component';

/** The form that transfers a contract or a credit agreement from another bank. That bank's record has all other data. */
@Component({
  selector: 'contract-other-bank-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimFieldsComponent, KwFormGroupMobileComponent, RegistrationEndingComponent, TranslatePipe],
  template: `
    @if (model.Initialized) {
      <kw-form-group isFirst>
        <h3>{{ (model.IsCredit ? 'Кредитный договор' : 'Контракт') | translate }}</h3>
        <claim-fields [form]="model" [names]="['PsNumber', 'ContractNumber', 'IsContractNumber', 'ContractDate']" />
      </kw-form-group>
      <registration-ending [model]="model" />
    }
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class ContractOtherBankFormComponent {
  /**
   * The parent may pass the model before it is ready: the template waits for `Initialized` and
   * then shows the fields. The model itself has to be there from the start.
   */
  @Input({ required: true }) model!: ContractCreateFormViewModel;
}

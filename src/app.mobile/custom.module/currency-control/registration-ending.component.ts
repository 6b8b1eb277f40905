/*
 * Draws the closing groups of a registration form, all bound to the one view model that the parent
 * passes in. The two field groups and the file list receive the same instance, so what the user
 * enters in one of them is available to the others through the model. The component computes
 * nothing itself; the note for the files is the model's WithOutDocsMessage.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContractCreateFormViewModel } from 'corvane/currency-control/registration/contract-create-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { ClaimFilesComponent } from './claim-files.component';

/** The last part of every registration form: the contact person, the paid services and the files. */
@Component({
  selector: 'registration-ending',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimFieldsComponent, ClaimFilesComponent, KwFormGroupMobileComponent, TranslatePipe],
  template: `
    <kw-form-group>
      <h3>{{ 'Контактное лицо' | translate }}</h3>
      <claim-fields [form]="model" [names]="['Employee', 'Phone', 'Kpp']" />
    </kw-form-group>
    <kw-form-group>
      <h3>{{ 'Платные услуги' | translate }}</h3>
      <claim-fields [form]="model" [names]="['IsUrgent', 'FlagSPD', 'CommissionAccountId', 'Email']" />
    </kw-form-group>
    <claim-files [model]="model" [note]="model.WithOutDocsMessage" />
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class RegistrationEndingComponent {
  /**
   * Required, since the template reads WithOutDocsMessage from it without a null check.
   */
  @Input({ required: true }) model!: ContractCreateFormViewModel;
}

/*
 * Lays out one form for two claims about a registered contract, with IsRemove choosing between the
 * grounds for removal and the grounds for a change. Nothing is drawn until the model is
 * initialized. The head shows the contract's number, partner and masked unique number when the
 * contract is at hand, and otherwise only the unique number, masked here. Both variants end with
 * the same block for files, which gets no note and so shows none when it is empty.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContractChangeFormViewModel } from 'corvane/currency-control/change/contract-change-form.view-model';
import { maskContractNumber } from 'corvane/currency-control/contract-number';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { ClaimFilesComponent } from './claim-files.component';

/** The form that changes a contract registered with the bank, or takes it off the register. */
@Component({
  selector: 'contract-change-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimFieldsComponent, ClaimFilesComponent, ContainerWithShadowComponent, KwFormGroupMobileComponent, TranslatePipe],
  template: `
    @if (model.Initialized) {
      @if (model.Contract; as contract) {
        <app-container-with-shadow>
          <b>№ {{ contract.ContrNum }}</b>
          <div>{{ contract.CorrName }}</div>
          <p class="note">{{ contract.DpNumWithMask }}</p>
        </app-container-with-shadow>
      } @else {
        <p class="note">{{ 'Уникальный номер контракта' | translate }}: {{ mask(model.DpNum) }}</p>
      }
      <kw-form-group>
        @if (model.IsRemove) {
          <h3>{{ 'Основание для снятия с учета' | translate }}</h3>
          <claim-fields
            [form]="model"
            [names]="[
              'GroundCode',
              'NewResidentName',
              'NewResidentAddr',
              'NewResidentInn',
              'NewResidentKpp',
              'BaseDocNumber',
              'BaseDocDate',
              'ResidentOgrn',
              'ResidentNoteDate',
            ]"
          />
        } @else {
          <h3>{{ 'Основания внесения изменений' | translate }}</h3>
          <claim-fields [form]="model" [names]="['ChangeType', 'GroundDocNumber', 'GroundDocDate', 'NewDate']" />
        }
      </kw-form-group>
      <claim-files [model]="model" />
    }
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class ContractChangeFormComponent {
  /**
   * Holds the values and the choice of variant; this component only reads it. The names listed in
   * the template must be those of the model's fields, as they are passed on as plain strings.
   */
  @Input({ required: true }) model!: ContractChangeFormViewModel;

  /**
   * A template reaches only members of its component, so the imported function is exposed as a
   * field.
   */
  protected readonly mask = maskContractNumber;
}

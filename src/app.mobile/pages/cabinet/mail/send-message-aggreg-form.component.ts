/*
 * Draws the fields and the files of a contract enquiry from one form model. The component keeps no
 * state of its own: it passes `model` to both child components and adds only the choice of fields.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContractInqAggregFormViewModel } from 'corvane/currency-control/aggregator/contract-inq-aggreg-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { ClaimFilesComponent } from 'src/app.mobile/custom.module/currency-control/claim-files.component';

/** The fields of a letter about a contract with an aggregator abroad. */
@Component({
  selector: 'app-send-message-aggreg-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimFieldsComponent, ClaimFilesComponent, KwFormGroupMobileComponent],
  template: `
    <kw-form-group isFirst>
      <claim-fields [form]="model" [names]="fields" />
    </kw-form-group>
    <claim-files [model]="model" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class SendMessageAggregFormComponent {
  /**
   * Created and owned by the parent. Both children get this same instance, so they work on one
   * form.
   */
  @Input({ required: true }) model!: ContractInqAggregFormViewModel;

  /**
   * The names of the form's fields to be shown. `as const` keeps them as literal types, so the
   * compiler can check them against the names that `claim-fields` accepts; a plain array would be
   * typed as `string[]`.
   */
  protected readonly fields = [
    'CounterpartyName',
    'CorrCountry',
    'ContractNumber',
    'ContractDate',
    'ContractCurr',
    'ContractAmount',
    'IsContractAmount',
    'ContractDateEnd',
    'ContractPeriod',
    'ContractSubject',
    'MailSender',
  ] as const;
}

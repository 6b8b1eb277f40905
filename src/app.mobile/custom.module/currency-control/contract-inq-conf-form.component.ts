/*
 * Lays out the certificate form: the fields of the whole certificate, then a block for each entry
 * of `ConfDocs`, then the files. The component keeps no data of its own. The fields and lines
 * belong to the model that the parent passes in, and the add and remove events of the lines go
 * straight to that model.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { ContractInqConfFormViewModel } from 'corvane/currency-control/certificate/contract-inq-conf-form.view-model';
import type { ConfControl } from 'corvane/currency-control/certificate/document-conf-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { ClaimFilesComponent } from './claim-files.component';
import { ClaimLinesComponent } from './claim-lines.component';

/**
 * The fields of one supporting document; the same list serves each line. An entry has to be a
 * `ConfControl`, so the compiler rejects a name outside that type.
 */
const names: ConfControl[] = [
  'DocNumber',
  'DocDate',
  'DocCode',
  'Fdelivery',
  'ExpectDate',
  'CountryCode',
  'CurrCode1',
  'AmountCurrency1',
  'AmountCurrency3',
  'IsMultiCurr',
  'CurrCode2',
  'AmountCurrency2',
  'AmountCurrency4',
  'Fcorrection',
  'Num',
  'CorrectDocdate',
  'Remark',
];

/** The form of the certificate of supporting documents. */
@Component({
  selector: 'contract-inq-conf-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimFieldsComponent, ClaimFilesComponent, ClaimLinesComponent, KwFormGroupMobileComponent],
  template: `
    <kw-form-group isFirst>
      <claim-fields [form]="model" [names]="['PsNumber', 'Employee', 'Phone', 'UrgentRegistration', 'AccIdUrgComiss']" />
    </kw-form-group>
    <claim-lines
      title="Подтверждающий документ"
      addText="Добавить документ"
      [lines]="model.ConfDocs"
      [names]="names"
      (add)="model.appendLineForm()"
      (remove)="model.removeLineForm($event)"
    />
    <claim-files [model]="model" />
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class ContractInqConfFormComponent {
  /**
   * Must be given by the parent: the template reads `model.ConfDocs` with no check for a missing
   * model.
   */
  @Input({ required: true }) model!: ContractInqConfFormViewModel;

  protected readonly names = names;
}

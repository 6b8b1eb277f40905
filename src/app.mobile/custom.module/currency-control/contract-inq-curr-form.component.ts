/*
 * Lays out the form on currency operations: an optional warning, the general fields, a block for
 * each operation in `CurrDocs`, the fields of a correction, and the files. The component has no
 * state of its own: the parts work on the one model from the parent, and adding or removing an
 * operation is a call to that model. The warning appears when `ExpiredAlet` is not empty, and its
 * text is translated on the way.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContractInqCurrFormViewModel } from 'corvane/currency-control/operations/contract-inq-curr-form.view-model';
import type { OperationControl } from 'corvane/currency-control/operations/document-curr-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { ClaimFilesComponent } from './claim-files.component';
import { ClaimLinesComponent } from './claim-lines.component';

/**
 * The fields of one operation, the same for each line. General fields such as `AccId` and the
 * correction fields are named in the template instead, as they occur once per form and not once
 * per operation.
 */
const names: OperationControl[] = [
  'DocNumber',
  'OperDate',
  'PayDirection',
  'OperCode',
  'PayCurrCode',
  'Amount',
  'IsMultiCurr',
  'PsCurrCode',
  'PsAmountCurr',
  'DealPass',
  'DealMode',
  'ContrNumber',
  'ContrDate',
  'ExpectDate',
  'Remark',
];

/** The form of the information on currency operations. */
@Component({
  selector: 'contract-inq-curr-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ClaimFieldsComponent,
    ClaimFilesComponent,
    ClaimLinesComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    TranslatePipe,
  ],
  template: `
    @if (model.ExpiredAlet) {
      <kw-notification-alert type="attention">{{ model.ExpiredAlet | translate }}</kw-notification-alert>
    }
    <kw-form-group isFirst>
      <claim-fields
        [form]="model"
        [names]="['AccId', 'OtherBank', 'BankCountryCode', 'Employee', 'Phone', 'UrgentRegistration', 'AccIdUrgComiss']"
      />
    </kw-form-group>
    <claim-lines
      title="Операция"
      addText="Добавить документ"
      [lines]="model.CurrDocs"
      [names]="names"
      (add)="model.appendLineForm()"
      (remove)="model.removeLineForm($event)"
    />
    <kw-form-group>
      <claim-fields [form]="model" [names]="['CorrectFlag', 'CorrectNumber', 'NumberLine']" />
    </kw-form-group>
    <claim-files [model]="model" />
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class ContractInqCurrFormComponent {
  /**
   * Must be given by the parent, as the template reads it at once, starting with `ExpiredAlet`.
   */
  @Input({ required: true }) model!: ContractInqCurrFormViewModel;

  /**
   * A template sees the members of its class but not the constants of the module, so the list is
   * passed on here.
   */
  protected readonly names = names;
}

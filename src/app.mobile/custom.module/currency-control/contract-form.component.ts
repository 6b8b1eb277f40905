import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContractCreateFormViewModel } from 'corvane/currency-control/registration/contract-create-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { ClaimFieldsComponent } from './claim-fields.component';
import { ClaimFilesComponent } from './claim-files.component';
import { ClaimLinesComponent } from './claim-lines.component';

/** The form that puts a contract or a credit agreement on the bank's record. */
@Component({
  selector: 'contract-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    BalanceFormatDirective,
    ClaimFieldsComponent,
    ClaimFilesComponent,
    ClaimLinesComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    TranslatePipe,
  ],
  template: `
    @if (model.Initialized) {
      <kw-form-group isFirst>
        <h3>{{ (model.IsCredit ? 'Кредитный договор' : 'Контракт') | translate }}</h3>
        <claim-fields [form]="model" [names]="['PsNumber', 'ContractNumber', 'IsContractNumber', 'ContractDate', 'ContractEndDate']" />
        @if (!model.IsOther && model.ContractEndDateTodayMessage) {
          <kw-notification-alert type="attention">{{ model.ContractEndDateTodayMessage | translate }}</kw-notification-alert>
        }
        <claim-fields [form]="model" [names]="['ContractCurrCode', 'ContractAmount']" />
        @if (!model.IsOther && model.ContractAmountRub) {
          <p class="note"><span [balanceFormat]="model.ContractAmountRub"></span>{{ ' руб. по курсу ЦБ' | translate }}</p>
        }
        <claim-fields [form]="model" [names]="['IsContractAmount', 'IsApproveContractAmount', 'Export', 'ExportType']" />
      </kw-form-group>
      @if (!model.IsOther) {
        <claim-lines
          title="Нерезидент"
          addText="Добавить нерезидента"
          [lines]="model.NonResidentList"
          [names]="['NonresidentName', 'CountryCode']"
          (add)="model.appendLineForm()"
          (remove)="model.removeLineForm($event)"
        />
        @if (model.IsCredit) {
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
        }
      }
      <kw-form-group>
        <h3>{{ 'Контактное лицо' | translate }}</h3>
        <claim-fields [form]="model" [names]="['Employee', 'Phone', 'Kpp']" />
      </kw-form-group>
      <kw-form-group>
        <h3>{{ 'Платные услуги' | translate }}</h3>
        <claim-fields [form]="model" [names]="['IsUrgent', 'FlagSPD', 'CommissionAccountId', 'Email']" />
      </kw-form-group>
      <claim-files [model]="model" [note]="model.WithOutDocsMessage" />
    }
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class ContractFormComponent {
  @Input({ required: true }) model!: ContractCreateFormViewModel;
}

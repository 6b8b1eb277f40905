/*
 * Lays out the contract part of a registration form from a single view model: number and dates,
 * currency and amount, the flags and export fields, then the list of non-residents. `model` is
 * handed to the field components as their form, and the list's add and remove events go straight
 * back to it, so the model owns the lines. Two parts depend on its values: the alert below the
 * dates needs a ContractEndDateTodayMessage, and the ruble note needs a ContractAmountRub other
 * than 0.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ContractCreateFormViewModel } from 'corvane/currency-control/registration/contract-create-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { ClaimLinesComponent } from './claim-lines.component';

/** The terms and the parties of a contract or a credit agreement that isn't registered with any bank yet. */
@Component({
  selector: 'registration-agreement',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    BalanceFormatDirective,
    ClaimFieldsComponent,
    ClaimLinesComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    TranslatePipe,
  ],
  template: `
    <kw-form-group isFirst>
      <h3>{{ (model.IsCredit ? 'Кредитный договор' : 'Контракт') | translate }}</h3>
      <claim-fields [form]="model" [names]="['ContractNumber', 'IsContractNumber', 'ContractDate', 'ContractEndDate']" />
      @if (model.ContractEndDateTodayMessage) {
        <kw-notification-alert type="attention">{{ model.ContractEndDateTodayMessage | translate }}</kw-notification-alert>
      }
      <claim-fields [form]="model" [names]="['ContractCurrCode', 'ContractAmount']" />
      @if (model.ContractAmountRub) {
        <p class="note"><span [balanceFormat]="model.ContractAmountRub"></span>{{ ' руб. по курсу ЦБ' | translate }}</p>
      }
      <claim-fields [form]="model" [names]="['IsContractAmount', 'IsApproveContractAmount', 'Export', 'ExportType']" />
    </kw-form-group>
    <claim-lines
      title="Нерезидент"
      addText="Добавить нерезидента"
      [lines]="model.NonResidentList"
      [names]="['NonresidentName', 'CountryCode']"
      (add)="model.appendLineForm()"
      (remove)="model.removeLineForm($event)"
    />
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class RegistrationAgreementComponent {
  /**
   * The template reads it without a null check, so the parent has to bind an existing view model
   * from the first render on. IsCredit changes the heading here and nothing else: a credit
   * agreement gets the same fields as a contract.
   */
  @Input({ required: true }) model!: ContractCreateFormViewModel;
}

/*
 * Draws the currency control fields of the view model it is given and keeps no state of its own.
 * `isSpecified` swaps the list of contracts for a number and a date entered by hand, and
 * `needsDate` adds the repatriation field. The warning about another party belongs to the list, so
 * it goes away with it when the contract is specified by hand.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { UniqueContractFormViewModel } from 'corvane/payment-order-curr/form/unique-contract-form.view-model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';

/** The purpose of a payment, and the contract under which it is made. */
@Component({
  selector: 'kw-unique-contract-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwFormControlsMobileModule, MoneyComponent, NotificationAlertComponent, TranslatePipe],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group>
      <h2>{{ 'Валютный контроль' | translate }}</h2>
      @if (amount) {
        <p>{{ 'Сумма по этому контракту' | translate }} <kw-money [amount]="amount" [currency]="currency" /></p>
      }
      <select-control useScrollToControl [model]="fields.OperCode" [form]="model.Form" />
      @if (!model.isSpecified) {
        <select-control useScrollToControl [model]="fields.UniqueContractId" [form]="model.Form" />
        @if (otherParty) {
          <kw-notification-alert type="attention" withIcon>
            {{ 'Контракт заключён не с получателем, а с другой компанией:' | translate }} {{ otherParty }}
          </kw-notification-alert>
        }
      }
      <switch-toggle-control [model]="fields.IsSpecifyContract" [form]="model.Form" />
      @if (model.isSpecified) {
        <text-control useScrollToControl [model]="fields.SpecifyContrNum" [form]="model.Form" />
        <date-picker-control useScrollToControl [model]="fields.SpecifyContrDate" [form]="model.Form" />
      }
      @if (model.needsDate) {
        <date-picker-control useScrollToControl [model]="fields.RepatriationEstimate" [form]="model.Form" />
      }
    </kw-form-group>
  `,
})
export class UniqueContractFormComponent {
  /**
   * Supplies both the controls and the form they belong to. There are no outputs, so the parent
   * follows changes through this same object.
   */
  @Input({ required: true }) model!: UniqueContractFormViewModel;
  /** For an additional contract: its share of the payment. */
  @Input() amount?: number;
  /**
   * Used only in the line that shows `amount`. That line is left out when the amount is undefined
   * or 0, and the currency then has no effect.
   */
  @Input() currency?: string;
  /** The contract's partner when it isn't the payee. */
  @Input() otherParty?: string;
}

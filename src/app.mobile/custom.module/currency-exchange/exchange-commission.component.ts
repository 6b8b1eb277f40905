/*
 * Shows the fee for an exchange and lets the user choose the account that pays it. The upper part
 * has one state at a time: the amounts if there is a Commission, otherwise the waiting text while
 * Quote.IsPricing, otherwise the error, whose retry calls getCommission on the model. As
 * Commission is tested first, a known fee hides both the waiting text and the error. The choice of
 * who pays appears just for a transfer to another bank that isn't a sale, while the account field
 * is there in every state.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CurrencyExchangePrimeFormViewModel } from 'corvane/currency-exchange/form/currency-exchange-prime-form.view-model';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { AskAgainComponent } from 'src/app.mobile/shared/ask-again/ask-again.component';

/** The bank's fee, and the account that it is taken from. */
@Component({
  selector: 'exchange-commission',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AskAgainComponent, KeyValueComponent, KwFormControlsMobileModule, MoneyComponent, NotificationAlertComponent, TranslatePipe],
  template: `
    @let fields = Model.ControlsMap;
    <kw-form-group>
      <h2>{{ 'Комиссия' | translate }}</h2>
      @if (Model.Commission; as commission) {
        @if (commission.ShowCommissionAmount) {
          <app-key-value key="Комиссия за обмен валюты">
            {{ 'Сумма комиссии: ' | translate
            }}<kw-money [amount]="commission.CommissionAmount ?? 0" [currency]="Model.ChargesAccCurrency" />
          </app-key-value>
        }
        @if (commission.ShowCommissionAmountNatCurr && Model.IsCreditOtherBank) {
          <app-key-value key="Комиссия за перевод">
            {{ 'Сумма комиссии: ' | translate }}<kw-money [amount]="commission.ChargeAmountSend" [currency]="Model.ChargesAccCurrency" />
          </app-key-value>
        }
      } @else if (Model.Quote.IsPricing) {
        <p role="status">{{ 'Считаем комиссию' | translate }}</p>
      } @else if (Model.Quote.CommissionError) {
        <ask-again [text]="Model.Quote.CommissionError" (again)="Model.getCommission()" />
      }
      @if (Model.IsCreditOtherBank && !Model.IsSell) {
        <div>
          <select-button-control [model]="fields.CommissionType" [form]="Model.Form" />
          <p>{{ whoPays | translate }}</p>
        </div>
        <kw-notification-alert type="attention" withIcon>{{ Model.Messages.IsCommission | translate }}</kw-notification-alert>
      }
      <select-product-control useScrollToControl [model]="fields.ChargesAccId" [form]="Model.Form" />
      @if (Model.feeWarning; as warning) {
        <kw-notification-alert type="attention" withIcon>{{ warning | translate }}</kw-notification-alert>
      }
    </kw-form-group>
  `,
  styles: `
    p {
      margin: var(--space-2) 0 0;
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class ExchangeCommissionComponent {
  /**
   * All amounts, flags and messages are read from it, and ControlsMap has to be filled from the
   * first render on. A missing CommissionAmount is shown as 0. The transfer fee needs both its own
   * flag and IsCreditOtherBank, so it disappears when the user switches back to an account in this
   * bank.
   */
  @Input({ required: true }) Model!: CurrencyExchangePrimeFormViewModel;

  /** In words, as the buttons only have the bank's codes. */
  protected get whoPays(): string {
    // Finds the entry whose Value strictly equals the form's CommissionType and takes its
    // Description. Before a choice, or with a code that the list lacks, the result is an empty
    // string, so the translate pipe isn't given undefined.
    return this.Model.commissionTypes.find(({ Value }) => Value === this.Model.getFormValue('CommissionType'))?.Description ?? '';
  }
}

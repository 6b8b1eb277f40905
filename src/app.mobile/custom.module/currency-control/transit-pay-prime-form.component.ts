/*
 * Connects the form for a transit receipt to its view model and derives the amount that is left
 * over after a sale. The leftover isn't stored: it is worked out from the model on each read, so
 * it follows what the user types without any subscription.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TransitPayPrimeFormViewModel } from 'corvane/currency-control/transit/transit-pay-prime-form.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ClaimFieldsComponent } from 'corvane/mobile/form-controls/claim-fields.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { TimerMobileComponent } from 'corvane/shared/components/timer/timer-mobile.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { AskAgainComponent } from 'src/app.mobile/shared/ask-again/ask-again.component';

/** The order about money that has come to a transit account. */
@Component({
  selector: 'transit-pay-prime-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AskAgainComponent,
    ClaimFieldsComponent,
    CustomButtonComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    MoneyComponent,
    NotificationAlertComponent,
    TimerMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './transit-pay-prime-form.component.html',
  styleUrls: ['../../shared/form-lines.scss', './transit-pay-prime-form.component.scss'],
})
export class TransitPayPrimeFormComponent {
  /**
   * Besides the template, `rest` depends on it and reads Transit without a null check, so the
   * model's Transit has to exist before the amount is read.
   */
  @Input({ required: true }) model!: TransitPayPrimeFormViewModel;

  /** The part of the receipt that isn't sold: it moves to the company's own currency account. */
  protected get rest(): number {
    // While no sum is entered, AmountSellCurr counts as 0, which keeps the subtraction below from
    // giving NaN for an undefined value.
    const sold = this.model.isEnroll ? this.model.Transit.Amount : (this.model.getFormValue('AmountSellCurr') ?? 0);
    // With a receipt of 1000 and 300 entered the rest is 700. With 1200 entered the difference is
    // -200, and the lower limit turns it into 0, so an excessive sum doesn't appear as a negative
    // amount.
    return Math.max(0, this.model.Transit.Amount - sold);
  }
}

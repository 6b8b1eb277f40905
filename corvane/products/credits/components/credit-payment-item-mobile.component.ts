/*
 * Shows a payment as a button with its date, status and amount, and its parts below. Whether the
 * parts are open is stored in the payment's view model rather than in the component, so this state
 * doesn't depend on how long the element lives.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { CreditPaymentCorporateViewModel } from '../view-models/credit-payment-corporate.view-model';
import { CreditPaymentPartsComponent } from './credit-payment-parts.component';

/** A payment in a schedule. A tap shows its parts; they are always shown when something is overdue. */
@Component({
  selector: 'credit-payment-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CreditPaymentPartsComponent, DateFormatPipe, MoneyComponent, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  template: `
    <button type="button" [attr.aria-expanded]="model.IsVisible" (click)="model.IsVisible = !model.IsVisible">
      <span>
        {{ model.Date | dateFormat: 'd MMMM yyyy' }}
        @if (model.status?.caption; as caption) {
          <small [class]="model.status?.statusView">{{ caption | translate }}</small>
        }
      </span>
      <kw-money [amount]="model.Amount" [currency]="model.Currency" />
    </button>
    @if (model.IsVisible || model.outTimeAmount) {
      <div @SoftHeightAnimation>
        <credit-payment-parts [model]="model" [isOverdraft]="isOverdraft" />
      </div>
    }
  `,
  styleUrl: './credit-payment-row.scss',
})
export class CreditPaymentItemMobileComponent {
  /**
   * The tap writes to `IsVisible` of this object, which the component shares with whoever supplies
   * it. Another object brings its own flag.
   */
  @Input({ required: true }) model!: CreditPaymentCorporateViewModel;
  /**
   * `booleanAttribute` turns the empty string of a bare `isOverdraft` attribute into `true`, which
   * is how the month item sets it. The flag is passed on to the parts, where it adds the
   * commission.
   */
  @Input({ transform: booleanAttribute }) isOverdraft = false;
}

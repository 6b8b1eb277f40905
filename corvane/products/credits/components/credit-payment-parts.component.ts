/*
 * Splits a payment into its parts and lists each with its amount, followed by a highlighted line
 * if some of it is overdue. `parts` matches each amount of the model with its overdue counterpart,
 * and the template renders the result in that order.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CreditPaymentCorporateViewModel } from '../view-models/credit-payment-corporate.view-model';

/** The parts of a payment (principal, interest, commission), each with its overdue amount. */
@Component({
  selector: 'credit-payment-parts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe],
  template: `
    @for (part of parts; track part.title) {
      <p>
        <span>{{ part.title | translate }}</span>
        <kw-money [amount]="part.amount" [currency]="model.Currency" />
      </p>
      @if (part.overdue) {
        <p class="overdue">
          <span>{{ 'из них просрочено' | translate }}</span>
          <kw-money [amount]="part.overdue" [currency]="model.Currency" />
        </p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: var(--space-2);
      font: var(--font-small);
      color: var(--text-muted);
    }

    p {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-3);
      justify-content: space-between;
      padding: 2px 0;
    }

    .overdue {
      color: var(--danger);
    }
  `,
})
export class CreditPaymentPartsComponent {
  @Input({ required: true }) model!: CreditPaymentCorporateViewModel;
  /**
   * There is no transform here, so the parent has to bind a real boolean, as the payment item
   * does.
   */
  @Input() isOverdraft = false;

  /**
   * The overdue amount is a share of the part, not an addition to it: a principal of 1000 with 200
   * overdue shows 1000, then 200 below. If nothing is overdue, only the second line goes; the part
   * itself stays, even with an amount of 0.
   */
  protected get parts(): { title: string; amount?: number; overdue?: number }[] {
    const { ComissionAmount, InterestAmount, outTimeCommissionAmount, outTimeInterestAmount, outTimePrincipalAmount, PrincipalAmount } =
      this.model;
    // For other credits the spread of an empty array adds nothing, so the commission is left out
    // even if the model has an amount for it.
    return [
      { title: 'Основной долг', amount: PrincipalAmount, overdue: outTimePrincipalAmount },
      { title: 'Проценты', amount: InterestAmount, overdue: outTimeInterestAmount },
      ...(this.isOverdraft ? [{ title: 'Комиссия', amount: ComissionAmount, overdue: outTimeCommissionAmount }] : []),
    ];
  }
}

/*
 * Shows what is owed on a credit card and, if a payment is due, its amount, its term and a button
 * to pay. The component changes nothing itself: a click is passed to the parent through pay.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CardListItemViewModel } from '../view-models/card-list-item.view-model';

/** The debt of a credit card and its next payment. */
@Component({
  selector: 'card-credit',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe],
  template: `
    @let credit = card.CreditInformation;
    <p>
      {{ 'Задолженность:' | translate }}
      <kw-money [amount]="credit.CreditCurrentDebtOnLoan" [currency]="card.Balance.Currency" />
    </p>
    @if (credit.NextPaymentAmount) {
      <p>
        {{ 'Обязательный платёж:' | translate }}
        <kw-money [amount]="credit.NextPaymentAmount" [currency]="card.Balance.Currency" [cutValue]="true" />
        {{ 'до' | translate }} {{ credit.NextPaymentTerm }}
        <button type="button" (click)="pay.emit($event)">{{ 'Оплатить' | translate }}</button>
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
      font: var(--font-small);
    }

    button {
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class CardCreditComponent {
  /**
   * The template reads CreditInformation and Balance without a null check, so show this component
   * only for a card that has both.
   */
  @Input({ required: true }) card!: CardListItemViewModel;
  /**
   * Carries the click event itself, so that the parent can hand it on. Without a
   * NextPaymentAmount, or with 0, there is no button and nothing is emitted.
   */
  @Output() readonly pay = new EventEmitter<Event>();
}

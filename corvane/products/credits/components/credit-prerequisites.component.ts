/*
 * Lists the terms of a credit, with a row for each value that the model has. Empty and zero values
 * drop their row, but the rate is compared with undefined, so a rate of 0 is still shown while a
 * commission of 0 is not. The amount, the monthly payment and the commission share the model's
 * single currency.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { CountUnitsPipe } from 'corvane/shared/pipes/count-units.pipe';
import { CreditPrerequisitesViewModel } from '../express/credit-prerequisites.view-model';

/** The preliminary terms of a credit, with the monthly payment. */
@Component({
  selector: 'credit-prerequisites',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CountUnitsPipe, KeyValueComponent, TranslatePipe],
  template: `
    @if (model.Title) {
      <h2>{{ model.Title | translate }}</h2>
    }
    @if (model.Amount) {
      <app-key-value key="Сумма кредита" [value]="model.Amount" [currency]="model.Currency" />
    }
    @if (model.Term) {
      <app-key-value key="Срок">{{ model.Term | countUnits: 'month' }}</app-key-value>
    }
    @if (model.InterestRate !== undefined) {
      <app-key-value key="Ставка">{{ model.rate }}</app-key-value>
    }
    @if (model.MonthlyPayment) {
      <app-key-value key="Ежемесячный платеж" [value]="model.MonthlyPayment" [currency]="model.Currency" />
    }
    @if (model.Commission) {
      <app-key-value key="Комиссия" [value]="model.Commission" [currency]="model.Currency" />
    }
    @if (model.BottomSubTitle) {
      <p>{{ model.BottomSubTitle | translate }}</p>
    }
    @if (model.BottomSubText) {
      <p class="muted">{{ model.BottomSubText | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin-top: var(--space-2);
      font: var(--font-small);
    }

    .muted {
      color: var(--text-muted);
    }
  `,
})
export class CreditPrerequisitesComponent {
  /**
   * The template reads its properties without a check for null, so a parent has to wait until the
   * terms exist before it renders this component.
   */
  @Input({ required: true }) model!: CreditPrerequisitesViewModel;
}

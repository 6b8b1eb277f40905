/*
 * Draws one full-width button that offers a credit, with the greatest sum and the longest term
 * taken from the credit passed in. The sum goes through the balanceFormat directive and the texts
 * through the translate pipe. The class has no click handler of its own, so a host listens for the
 * click that bubbles up from the button.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { BalanceFormatDirective } from 'corvane/shared/directives/balance-format.directive';
import { PreApprovedCredit } from './approved-credit.service';

/** The plate of a pre-approved credit, which is one large button. */
@Component({
  selector: 'pre-approved-credit-plate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BalanceFormatDirective, TranslatePipe],
  template: `
    <button type="button">
      <span>{{ 'Вам одобрен кредит' | translate }}</span>
      <strong>{{ 'на сумму до' | translate }} <span [balanceFormat]="credit.MaxAmount" [cutValue]="true"></span>&nbsp;₽</strong>
      <span>{{ 'Срок до {{months}} мес.' | translate: { months: credit.MaxMonths } }}</span>
    </button>
  `,
  styles: `
    button {
      display: grid;
      gap: var(--space-1);
      width: 100%;
      padding: var(--space-4);
      font: var(--font-small);
      color: var(--text-on-brand);
      background: var(--brand);
      border-radius: var(--radius-l);
    }

    strong {
      font: var(--font-title);
    }
  `,
})
export class PreApprovedCreditComponent {
  /**
   * Has no default: MaxAmount and MaxMonths are read without a null check, so a host must have the
   * credit before it renders the plate.
   */
  @Input({ required: true }) credit!: PreApprovedCredit;
}

/*
 * Renders a fixed list of advice under a heading; it takes no inputs and keeps no state, so
 * whoever places it decides when it is visible.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What to check before signing an offer. */
@Component({
  selector: 'express-credit-recommendations',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'Перед подписанием оферты' | translate }}</h2>
    <ul>
      @for (text of recommendations; track text) {
        <li>{{ text | translate }}</li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: grid;
      gap: var(--space-2);
      padding: var(--space-3) 0 0 var(--space-5);
    }
  `,
})
export class ExpressCreditRecomendationsModalComponent {
  protected readonly recommendations = [
    'Прочитайте оферту: в ней точные условия кредита',
    'Проверьте, что на счёте хватает денег на комиссию',
    'Посмотрите, посилен ли компании ежемесячный платёж',
  ];
}

/*
 * Lists the overdue parts of a debt in the model's currency. `rows` pairs the captions with the
 * amounts, and the template leaves out the parts that are zero.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CreditOutstandingModel } from '../data/models/credit-outstanding.model';

/** The overdue amounts of a credit. */
@Component({
  selector: 'credit-outstanding',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe],
  template: `
    @for (row of rows; track row[0]) {
      @if (row[1]) {
        <p>
          <span>{{ row[0] | translate }}</span> <kw-money [amount]="row[1]" [currency]="model.Currency" />
        </p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-3);
      justify-content: space-between;
      padding: var(--space-2) 0;
    }

    span {
      color: var(--text-muted);
    }
  `,
})
export class CreditOutstandingComponent {
  @Input({ required: true }) model!: CreditOutstandingModel;

  /**
   * With a `Principal` of 1000, a `Fine` of 50 and zeros elsewhere, two lines appear: the
   * principal and the fine. The captions are both the translation keys, colon included, and the
   * keys for tracking, so no two rows may share one.
   */
  protected get rows(): [caption: string, amount: number][] {
    const { Comission, Fine, Interest, Principal } = this.model;
    return [
      ['Основной долг:', Principal],
      ['Проценты:', Interest],
      ['Комиссия:', Comission],
      ['Пени:', Fine],
    ];
  }
}

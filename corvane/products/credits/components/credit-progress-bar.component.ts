import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CreditListItemViewModel } from '../view-models/credit-list-item.view-model';

/** How much of a credit has been repaid. An overdraft has no end to count towards. */
@Component({
  selector: 'credit-progress-bar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    @if (model.PaidShare !== undefined) {
      <div class="bar" aria-hidden="true"><div [style.width.%]="model.PaidShare"></div></div>
      <small>{{ 'Выплачено' | translate }} {{ model.PaidShare }}%</small>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .bar {
      height: var(--space-1);
      margin: var(--space-2) 0 var(--space-1);
      overflow: hidden;
      background: var(--surface-pressed);
      border-radius: var(--radius-s);
    }

    .bar div {
      height: 100%;
      background: var(--accent);
    }

    small {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class CreditProgressBarComponent {
  @Input({ required: true }) model!: CreditListItemViewModel;
}

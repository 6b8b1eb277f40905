import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DepositProgressBarViewModel } from '../view-models/deposit-progress-bar.view-model';

/** How far a deposit is on its way to the end of its term. */
@Component({
  selector: 'deposit-progress-bar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TranslatePipe],
  template: `
    <div class="bar"><div class="passed" [style.width.%]="Model.ProcDays"></div></div>
    <p>{{ Model.EndPeriod.Title | translate }}: {{ Model.EndPeriod.Time }}</p>
  `,
  styles: `
    .bar {
      height: var(--space-2);
      overflow: hidden;
      background: var(--brand-soft);
      border-radius: var(--radius-round);
    }

    .passed {
      height: 100%;
      background: var(--accent);
    }

    p {
      margin-top: var(--space-1);
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class DepositProgressBarMobileComponent {
  @Input({ required: true }) Model!: DepositProgressBarViewModel;
}

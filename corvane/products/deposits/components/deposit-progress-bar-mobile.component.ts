/*
 * Draws a bar for the share of the term that has passed, with a caption on the period's end below
 * it. The figures come ready from the view model, and only the caption's title is translated.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ProgressBarComponent } from 'corvane/shared/components/progress-bar/progress-bar.component';
import { DepositProgressBarViewModel } from '../view-models/deposit-progress-bar.view-model';

/** Shows how much of a deposit's term has passed. */
@Component({
  selector: 'deposit-progress-bar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProgressBarComponent, TranslatePipe],
  template: `
    <progress-bar [share]="Model.ProcDays + '%'" />
    <p>{{ Model.EndPeriod.Title | translate }}: {{ Model.EndPeriod.Time }}</p>
  `,
  styles: `
    p {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class DepositProgressBarMobileComponent {
  /**
   * The template reads it without null checks, so it has to be set. ProcDays gets a percent sign:
   * 40 becomes '40%'.
   */
  @Input({ required: true }) Model!: DepositProgressBarViewModel;
}

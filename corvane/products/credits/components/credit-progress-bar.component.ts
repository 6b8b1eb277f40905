/*
 * Turns the paid share of a credit into a bar and a caption with the same percentage, and stays
 * empty while that share is undefined.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CreditListItemViewModel } from '../view-models/credit-list-item.view-model';
import { ProgressBarComponent } from 'corvane/shared/components/progress-bar/progress-bar.component';

/** Shows how much of a credit has been repaid. Nothing is shown for an overdraft. */
@Component({
  selector: 'credit-progress-bar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProgressBarComponent, TranslatePipe],
  template: `
    @if (model.PaidShare !== undefined) {
      <progress-bar [share]="model.PaidShare + '%'" />
      <small>{{ 'Выплачено' | translate }} {{ model.PaidShare }}%</small>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class CreditProgressBarComponent {
  /**
   * A PaidShare of 0 still draws the bar, as only undefined hides it; 40 reaches the bar as '40%'.
   */
  @Input({ required: true }) model!: CreditListItemViewModel;
}

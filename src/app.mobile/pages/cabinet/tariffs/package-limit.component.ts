/*
 * Shows how far one limit of a package is used up, as a bar and three figures. `limit.Percent`
 * becomes the bar's share, so 40 is passed as `40%`, and `limit.IsSum` decides whether the figures
 * appear as amounts in roubles or as plain numbers.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { RkoDetailsLimitViewModel } from 'corvane/rko/limits/rko-details-limit.view-model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ProgressBarComponent } from 'corvane/shared/components/progress-bar/progress-bar.component';

/** One limit of a package: a bar for the used part, and the rest in words. */
@Component({
  selector: 'package-limit',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ProgressBarComponent, MoneyComponent, TranslatePipe],
  template: `
    <p>{{ limit.Title | translate }}</p>
    <progress-bar [share]="limit.Percent + '%'" />
    <dl>
      @for (figure of figures; track figure.title) {
        <div>
          <dt>{{ figure.title | translate }}</dt>
          <dd>
            @if (limit.IsSum) {
              <kw-money cutValue currency="RUB" [amount]="figure.value" />
            } @else {
              {{ figure.value }}
            }
          </dd>
        </div>
      }
    </dl>
    @if (limit.Additional) {
      <p class="note">{{ 'Расходуют и общий лимит переводов физическим лицам' | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) 0;
    }

    :host(:first-child) {
      padding-top: 0;
    }

    :host(:last-child) {
      padding-bottom: 0;
    }

    /* The figures of all limits stand in the same columns. */
    dl {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: var(--space-2);
      margin: 0;
    }

    dt,
    .note {
      font: var(--font-caption);
      color: var(--text-muted);
    }

    dd {
      margin: 0;
      font: var(--font-small);
    }
  `,
})
export class PackageLimitComponent {
  @Input({ required: true }) limit!: RkoDetailsLimitViewModel;

  /**
   * Builds a new array on every check of the template; tracking by title lets the rows be reused,
   * so the titles must differ. The values are shown as the view model supplies them, with no
   * arithmetic here: used 30, rest 70 and limit 100 appear in that order. The grid has three
   * columns to match, and a fourth figure would wrap onto a second row.
   */
  protected get figures() {
    return [
      { title: 'Использовано', value: this.limit.Used },
      { title: 'Осталось', value: this.limit.Rest },
      { title: 'Всего в месяц', value: this.limit.Limit },
    ];
  }
}

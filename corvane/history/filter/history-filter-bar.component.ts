/*
 * Draws one button for each entry of the bar's view model and hands a tap back to it, with the
 * entry and its position. The view model then replaces its list, and the buttons that are left are
 * drawn from the new one. No state is kept here.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';
import type { HistoryListFilterBarViewModel } from './history-list-filter-bar.view-model';

/** The active filters of a list. A tap on one removes it. */
@Component({
  selector: 'history-filter-bar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CurrencySignDirective, CustomIconComponent, TranslatePipe],
  template: `
    @for (item of model.Items; track $index) {
      <button type="button" [class.is-first]="$first" [class.is-last]="$last" (click)="model.resetItem(item, $index)">
        {{ item.Caption | translate }}
        @if (item.Currency) {
          <span [currencySign]="item.Currency"></span>
        }
        <app-custom-icon name="close" width="16" height="16" color="currentColor" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-2);
    }

    button {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      min-height: var(--touch-target);
      font: var(--font-small);
      color: var(--link);
    }
  `,
})
export class HistoryFilterBarComponent {
  /**
   * The owner has to call initialize on it. Until then Items is empty and no button is drawn.
   */
  @Input({ required: true }) model!: HistoryListFilterBarViewModel;
}

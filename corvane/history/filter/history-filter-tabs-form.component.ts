import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { HistoryFilterFormBaseComponent } from './history-filter-form-base.component';

/** The tabs above a history, with the number of documents that wait for a signature. */
@Component({
  selector: 'history-filter-tabs-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomChipComponent],
  template: `
    <div class="tab-list" [class.tab-list_inverse]="inverse">
      @for (tab of model.StatusType; track tab.Value) {
        <app-custom-chip
          [class.is-active]="tab.IsActive"
          [label]="tab.Name"
          [isActive]="!!tab.IsActive"
          [badge]="tab.Value === 'not_signed' ? model.NoSigned : 0"
          (click)="model.selectedType(tab.Value, $event)"
        />
      }
    </div>
  `,
  styles: `
    .tab-list {
      display: flex;
      gap: var(--space-2);
      padding: 0 var(--page-padding);
      margin: 0 calc(-1 * var(--page-padding));
      overflow-x: auto;
      scrollbar-width: none;
    }

    .tab-list_inverse {
      background: var(--brand-soft);
    }
  `,
})
export class HistoryFilterTabsFormComponent extends HistoryFilterFormBaseComponent {
  /** For tabs on a dark background. */
  @Input({ transform: booleanAttribute }) inverse = false;
}

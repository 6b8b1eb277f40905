/*
 * Lays a heading, the caller's own fields and two buttons into a modal sheet. It holds no filter
 * values: the fields are projected from the parent's template, and the sheet only emits what the
 * user has asked for. Applying, resetting and closing are therefore up to the parent.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';

/** A sheet over a list with the fields of its filter. */
@Component({
  selector: 'app-filter-sheet',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, CustomModalComponent, TranslatePipe],
  template: `
    <app-custom-modal (close)="close.emit()">
      <div class="fields">
        <h2>{{ 'Фильтр' | translate }}</h2>
        <ng-content />
        <div class="buttons">
          <app-custom-button type="secondary" (click)="reset.emit()">{{ 'Сбросить' | translate }}</app-custom-button>
          <app-custom-button (click)="apply.emit()">{{ applyText | translate }}</app-custom-button>
        </div>
      </div>
    </app-custom-modal>
  `,
  styles: `
    .fields {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
    }

    h2 {
      font: var(--font-title);
    }

    .buttons {
      position: sticky;
      bottom: calc(-1 * (var(--space-4) + var(--safe-bottom)));
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-3);
      padding: var(--space-3) 0 calc(var(--space-4) + var(--safe-bottom));
      margin-bottom: calc(-1 * (var(--space-4) + var(--safe-bottom)));
      background: var(--surface);
    }
  `,
})
export class FilterSheetComponent {
  /**
   * A translation key, as the template passes it through the `translate` pipe.
   */
  @Input() applyText = 'Применить';
  /**
   * Carries no values and doesn't close the sheet by itself.
   */
  @Output() readonly apply = new EventEmitter<void>();
  /**
   * Passed on from the modal; neither of the two buttons emits it.
   */
  @Output() readonly close = new EventEmitter<void>();
  /**
   * Comes without `apply`, so the parent chooses whether a reset changes the list at once.
   */
  @Output() readonly reset = new EventEmitter<void>();
}

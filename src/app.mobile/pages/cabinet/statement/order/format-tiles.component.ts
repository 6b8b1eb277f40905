/*
 * Draws one chip per PrintTile under a heading and reports a click through choose. It keeps no
 * selection of its own, so the parent has to pass the new tile back in selected.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { PrintTile } from 'corvane/statement/account-numbers/print-tile';

/** Lets the user choose the file format of a statement. */
@Component({
  selector: 'format-tiles',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomChipComponent, TranslatePipe],
  template: `
    <h2 id="format-tiles">{{ 'Формат файла' | translate }}</h2>
    <div class="tiles" role="group" aria-labelledby="format-tiles">
      @for (tile of tiles; track tile.value) {
        <app-custom-chip [label]="tile.name" [isActive]="$index === selected.id" (click)="choose.emit(tile)" />
      }
    </div>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-1);
      font: var(--font-small);
      color: var(--text-muted);
    }

    .tiles {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-2);
    }
  `,
})
export class FormatTilesComponent {
  /**
   * A chip is active when its position equals selected.id, so the ids must run 0, 1, 2 in array
   * order. Values must be unique, as they track the rows.
   */
  @Input({ required: true }) tiles!: PrintTile[];
  @Input({ required: true }) selected!: PrintTile;
  @Output() readonly choose = new EventEmitter<PrintTile>();
}

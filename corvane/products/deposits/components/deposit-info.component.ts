/*
 * Draws a deposit's details as sections, one for each category, with a line between neighbours.
 * Values go through the translation pipe, and a hidden item keeps its key but gets an empty value.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { DepositInfoCategory } from '../details/deposit-details-custom.view-model';

/** The details of a deposit. */
@Component({
  selector: 'deposit-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, TranslatePipe],
  template: `
    @for (category of model; track category) {
      <section>
        @for (item of category.items; track item.text) {
          <app-key-value [key]="item.text" [value]="item.hide ? '' : (item.value | translate)" />
        }
      </section>
    }
  `,
  styles: `
    section + section {
      padding-top: var(--space-2);
      margin-top: var(--space-2);
      border-top: 1px solid var(--border);
    }
  `,
})
export class DepositInfoComponent {
  /**
   * Empty by default, which draws no sections. Items are tracked by their text, so texts should be
   * unique within a category.
   */
  @Input() model: DepositInfoCategory[] = [];
}

/*
 * Shows one operation in a row: an icon, its details with the document number below, and its
 * amount. The data comes through a single input, and nothing is rendered while that is empty.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** A single operation, for example the last one of a product. */
@Component({
  selector: 'kw-last-transaction',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, MoneyComponent],
  template: `
    @if (model) {
      <app-custom-icon name="history" />
      <div class="name">
        {{ model.Details }}
        <div class="number">{{ model.DocNumber }}</div>
      </div>
      @if (model.Amount) {
        <kw-money [class.is-income]="model.Amount > 0" [amount]="model.Amount" [currency]="model.Currency" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
    }

    .name {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .number {
      font: var(--font-small);
      color: var(--text-muted);
    }

    kw-money {
      white-space: nowrap;

      &.is-income {
        color: var(--accent-dark);
      }
    }
  `,
})
export class LastTransactionComponent {
  /**
   * The sign of Amount sets the look: 500 is shown in the accent colour of income, and -500 in the
   * normal colour. With 0 or no amount the money element is left out, while the text stays.
   */
  @Input() model?: { Details?: string; DocNumber?: string; Amount?: number; Currency?: string };
}

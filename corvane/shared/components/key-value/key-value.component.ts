/*
 * Draws a translated label above a value and whatever the host places inside the element. The
 * currency decides how the value is drawn: as money with it, through the `underCaption` pipe
 * without it.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { UnderCaptionPipe } from 'corvane/shared/pipes/format-account-number.pipe';

/** A label with its value. When a currency is given, the value is an amount of money. */
@Component({
  selector: 'app-key-value',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe, UnderCaptionPipe],
  template: `
    <div class="key">{{ key | translate }}</div>
    <div class="value">
      @if (currency) {
        <kw-money [amount]="value" [currency]="currency" />
      } @else {
        {{ value | underCaption: key }}
      }
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-2) 0;
    }

    .key {
      font: var(--font-small);
      color: var(--text-muted);
    }

    .value {
      overflow-wrap: anywhere;
    }
  `,
})
export class KeyValueComponent {
  /**
   * Used twice: translated as the label, and untranslated as the argument of the pipe. Changing it
   * may therefore change how the value looks, too.
   */
  @Input() key = '';
  @Input() value: string | number | null | undefined;
  /**
   * An empty text counts as no currency.
   */
  @Input() currency?: string | null;
}

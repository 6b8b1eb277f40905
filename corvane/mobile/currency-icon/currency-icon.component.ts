/*
 * Puts a currency's sign, drawn by CurrencySignDirective, in the middle of a 40-pixel
 * brand-coloured badge that doesn't shrink in a flex row.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { CurrencySignDirective } from 'corvane/shared/directives/currency-sign.directive';

/** Draws the round icon of a currency in its element. */
@Component({
  selector: '[currencyIcon]',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CurrencySignDirective],
  template: `<span [currencySign]="currencyIcon"></span>`,
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      place-items: center;
      width: 40px;
      height: 40px;
      overflow: hidden;
      font: var(--font-small);
      font-weight: 600;
      color: var(--brand);
      background: var(--brand-soft);
      border-radius: var(--radius-round);
    }
  `,
})
export class CurrencyIconComponent {
  /**
   * It shares its name with the selector, so one attribute both creates the icon and sets its
   * currency. Null and undefined go on to the directive unchanged.
   */
  @Input() currencyIcon: string | null | undefined;
}

import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

import { numberSeparator, parseNumber } from 'corvane/core/utils/number.utils';

/** In lists of operations, incoming money has a plus. */
export function withPlus(amount: unknown, text = numberSeparator(amount)): string {
  return parseNumber(amount) > 0 ? `+${text}` : text;
}

/** Shows an amount in the bank's format: "1 234 567,89". Without an amount the element is empty. */
@Directive({ selector: '[balanceFormat]', host: { class: 'amount' } })
export class BalanceFormatDirective implements OnChanges {
  @Input() balanceFormat: number | string | null | undefined;
  @Input() showPlusSign = false;
  @Input() showFractions = true;
  /** Leaves out ",00". */
  @Input() showNonZeroFractions = false;
  /** The same as `showNonZeroFractions`. */
  @Input() cutValue = false;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnChanges(): void {
    this._element.nativeElement.textContent = this._format();
  }

  private _format(): string {
    const value = this.balanceFormat;
    if (value === null || value === undefined || value === '' || Number.isNaN(value)) return '';

    const text = numberSeparator(value, this.showFractions);
    const short = this.showNonZeroFractions || this.cutValue ? text.replace(/,00$/, '') : text;
    return this.showPlusSign ? withPlus(value, short) : short;
  }
}

import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

import { numberSeparator, parseNumber } from 'corvane/core/utils/number.utils';

/** Money that comes in bears a plus wherever operations are listed. */
export function withPlus(amount: unknown, text = numberSeparator(amount)): string {
  return parseNumber(amount) > 0 ? `+${text}` : text;
}

/** Writes an amount into its element as the bank writes money: "1 234 567,89". No amount leaves the element empty. */
@Directive({ selector: '[balanceFormat]', host: { class: 'amount' } })
export class BalanceFormatDirective implements OnChanges {
  @Input() balanceFormat: number | string | null | undefined;
  @Input() showPlusSign = false;
  @Input() showFractions = true;
  /** Kopecks only when there are any. */
  @Input() showNonZeroFractions = false;
  /** The shortest writing that loses nothing: no ",00". */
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

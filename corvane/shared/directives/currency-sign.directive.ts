import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

import { Constants } from 'corvane/core/utils/constants';
import { CURRENCY_SIGN_OPTIONS } from 'corvane/core/utils/currency-signs';
import { htmlToPlaintext } from 'corvane/core/utils/html.utils';

/** A cache of the signs by their markup, as parsing is slow and a list needs the same few signs hundreds of times. */
const signs = new Map<string, string>();

/** Shows the sign of a currency, which is given by its letter or number code. */
@Directive({ selector: '[currencySign]' })
export class CurrencySignDirective implements OnChanges {
  @Input() currencySign: string | number | null | undefined;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  /** The sign as a text, or the code when the currency has no sign. */
  static currencyFormat(code: string | number | null | undefined): string {
    const key = String(code ?? '');
    const { Templates } = CURRENCY_SIGN_OPTIONS;
    const template = [key, Constants.BaseCode[key]].find((name) => name && Object.hasOwn(Templates, name));
    return template ? readSign(Templates[template]) : key;
  }

  ngOnChanges(): void {
    this._element.nativeElement.textContent = CurrencySignDirective.currencyFormat(this.currencySign);
  }
}

function readSign(template: string): string {
  const sign = signs.get(template) ?? htmlToPlaintext(template);
  signs.set(template, sign);
  return sign;
}

import { Directive, DoCheck, ElementRef, Input } from '@angular/core';

import { Constants } from 'corvane/core/utils/constants';
import { CURRENCY_SIGN_OPTIONS } from 'corvane/core/utils/currency-signs';
import { htmlToPlaintext } from 'corvane/core/utils/html.utils';

/** A cache of the signs by their markup, as parsing is slow and a list needs the same few signs hundreds of times. */
const signs = new Map<string, string>();

/** Shows the sign of a currency, which is given by its letter or number code. */
@Directive({ selector: '[currencySign]' })
export class CurrencySignDirective implements DoCheck {
  @Input() currencySign: string | number | null | undefined;

  private _shown?: string;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  /** The sign as a text, or the code when the currency has no sign. */
  static currencyFormat(code: string | number | null | undefined): string {
    const key = String(code ?? '');
    const { Templates } = CURRENCY_SIGN_OPTIONS;
    const template = [key, Constants.BaseCode[key]].find((name) => name && Object.hasOwn(Templates, name));
    return template ? readSign(Templates[template]) : key;
  }

  /** The bank's dictionary may bring the sign after the amount has been drawn. */
  ngDoCheck(): void {
    const sign = CurrencySignDirective.currencyFormat(this.currencySign);
    if (sign === this._shown) return;
    this._shown = sign;
    this._element.nativeElement.textContent = sign;
  }
}

function readSign(template: string): string {
  const sign = signs.get(template) ?? htmlToPlaintext(template);
  signs.set(template, sign);
  return sign;
}

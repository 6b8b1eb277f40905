import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

import { Constants } from 'corvane/core/utils/constants';
import { CURRENCY_SIGN_OPTIONS } from 'corvane/core/utils/currency-signs';
import { htmlToPlaintext } from 'corvane/core/utils/html.utils';

/** The signs by their markup: to read it costs a document, and a list asks for the same few hundreds of times. */
const signs = new Map<string, string>();

/** Writes the sign of a currency, given by its letter or number code, into the element. */
@Directive({ selector: '[currencySign]' })
export class CurrencySignDirective implements OnChanges {
  @Input() currencySign: string | number | null | undefined;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  /** The sign as text; a currency without one is shown by its code. */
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

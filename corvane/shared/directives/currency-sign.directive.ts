import { Directive, ElementRef, Input, OnChanges } from '@angular/core';

import { Constants } from 'corvane/core/utils/constants';
import { htmlToPlaintext } from 'corvane/core/utils/html.utils';

/** The markup of the signs by letter code. `CurrencySignService` adds those that the bank's dictionary knows. */
export const CURRENCY_SIGN_OPTIONS: { Templates: Record<string, string> } = {
  Templates: {
    RUR: "<span class='currency rub'>₽</span>",
    RUB: "<span class='currency rub'>₽</span>",
    USD: "<span class='currency usd'>$</span>",
    EUR: "<span class='currency eur'>€</span>",
    UAH: "<span class='currency uah'>₴</span>",
    AirMiles: "<span class='currency airmiles'>✈</span>",
    A98: "<span class='currency gold'>Au</span>",
    A99: "<span class='currency silver'>Ag</span>",
    A76: "<span class='currency platinum'>Pt</span>",
    Other: "<span class='currency other'>ед.</span>",
  },
};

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

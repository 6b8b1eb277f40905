/*
 * Finds the picture of a currency in a fixed table of SVG drawings. The host gives the code, the
 * colour and the size, and a getter looks the drawing up again on each read, so a changed code
 * needs no further step. Codes that share a sign point to the same drawing object.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import * as drawings from './currency-drawings';
import { Currency } from './currency.enum';

/**
 * Taken out by name because each of these serves several codes, dkkEekNokSek as many as four.
 */
const { ruble, byn, dkkEekNokSek, jpyCny } = drawings;

/**
 * Keyed by the values of Currency, which currencyCode has to match exactly. Partial puts undefined
 * into the type of a lookup, so readers must allow for a code without a picture.
 */
const signs: Partial<Record<string, drawings.CurrencyDrawing>> = {
  [Currency.RUR]: ruble,
  [Currency.RUB]: ruble,
  [Currency.USD]: drawings.usd,
  [Currency.EUR]: drawings.eur,
  [Currency.A33]: drawings.palladium,
  [Currency.A76]: drawings.platinum,
  [Currency.A98]: drawings.gold,
  [Currency.A99]: drawings.silver,
  [Currency.AMD]: drawings.amd,
  [Currency.AUD]: drawings.aud,
  [Currency.AZN]: drawings.azn,
  [Currency.BDT]: drawings.bdt,
  [Currency.BGN]: drawings.bgn,
  [Currency.BRL]: drawings.brl,
  [Currency.BYN]: byn,
  [Currency.BYR]: byn,
  [Currency.CAD]: drawings.cad,
  [Currency.CHF]: drawings.chf,
  [Currency.CZK]: drawings.czk,
  [Currency.DKK]: dkkEekNokSek,
  [Currency.EEK]: dkkEekNokSek,
  [Currency.NOK]: dkkEekNokSek,
  [Currency.SEK]: dkkEekNokSek,
  [Currency.GBP]: drawings.gbp,
  [Currency.HUF]: drawings.huf,
  [Currency.INR]: drawings.inr,
  [Currency.JPY]: jpyCny,
  [Currency.CNY]: jpyCny,
  [Currency.KGS]: drawings.kgs,
  [Currency.KRW]: drawings.krw,
  [Currency.KZT]: drawings.kzt,
  [Currency.LTL]: drawings.ltl,
  [Currency.LVL]: drawings.lvl,
  [Currency.MDL]: drawings.mdl,
  [Currency.PLN]: drawings.pln,
  [Currency.RON]: drawings.ron,
  [Currency.SDR]: drawings.sdr,
  [Currency.SGD]: drawings.sgd,
  [Currency.TJS]: drawings.tjs,
  [Currency.TMT]: drawings.tmt,
  [Currency.TRY]: drawings.lira,
  [Currency.UAH]: drawings.uah,
  [Currency.UZS]: drawings.uzs,
  [Currency.ZAR]: drawings.zar,
  [Currency.CARD]: drawings.card,
  [Currency.ATM]: drawings.atm,
};

/** The sign of a currency as a picture. Amounts show their sign as a text, by the directive `currencySign`. */
@Component({
  selector: 'kw-currency-sign',
  changeDetection: ChangeDetectionStrategy.Eager,
  templateUrl: './currency-sign.component.html',
  styles: `
    :host {
      display: inline-flex;
    }

    .page {
      fill: var(--brand-soft);
      stroke: var(--brand);
      stroke-linejoin: round;
      stroke-width: 1.5;
    }
  `,
})
export class CurrencySignComponent {
  @Input() currencyCode?: string;
  @Input() color = '#808080';
  @Input() width = '22';
  @Input() height = '22';

  /**
   * A template sees only members of its class, so the imported enum has to be exposed here.
   */
  readonly currency = Currency;
  readonly page = drawings.documentPage;

  /**
   * Undefined when the table has no entry for the code.
   */
  get sign(): drawings.CurrencyDrawing | undefined {
    return signs[this.currencyCode ?? ''];
  }
}

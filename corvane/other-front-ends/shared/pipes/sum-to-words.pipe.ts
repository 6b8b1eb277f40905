/*
 * Spells an amount of money in Russian, the hundredths included: 120.5 RUB gives "Сто двадцать
 * рублей пятьдесят копеек". The amount is rounded to two decimals, and its whole part is taken in
 * groups of three digits from the lowest up, each new group going in front of the text so far. The
 * hundredths follow last. As "one" and "two" depend on gender, there are two word tables, and the
 * group and the currency decide between them.
 */
import { Pipe, PipeTransform } from '@angular/core';

import { getCountForms } from 'corvane/core/utils/string.utils';

type Forms = [one: string, few: string, many: string];

const zero = 'ноль';

/** The words for thousands, millions and so on. */
const scales: Forms[] = [
  ['тысяча', 'тысячи', 'тысяч'],
  ['миллион', 'миллиона', 'миллионов'],
  ['миллиард', 'миллиарда', 'миллиардов'],
  ['триллион', 'триллиона', 'триллионов'],
  ['квадриллион', 'квадриллиона', 'квадриллионов'],
  ['квинтиллион', 'квинтиллиона', 'квинтиллионов'],
];

const hundreds = ['', 'сто', 'двести', 'триста', 'четыреста', 'пятьсот', 'шестьсот', 'семьсот', 'восемьсот', 'девятьсот'];

const rubles: Forms = ['рубль', 'рубля', 'рублей'];
const units: Record<string, Forms> = {
  RUR: rubles,
  RUB: rubles,
  BYN: ['белорусский рубль', 'белорусских рубля', 'белорусских рублей'],
  USD: ['доллар', 'доллара', 'долларов'],
  EUR: ['евро', 'евро', 'евро'],
  GBP: ['фунт', 'фунта', 'фунтов'],
  CHF: ['франк', 'франка', 'франков'],
  CNY: ['юань', 'юаня', 'юаней'],
  KZT: ['тенге', 'тенге', 'тенге'],
  JPY: ['иена', 'иены', 'иен'],
  UAH: ['гривна', 'гривны', 'гривен'],
};
/**
 * Here the unit itself is feminine: 1 UAH is "одна гривна", but 1 USD is "один доллар".
 */
const feminineUnits = ['JPY', 'UAH'];

/** An amount in words, as payment documents write it: "Сто двадцать рублей 50 копеек". */
@Pipe({ name: 'sumToWords' })
export class SumToWordsPipe implements PipeTransform {
  private readonly _words = [
    [
      ...['', 'один', 'два', 'три', 'четыре', 'пять', 'шесть', 'семь', 'восемь', 'девять', 'десять', 'одиннадцать', 'двенадцать'],
      ...['тринадцать', 'четырнадцать', 'пятнадцать', 'шестнадцать', 'семнадцать', 'восемнадцать', 'девятнадцать'],
    ],
    ['', '', 'двадцать', 'тридцать', 'сорок', 'пятьдесят', 'шестьдесят', 'семьдесят', 'восемьдесят', 'девяносто'],
  ];
  /**
   * Only the words for 1 and 2 differ from the other table. It is built from `_words`, so it has
   * to be declared after it.
   */
  private readonly _femWords = [['', 'одна', 'две', ...this._words[0].slice(3)], this._words[1]];
  private readonly _rublesDecimal: Forms = ['копейка', 'копейки', 'копеек'];
  private readonly _eurDecimal: Forms = ['цент', 'цента', 'центов'];
  private readonly _otherCurrency: Forms = ['сотая', 'сотых', 'сотых'];
  /**
   * Their hundredths are the masculine "цент"; "копейка" and "сотая" are feminine.
   */
  private readonly _menCurrDecimal = ['USD', 'EUR'];

  transform(amount: number | string | null | undefined, currency: string): string | undefined {
    // The sign is dropped, so -5 reads like 5. Null becomes 0 and unreadable text NaN, and both
    // give undefined.
    return this.summToWords(Math.abs(Number(amount)), currency);
  }

  summToWords(amount: number, currency: string): string | undefined {
    // From 1e21 on, JavaScript writes numbers with an exponent.
    if (!(amount > 0 && amount < 1e21)) return undefined;

    // The limit of 21 digits makes at most seven groups, so `group` reaches 6 and the last entry
    // of `scales` is enough.
    const [whole, fraction] = amount.toFixed(2).split('.');
    let text = '';
    for (let end = whole.length, group = 0; end > 0; end -= 3, group++) {
      const value = Number(whole.slice(Math.max(0, end - 3), end));
      // A zero is kept only while nothing stands before it. For 1000 the lowest group gives "ноль
      // рублей"; the next one removes "ноль" and the result is "одна тысяча рублей".
      text = `${this.parseNumber(value, group, currency)} ${text.replace(zero, '')}`;
    }
    // Empty table entries leave double spaces, which are collapsed here. The hundredths come after
    // the loop, so that their own "ноль" isn't removed.
    text = text.replace(/\s+/g, ' ').trim() + this.parseDecimals(Number(fraction), currency);
    return text[0].toUpperCase() + text.slice(1);
  }

  /** Up to three digits in words, followed by their scale such as "тысяч". The lowest group has the currency's unit instead. */
  parseNumber(value: number, group: number, currency: string): string {
    // An empty group above the lowest gets no scale: in 1000000 the thousands aren't named. The
    // lowest group keeps its unit even when it is zero.
    const unit = group === 0 ? this._getUnit(value, currency) : value ? this.plural(value, scales[group - 1]) : '';
    if (!value) return `${zero} ${unit}`;

    // Thousands are feminine in any currency: 2000 USD is "две тысячи долларов".
    const isFeminine = group === 1 || (group === 0 && feminineUnits.includes(currency));
    return `${hundreds[Math.floor(value / 100)]} ${this._spell(value % 100, isFeminine)} ${unit}`;
  }

  parseDecimals(value: number, currency: string): string {
    const isFeminine = !this._menCurrDecimal.includes(currency);
    return ` ${value ? this._spell(value, isFeminine).trim() : zero} ${this.plural(value, this._getFractionForms(currency))}`;
  }

  plural(value: number, forms: Forms): string {
    return getCountForms(value, forms);
  }

  /**
   * Takes 0 to 99. Numbers below 20 have words of their own; 42 is put together from `tens[4]` and
   * `ones[2]`.
   */
  private _spell(value: number, isFeminine: boolean): string {
    const [ones, tens] = isFeminine ? this._femWords : this._words;
    return value < 20 ? ones[value] : `${tens[Math.floor(value / 10)]} ${ones[value % 10]}`;
  }

  /**
   * An unknown currency is shown by its code, which doesn't change with the number.
   */
  private _getUnit(value: number, currency: string): string {
    return Object.hasOwn(units, currency) ? this.plural(value, units[currency]) : (currency ?? '');
  }

  private _getFractionForms(currency: string): Forms {
    if (['RUR', 'RUB', 'BYN'].includes(currency)) return this._rublesDecimal;
    return ['USD', 'EUR'].includes(currency) ? this._eurDecimal : this._otherCurrency;
  }
}

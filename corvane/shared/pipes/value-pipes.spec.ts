/*
 * Checks the pipes that format single values or search, group and sort collections, with tables of
 * inputs and expected results. The first group covers amounts in words, the second short pieces
 * such as kopecks, accounts, dates and phone numbers together with search marks, and the third
 * lists and sets. Some collection tests compare with `toBe` on purpose: callers get the same list
 * or record back, not a copy.
 */
import { DateFormatPipe } from './date-format.pipe';
import { EnumNamesPipe } from 'corvane/other-front-ends/shared/pipes/enum-names.pipe';
import { FirstArrayPipe } from 'corvane/other-front-ends/shared/pipes/first-array.pipe';
import { FormatAccountNumberPipe } from './format-account-number.pipe';
import { FormatCounter } from 'corvane/other-front-ends/shared/pipes/format-counter';
import { FormatPhoneNumberPipe } from './format-phone-number.pipe';
import { GetCountForms } from 'corvane/other-front-ends/shared/pipes/get-count-forms';
import { GetValueFromStringPipe } from 'corvane/other-front-ends/shared/pipes/get-value-from-string.pipe';
import { GroupByPipe } from 'corvane/other-front-ends/shared/pipes/group-by.pipe';
import { HighlightSearch } from './highlight-search';
import { InArrayPipe } from 'corvane/other-front-ends/shared/pipes/in-array.pipe';
import { OnlyDecimalPipe } from './only-decimal.pipe';
import { OrderByAccNumber } from 'corvane/other-front-ends/shared/pipes/order-by-acc-number';
import { OrderByPipe } from 'corvane/other-front-ends/shared/pipes/order-by.pipe';
import { SumToWordsPipe } from 'corvane/other-front-ends/shared/pipes/sum-to-words.pipe';
import { WholeNumberPipe } from './whole-number.pipe';

describe('amounts in words', () => {
  // The sign is dropped, and the amount is rounded to hundredths before it is split, so 19.999
  // carries over to twenty rubles. 0.004 still gives words, whereas exactly 0 gives undefined.
  // Five billion doesn't fit into 32 bits, so whole-number tricks with bitwise operators would
  // break that row. A currency without a known name is written by its code, with "сотых" for the
  // fraction.
  it.each([
    [1, 'RUB', 'Один рубль ноль копеек'],
    [-2.21, 'RUR', 'Два рубля двадцать одна копейка'],
    ['1234567.02', 'RUB', 'Один миллион двести тридцать четыре тысячи пятьсот шестьдесят семь рублей две копейки'],
    [2001000, 'RUB', 'Два миллиона одна тысяча рублей ноль копеек'],
    [5_000_000_111, 'RUB', 'Пять миллиардов сто одиннадцать рублей ноль копеек'],
    [1000, 'RUB', 'Одна тысяча рублей ноль копеек'],
    [0.004, 'RUB', 'Ноль рублей ноль копеек'],
    [0.3, 'RUB', 'Ноль рублей тридцать копеек'],
    [19.999, 'RUB', 'Двадцать рублей ноль копеек'],
    [22.21, 'USD', 'Двадцать два доллара двадцать один цент'],
    [2, 'UAH', 'Две гривны ноль сотых'],
    [3, 'XXX', 'Три XXX ноль сотых'],
    [0, 'RUB', undefined],
    ['сто', 'RUB', undefined],
    [Infinity, 'RUB', undefined],
    [null, 'RUB', undefined],
  ])('%s %s', (amount, currency, words) => {
    expect(new SumToWordsPipe().transform(amount, currency)).toBe(words);
  });
});

describe('pieces of values', () => {
  const decimal = new OnlyDecimalPipe();
  const whole = new WholeNumberPipe();
  const counter = new FormatCounter();
  const account = new FormatAccountNumberPipe();
  const piece = new GetValueFromStringPipe();
  const names = new EnumNamesPipe();
  const date = new DateFormatPipe();
  const phone = new FormatPhoneNumberPipe();

  // The results are computed while the table is built, before a test runs, so an exception in one
  // `transform` stops the whole group and not just its row. The kopecks show the padding: 12.5
  // gives "5", then "500", then "50". The account with 19 digits and the phone number with 12 miss
  // the expected lengths and come back as they were. "мая" needs a page language other than "en",
  // and month 4 is May because `Date` counts from 0. A plain lookup of "toString" in `{}` would
  // find the inherited function.
  it.each<[string, unknown, unknown]>([
    ['kopecks of a whole amount', decimal.transform(12), '00'],
    ['one digit is completed', decimal.transform(12.5), '50'],
    ['a leading zero stays', decimal.transform(12.05), '05'],
    ['kopecks are never rounded', decimal.transform(12.999), '99'],
    ['nothing after the point', decimal.transform('12.'), '00'],
    ['the whole part', whole.transform(1234.56), '1234'],
    ['a decimal comma is no point', whole.transform('1 234,5'), '1 234,5'],
    ['a full badge', counter.transform(99), '99'],
    ['an overfull badge', counter.transform(100), '99+'],
    ['an empty badge', counter.transform(0), ''],
    ['a Russian account', account.transform('40702810500000000001'), '40702 810 5 0000 0000001'],
    ['a foreign account', account.transform('4070281050000000000'), '4070281050000000000'],
    ['the second of three pieces', piece.transform('a:b:c'), 'b'],
    ['a text without pieces', piece.transform('abc'), undefined],
    ['a known value', names.transform(1, { 1: 'Новый' }), 'Новый'],
    ['a date', date.transform(new Date(2026, 4, 9), 'dd MMMM yyyy'), '09 мая 2026'],
    ['a date from the server', date.transform('2026-05-09'), '09.05.2026'],
    ['no date', date.transform('скоро'), ''],
    ['a full phone number', phone.transform('79001234567'), '+7 (900) 123-45-67'],
    ['a phone number without the country', phone.transform('9001234567'), '+7 (900) 123-45-67'],
    ['a foreign phone number', phone.transform('+375291234567'), '+375291234567'],
    ['a count with its word', new GetCountForms().transform(21, 'день', 'дня', 'дней'), '21 день'],
    ['a name that every object has', names.transform('toString', {}), 'toString'],
  ])('%s', (_, result, expected) => {
    expect(result).toBe(expected);
  });

  // The search ignores case, but the mark keeps the letters of the text. Unescaped, "A*" would be
  // a pattern that already matches the first "a" of "a.b". "b>" is found only because the search
  // runs on the raw text, before ">" becomes "&gt;". An empty search must not leave an empty mark.
  it.each([
    ['ООО Ромашка', 'ром', 'ООО <mark>Ром</mark>ашка'],
    ['a.b a*b', 'A*', 'a.b <mark>a*</mark>b'],
    ['<img src=x> & Ко', 'ко', '&lt;img src=x&gt; &amp; <mark>Ко</mark>'],
    ['<b>', 'b>', '&lt;<mark>b&gt;</mark>'],
    ['<i>нет</i>', 'xyz', '&lt;i&gt;нет&lt;/i&gt;'],
    ['текст', '', 'текст'],
  ])('marks the searched text in %s and escapes everything else', (text, search, markup) => {
    expect(new HighlightSearch().transform(text, search)).toBe(markup);
  });
});

describe('collections', () => {
  const values = (list: { v?: unknown }[]) => list.map(({ v }) => v);

  // The reference to the set stays the same after `delete`. Angular runs a pure pipe again only
  // for a changed argument, so it would miss this.
  it('notices a set that is changed in place', () => {
    const chosen = new Set([1]);
    expect(new InArrayPipe().transform(chosen, 1)).toBe(true);
    chosen.delete(1);
    expect(new InArrayPipe().transform(chosen, 1)).toBe(false);
  });

  it('groups by the text of a field, whole numbers first', () => {
    // On an ordinary object "__proto__" would set the prototype instead of adding a group. The
    // number 2 and the text "2" share one key, and the record without the field goes under
    // "undefined".
    const groups = new GroupByPipe().transform([{ v: 'b' }, { v: 2 }, { v: 'a' }, { v: '__proto__' }, { v: 1 }, { v: '2' }, {}], 'v');

    expect(groups.map(({ key }) => key)).toEqual(['1', '2', 'b', 'a', '__proto__', 'undefined']);
    expect(groups[1].value).toEqual([{ v: 2 }, { v: '2' }]);
  });

  it('sorts the list itself by text, with records without a value as the smallest', () => {
    const list = [{ v: 'b' }, {}, { v: 'A' }, { v: 10 }, { v: 9 }];
    const ascending = new OrderByPipe().transform(list, 'v');

    expect(ascending).toBe(list);
    // 10 comes before 9 because they are compared as texts.
    expect(values(ascending)).toEqual([undefined, 10, 9, 'A', 'b']);
    // This call starts from the list that the ascending sort has already rearranged.
    expect(values(new OrderByPipe().transform(list, 'v', true))).toEqual(['b', 'A', 9, 10, undefined]);
  });

  it('puts ruble accounts first and keeps the order otherwise', () => {
    const [usd, rub1, eur, rub2, rub643] = [
      '40702840000000000001',
      '40702810000000000001',
      '40702978000000000001',
      '40702810000000000002',
      '40702643000000000001',
    ];
    // Digits six to eight hold the currency. Only 810 moves an account forward; the one with 643
    // keeps its place behind the euro account.
    const list = [usd, rub1, eur, rub2, rub643].map((v) => ({ v }));

    expect(values(new OrderByAccNumber().transform(list, 'v'))).toEqual([rub1, rub2, usd, eur, rub643]);
  });

  it('finds the first record by a strictly equal value, or gives an empty one', () => {
    const list = [
      { v: 1, n: 'a' },
      { v: '1', n: 'b' },
    ];
    // The number 1 in the first record doesn't equal the text "1", so the second record is found.
    expect(new FirstArrayPipe().transform(list, 'v', '1')).toBe(list[1]);
    // With an empty field name the items themselves are compared.
    expect(new FirstArrayPipe().transform(['x', 'y'], '', 'y')).toBe('y');
    // Without a match the result is an empty object, so a caller can't detect this by checking for
    // undefined.
    expect(new FirstArrayPipe().transform(list, 'v', 2)).toEqual({});
  });
});

/*
 * Checks the text helpers against tables of inputs and exact results, most of them Russian. The
 * cases share no state, so their order doesn't matter. The rows sit on the borders of the rules:
 * the teens in counting, empty and undefined input, overlapping Latin letters, and quotes and
 * legal forms in company names.
 */
import { b64DecodeUnicode, b64EncodeUnicode, hexToString } from './base64.utils';
import {
  capitalizeAllFirstLetter,
  cleanCompanyName,
  getCompanyFirstLetter,
  getSearchedNames,
  hasNamePart,
  isSameCompanyName,
} from './company-name.utils';
import { changeStringCase, getCountForms, hashCode, normalizeQuery, setTimer, stringFormat } from './string.utils';
import { transliterate } from './transliterate';

describe('texts', () => {
  it.each([
    ['день', [1, 21, 101]],
    ['дня', [2, 23, 104, 2.5]],
    ['дней', [0, 5, 11, 12, 14, 111, 25]],
  ])('counts in Russian: %s', (form, counts) => {
    // The last two digits decide: 111 leaves 11, which takes the third form although it ends in 1,
    // while 101 leaves 1 and takes the first.
    for (const count of counts) expect(getCountForms(count, ['день', 'дня', 'дней'])).toBe(form);
  });

  // parseInt drops the fraction, so "12.7" gives 12, and minutes aren't turned into hours, so 3600
  // gives 60:00.
  it.each([
    [65, '01:05'],
    ['12.7', '00:12'],
    [3600, '60:00'],
    [0, '00:00'],
    [-1, ''],
    [undefined, ''],
  ])('shows %j seconds as a timer', (seconds, expected) => expect(setTimer(seconds)).toBe(expected));

  it.each([
    ['Счёт №1', 'Schyot №1'],
    ['Щука', 'SHHuka'],
    ['Выписка за май', "Vy'piska za maj"],
  ])('writes %s in Latin letters', (russian, latin) => expect(transliterate(russian)).toBe(latin));

  // If "sh" were replaced before "shh", the text would begin with "шh"; likewise "``" has to go
  // before "`", or it would become two soft signs.
  it('reads Latin letters back, the longer ones first', () => expect(transliterate('shhuka, sh``', true)).toBe('щука, шъ'));

  it('keeps Cyrillic through Base64 and hexadecimal text', () => {
    expect(b64EncodeUnicode('Привет')).toBe('0J/RgNC40LLQtdGC');
    expect(b64DecodeUnicode('0J/RgNC40LLQtdGC')).toBe('Привет');
    expect(hexToString('d09fd180d0b8d0b2d0b5d182')).toBe('Привет');
  });

  it('gives equal texts equal fingerprints', () => {
    expect([hashCode('abc'), hashCode(''), hashCode(undefined)]).toEqual(['96354', '0', '0']);
    // The sum wraps to 32 bits and can turn negative; the pattern allows no minus sign.
    expect(hashCode('A long text whose hash overflows')).toMatch(/^\d+$/);
  });

  it('finds a company regardless of quotes, case and spaces', () => {
    expect(normalizeQuery('ООО «Зелёный  Луг»')).toContain(normalizeQuery('зеленый луг'));
    expect(normalizeQuery(undefined)).toBe('');
  });

  it.each([
    ['ООО "Ромашка"', 'Ромашка', 'Р'],
    ['Индивидуальный предприниматель Петров П. П.', 'Петров П. П.', 'П'],
    ['АОртал', 'АОртал', 'А'],
    ['ИП', 'ИП', 'И'],
  ])('cleans the company name %s', (name, clean, letter) => {
    expect([cleanCompanyName(name), getCompanyFirstLetter(name)]).toEqual([clean, letter]);
  });

  it.each([
    ['ооо ', ['ооо', 'общество с ограниченной ответственностью']],
    ['ООО «Лесная', ['Лесная']],
    ['', ['']],
  ])('looks for "%s" as the bank may have written it', (text, names) => {
    expect(getSearchedNames(text)).toEqual(names);
  });

  it.each([
    ['Открытое акционерное общество «Маяк»', 'ОАО "Маяк"'],
    ['НЕПУБЛИЧНОЕ АКЦИОНЕРНОЕ ОБЩЕСТВО "МАЯК"', 'НАО «Маяк»'],
    ['Публичное акционерное общество Маяк', 'ПАО Маяк'],
  ])('knows %s by its short name', (long, short) => {
    // ОАО, НАО and ПАО all end in АО, so the second result shows that a short form isn't matched
    // as a mere ending.
    expect([isSameCompanyName(long, short), isSameCompanyName(long, 'АО «Маяк»')]).toEqual([true, false]);
  });

  it.each([
    ['Общество с ограниченной ответственностью «Лесная верфь»', 'ООО Лесная', true],
    ['ООО «Лесная верфь»', 'общество с ограниченной ответственностью "Лесная верфь"', true],
    ['Индивидуальный предприниматель Ёлкина Мария Олеговна', 'ип елкина', true],
    ['Общество с ограниченной ответственностью «Лесная верфь»', 'ограниченной', true],
    ['ООО «Лесная верфь»', 'АО Лесная верфь', false],
    [undefined, '', true],
  ])('finds %s by "%s": %s', (name, part, expected) => {
    expect(hasNamePart(name, part)).toBe(expected);
  });

  it('changes letters only where it should', () => {
    expect(capitalizeAllFirstLetter('ООО "ромашка" и сыновья')).toBe('ООО "Ромашка" И Сыновья');
    expect(changeStringCase('OPTION_PLAT')).toBe('OptionPlat');
    // As a plain replacement string "$&" would put "%s" back in; the function form inserts it
    // literally.
    expect(stringFormat('Код %s', '$&')).toBe('Код $&');
  });
});

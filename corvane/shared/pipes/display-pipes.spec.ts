/*
 * Checks the pipes that turn texts, captions, numbers and lists into what a screen shows, mostly
 * by calling `transform` on instances made with `new`. Only the caption test needs `TestBed`,
 * because its pipe reads from a `TranslateService`. The expected values also fix what has to stay
 * untouched: real tabs, English months, numbers with a comma and unknown references.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';

import { LeaveFirstLinePipe } from 'corvane/other-front-ends/shared/pipes/leave-first-line.pipe';
import { LocalizationDictionary } from './localization-dictionary';
import { LocalizationPipe } from './localization.pipe';
import { LocalizeOnlyTextPipe } from './localize-only-text.pipe';
import { toMonthInText } from './month-in-text.pipe';
import { NumberFormatPipe } from 'corvane/other-front-ends/shared/pipes/number-format.pipe';
import { OrderByDatePipe } from 'corvane/other-front-ends/shared/pipes/order-by-date.pipe';
import { TextLineBreakerPipe } from './text-line-breaker.pipe';

describe('display pipes', () => {
  // A pair such as "\r\n" has to count once. `lineBreaks` lists the pairs before the single
  // characters; the other way round, this text would get two `<br/>`.
  it.each(['\r\n', '\n', '\r', '\\r\\n', '\\n\\r', '\\n', '\\r'])('take %j for one line break', (lineBreak) => {
    const text = `Оплата${lineBreak}по счёту`;

    expect(new LeaveFirstLinePipe().transform(text)).toBe('Оплата');
    expect(new TextLineBreakerPipe().transform(text)).toBe('Оплата<br/>по счёту');
  });

  // Only a capital that follows a digit and a space becomes small, so "Сегодня" keeps its first
  // letter.
  it.each([
    ['Сегодня, 5 Марта 2024', 'Сегодня, 5 марта 2024'],
    ['5 March', '5 March'],
  ])('write the month of %s as it is written inside a sentence', (date, expected) => {
    expect(toMonthInText(date)).toBe(expected);
  });

  it('replace only tabs that are written as "\\t"', () => {
    expect(new TextLineBreakerPipe().transform('a\\tb\tc')).toBe('a    b\tc');
  });

  // 7 gets "00", but 0.1 isn't filled up to "0.10". The smallest number matters because `String`
  // would write it as "1e-7".
  it.each<[number | string, [boolean?, string?], string]>([
    [7, [], '7.00'],
    [0.1, [], '0.1'],
    [1234, [false, ','], '1234,00'],
    [-12.5, [false], '-12.5'],
    [-12.5, [true], '12.5'],
    [0.0000001, [], '0.0000001'],
    ['1,5', [], '1,5'],
  ])('write %s with a fraction', (value, options, expected) => {
    expect(new NumberFormatPipe().transform(value, ...options)).toBe(expected);
  });

  it('sort the list itself by date, with invalid dates first', () => {
    const list = ['24.12.2019', '', '2019-12-29T10:00:00'].map((BeginDate) => ({ BeginDate }));
    // The records are picked out before sorting, since the pipe reorders `list` and its indexes
    // then mean other records.
    const [early, none, late] = list;
    const pipe = new OrderByDatePipe();

    expect(pipe.transform(list, 'BeginDate', true)).toBe(list);
    expect(list).toEqual([late, early, none]);
    expect(pipe.transform(list, 'BeginDate')).toEqual([none, early, late]);
    expect(pipe.transform(undefined, 'BeginDate')).toBeUndefined();
  });

  it('translate a caption and keep its end', () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', { Счёт: 'Account', Январь: 'January' });
    const pipe = new LocalizeOnlyTextPipe(translate);

    // The default end has six characters, here " *1234", which leaves "Счёт" as the key. The year
    // needs 5, and "Счёт" alone is too short to be cut, so it isn't looked up at all.
    expect(pipe.transform('Счёт *1234')).toBe('Account *1234');
    expect(pipe.transform('Январь 2026', 5)).toBe('January 2026');
    expect(pipe.transform('Счёт')).toBe('Счёт');
  });

  it.each([
    ['signing.Title', 'text of Title'],
    ['other.Title', 'other.Title'],
    ['signing.Title.more', 'signing.Title.more'],
    ['signing', 'signing'],
  ])('read the reference %s', (reference, expected) => {
    const signing: LocalizationDictionary = { Type: 'signing', getValue: (key) => `text of ${key}` };

    expect(new LocalizationPipe([signing]).transform(reference)).toBe(expected);
    expect(new LocalizationPipe(null).transform(reference)).toBe(reference);
  });
});

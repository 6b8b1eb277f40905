/*
 * Checks the handler for missing translations through a real TranslateService, from a Russian text
 * to the English one on the screen. Each row gets a freshly configured service with the small
 * dictionary below, so no row depends on another.
 */
import { TestBed } from '@angular/core/testing';
import { provideMissingTranslationHandler, provideTranslateService, TranslateService } from '@ngx-translate/core';

import { RussianTextHandler } from './dictionary.loader';

describe('texts that are put together with numbers or names', () => {
  // The first two entries begin alike, and the text with "7" fits both. The longer must be tried
  // first: with the shorter one the words after "цифр" would land in the gap and stay Russian.
  const english = {
    'Телефон должен состоять из 11 цифр{{0}}': 'A phone number has 11 digits{{0}}',
    'Телефон должен состоять из 11 цифр и начинаться с {{0}}': 'A phone number has 11 digits and begins with {{0}}',
    'Перевод {{0}} {{1}}': '{{1}}: transfer {{0}}',
    сегодня: 'today',
    'Осталось (руб.): {{0}}': 'Left (RUB): {{0}}',
  };

  // In the third row gap 0 is "сегодня", which becomes "today", and gap 1 is "500 ₽"; the
  // translation swaps them, and the no-break space comes from keepSumsWhole. The fifth row has a
  // composed text inside a gap, and the last has no entry and comes back unchanged.
  it.each([
    ['Телефон должен состоять из 11 цифр', 'A phone number has 11 digits'],
    ['Телефон должен состоять из 11 цифр и начинаться с "7"', 'A phone number has 11 digits and begins with "7"'],
    ['Перевод сегодня 500 ₽', '500\u00a0₽: transfer today'],
    ['Осталось (руб.): 5', 'Left (RUB): 5'],
    ['Осталось (руб.): Перевод сегодня 500', 'Left (RUB): 500: transfer today'],
    ['ООО «Лесная верфь»', 'ООО «Лесная верфь»'],
  ])('shows %s in English', (text, expected) => {
    TestBed.configureTestingModule({
      providers: [provideTranslateService({ lang: 'en', missingTranslationHandler: provideMissingTranslationHandler(RussianTextHandler) })],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', english);
    expect(translate.instant(text)).toBe(expected);
  });
});

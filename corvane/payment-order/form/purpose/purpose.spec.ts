/*
 * Pins down how the VAT wording in a payment's purpose is written, recognised, replaced and
 * removed, and how the purpose is validated. The expected strings are the specification: the
 * helpers in `nds-text` have to reproduce them character by character, spaces and points included.
 * The same VAT types serve as fixtures throughout, and some checks compare them by identity, so a
 * helper must return the very object it was given. Most cases come as pairs of near-identical
 * texts, where one is rewritten and the other must stay as the user typed it.
 */
import { FormControl } from '@angular/forms';

import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { includedNds, includeNds, individualNds, withoutNds } from 'corvane/dictionary/nds-types.testing';
import {
  changeFormatNdsDescription,
  createDescriptionNds,
  getDescriptionNdsFromDescription,
  getNdsTypeFromDescription,
  getNdsTypeId,
  placeNds,
  ndsCurrency,
  toReadableNds,
} from './nds-text';
import { cutOut } from './written-parts';
import { getPurposeValidator } from 'corvane/core/forms/validation/purpose.validator';

const ten = includeNds('10', NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_10);
const types = [withoutNds, includedNds, ten, individualNds];

describe('the VAT of a payment', () => {
  // VAT within the amount is amount × rate / (100 + rate): 1000 × 20 / 120 = 166.67 and 1000 × 10
  // / 110 = 90.91. On top of the amount it is 1000 × 20 / 100 = 200.00, although the wording stays
  // the same. A rate of 20.5 is cut to 20 before the sum is worked out, otherwise the result would
  // be 170.12. `Object.assign` fills a new model, so the shared `includedNds` isn't changed for
  // the other tests.
  it.each([
    ['20 % within the amount', includedNds, 1000, 'В т.ч. НДС 20% - 166.67 р.'],
    ['10 % within the amount', ten, 1000, 'В т.ч. НДС 10% - 90.91 р.'],
    ['20 % on top', Object.assign(new DictionaryNdsTypeModel(), includedNds, { NdsInAmount: false }), 1000, 'В т.ч. НДС 20% - 200.00 р.'],
    [
      'a fraction of a percent, which never counts',
      includeNds('20.5', NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_20),
      1000,
      'В т.ч. НДС 20% - 166.67 р.',
    ],
    ['none', withoutNds, 1000, 'Без НДС'],
    ['a rate of its own, which the user writes', individualNds, 1000, ''],
  ])('is written for %s', (_, type, amount, text) => expect(createDescriptionNds(type, amount, ndsCurrency)).toBe(text));

  // A no-break space is expected before the ruble sign, so an ordinary space there fails the test
  // even though both look alike.
  it('is shown with the sum formatted like other amounts', () =>
    expect(toReadableNds('В т.ч. НДС 20% - 23393.99 р.')).toBe('В т.ч. НДС 20% - 23 393,99\u00a0₽'));

  // A number counts as the VAT sum only if it has kopecks: `166-67` becomes `166.67 р.`, while `12
  // месяцев` and the date `01.05.2026` stay untouched. A text that names two rates isn't changed
  // at all, nor is a rate with "без" in front of it. A point that ends the sentence merges with
  // the one in `р.` and isn't doubled.
  it.each([
    ['Аренда, в том числе НДС (20%) 1 166-67 руб. за май', 'Аренда, В т.ч. НДС 20% - 1166.67 р. за май'],
    ['Аренда в т.ч. НДС 20% - 166.67 р.', 'Аренда В т.ч. НДС 20% - 166.67 р.'],
    ['в т.ч. НДС 10%: 90,91', 'В т.ч. НДС 10% - 90.91 р.'],
    ['Аренда, без налога (НДС)', 'Аренда, Без НДС'],
    ['Без НДС за аренду склада', 'Без НДС за аренду склада'],
    ['без  ндс за аренду склада', 'Без НДС за аренду склада'],
    ['Сумма без НДС 20% - 100.00 р.', 'Сумма без НДС 20% - 100.00 р.'],
    ['Аренда, в том числе НДС(20%)-166.67, май', 'Аренда, В т.ч. НДС 20% - 166.67 р., май'],
    ['Аренда, в т.ч. НДС 20% - 12 месяцев', 'Аренда, в т.ч. НДС 20% - 12 месяцев'],
    ['Аренда, в т.ч. НДС 20% 166-67 за май', 'Аренда, В т.ч. НДС 20% - 166.67 р. за май'],
    ['Печать, в т.ч. НДС 20% - 166,67 руб. 2 копии', 'Печать, В т.ч. НДС 20% - 166.67 р. 2 копии'],
    ['Аренда, НДС (20%) 166-67.', 'Аренда, В т.ч. НДС 20% - 166.67 р.'],
    ['Аренда НДС 20% 12 месяцев', 'Аренда НДС 20% 12 месяцев'],
    ['Связь, в т.ч. НДС 20% 01.05.2026', 'Связь, в т.ч. НДС 20% 01.05.2026'],
    ['Товар (в т.ч. НДС 20%) 100 руб.', 'Товар (в т.ч. НДС 20%) 100 руб.'],
    ['Товар НДС 10% - 50,00, доставка НДС 20% - 50,00', 'Товар НДС 10% - 50,00, доставка НДС 20% - 50,00'],
  ])('is replaced by the bank’s words without changing the rest: %s', (text, normal) =>
    expect(changeFormatNdsDescription(text)).toBe(normal),
  );

  // The ids aren't rates: '20' belongs to the type without VAT and '50' to 20 % within the amount.
  // If a text contains both wordings, the one without VAT wins.
  it.each([
    ['Оплата. Без НДС', '20'],
    ['Без НДС и В т.ч. НДС 20% - 5.00 р.', '20'],
    ['Оплата. В т.ч. НДС 20% - 166.67 р.', '50'],
    ['Оплата по счёту', undefined],
  ])('is recognised by its words: %s', (text, id) => expect(getNdsTypeId(text, types)).toBe(id));

  // The part starts with a space, which must not be doubled when it replaces words in the middle
  // of the text. A bare mention of VAT, as in a refund or a seminar, isn't a statement about this
  // payment, so the part is added at the end. The letters "ндс" inside a longer word such as
  // «Стендсервис» don't count either. An empty purpose stays empty.
  it.each([
    ['Аренда', 'Аренда Без НДС'],
    ['Аренда, без НДС', 'Аренда, Без НДС'],
    ['Аренда, без налога (НДС) за май', 'Аренда, Без НДС за май'],
    ['Аренда, в т.ч. НДС 13% - 5 руб.', 'Аренда, Без НДС'],
    ['Аренда В т.ч. НДС 20% - 5 рублей за май', 'Аренда Без НДС за май'],
    ['Аренда, в том числе НДС 166-67 руб. за май', 'Аренда, Без НДС за май'],
    ['Возврат НДС за 2 кв.', 'Возврат НДС за 2 кв. Без НДС'],
    ['Семинар по НДС', 'Семинар по НДС Без НДС'],
    ['Аренда для ООО «Стендсервис»', 'Аренда для ООО «Стендсервис» Без НДС'],
    ['', ''],
  ])('takes the place of the user’s own words: "%s"', (text, purpose) => expect(placeNds(types)(text, ' Без НДС')).toBe(purpose));

  // Here the user has already said something about VAT that can't be replaced as a whole, so the
  // text comes back unchanged. Adding "Без НДС" would make the purpose contradict itself.
  it.each([
    'Аренда НДС 20%',
    'Аренда НДС 20% 12 месяцев',
    'Аренда В т.ч. НДС 20% - 12 месяцев',
    'Аренда за май (НДС 20%), счёт 5',
    'Оплата по счёту от 01.05.2026 НДС-20% 166,67',
    'Аренда с учётом НДС 20%',
    'Аренда, в т.ч. НДС',
    'Аренда, в т.ч. НДС (20/120) 166-67',
    'Аренда, НДС не облагается (ст. 346.11 НК РФ)',
    'Аренда. НДС не предусмотрен.',
    'Товар с НДС 10%, доставка с НДС 20%',
    'Цена без учёта НДС 20% - 100 руб.',
    'Возврат НДС 20%',
    'Доплата по ставке НДС 20%',
    'Аренда В т.ч. НДС 20% - 166 руб. 67 коп.',
    'Аренда, в т.ч. НДС 166,67 руб. (20%)',
    'Аренда 833,33 руб., НДС 20% - 166,67 руб.',
    'Аренда 833,33, НДС 20% - 166,67, итого 1000',
  ])('isn’t added to other words about it: %s', (text) => expect(placeNds(types)(text, ' Без НДС')).toBe(text));

  // The words are cut with their leading space if the text has one. In `Аренда, Без НДС, договор
  // 7` this leaves `Аренда,` and `, договор 7`; the first comma is dropped and the second stays.
  // Brackets go only if nothing else stood in them, so `(склад)` survives.
  it.each([
    ['Без НДС, аренда', 'аренда'],
    ['Аренда, Без НДС', 'Аренда'],
    ['Аренда, Без НДС, договор 7', 'Аренда, договор 7'],
    ['Аренда за 2026 г. Без НДС. Договор 7', 'Аренда за 2026 г. Договор 7'],
    ['Аренда (Без НДС), договор 7', 'Аренда, договор 7'],
    ['Аренда (склад) Без НДС за май', 'Аренда (склад) за май'],
  ])('is taken out with the comma, the point or the brackets that it alone had: %s', (text, rest) =>
    expect(cutOut(text, text.includes(' Без') ? ' Без НДС' : 'Без НДС')).toBe(rest),
  );

  // The wording is returned exactly as it stands in the text, with `1 200,00` not reformatted,
  // because `WrittenParts` finds a remembered part by exact match. A rate that isn't among the
  // types, such as 13 %, falls back to the individual type.
  it('is found with any sum', () => {
    const text = 'Оплата В т.ч. НДС 20% - 1 200,00 р. за май';
    expect(getNdsTypeFromDescription(text, types)).toBe(includedNds);
    expect(getDescriptionNdsFromDescription(text, types)).toBe('В т.ч. НДС 20% - 1 200,00 р.');
    expect(getNdsTypeFromDescription('Оплата, в т.ч. НДС 13% - 5 руб.', types)).toBe(individualNds);
  });
});

describe('the purpose of a payment', () => {
  it.each([
    ['Оплата по счёту № 15 от 10.05.2026 «Ромашка» — аванс {5%}. Без НДС', null],
    ['Аванс\nдоговор 7', null],
    ['Спасибо 😀', 'Уберите символы, которых не бывает в платежах: смайлы, иероглифы'],
    [' Без НДС', 'Напишите, за что платите'],
    ['', null],
  ])('is checked: "%s"', (text, message) => {
    // The callback removes the VAT wording first, so a purpose that consists only of that wording
    // counts as having no text of the user's own. A completely empty purpose gives no error here.
    const errors = getPurposeValidator((own) => own.replace(' Без НДС', ''))(new FormControl(text));
    expect(errors?.['purpose'].message ?? null).toBe(message);
  });
});

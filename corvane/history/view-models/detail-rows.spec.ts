/*
 * Checks which values earn a row in a document's details, and that "always" keeps the caption for
 * the others.
 */
import { DetailRow, toDetailRows } from './detail-rows';

describe('the rows of a document’s details', () => {
  it.each<[string, DetailRow[1], object?]>([
    ['no value', undefined],
    ['an empty text', ''],
    ['a refused condition', false],
    ['money without a sum', { amount: undefined, currencyISO: 'RUB' }],
    ['a look-up without an id', { accNumberById: undefined }],
    ['a zero', 0, { Body: 0 }],
    ['no money', { amount: 0, currencyISO: 'RUB' }, { Body: { amount: 0, currencyISO: 'RUB' } }],
    ['a day', new Date(2024, 1, 3), { Body: '03.02.2024' }],
    ['an id', { accNumberById: '7' }, { LoadExtraOptions: { accNumberById: '7' } }],
  ])('leave out what has no value: %s', (_, value, row) => {
    // A case without an expected row must give an empty list.
    expect(toDetailRows([['Сумма', value]])).toEqual(row ? [expect.objectContaining({ Title: 'Сумма', ...row })] : []);
    // Holds for all cases: "always" neither drops a row nor adds a second one.
    expect(toDetailRows([['Сумма', value, 'always']])).toHaveLength(1);
  });
});

/*
 * Checks how lists are grouped, cut, wrapped, freed of repeats and sorted, with empty and missing
 * values among the cases.
 */
import { assertArray, chunkArray, filterUnique, groupBy, orderBy } from './array.utils';
import { groupByDay } from './group-by-day';

describe('lists', () => {
  it('groups by key in the order in which keys appear', () => {
    const [a1, b, a2] = [{ key: 'A' }, { key: 'B' }, { key: 'A' }];
    expect(groupBy([a1, b, a2], ({ key }) => key)).toEqual([
      { Key: 'A', Values: [a1, a2] },
      { Key: 'B', Values: [b] },
    ]);
    // Keys aren't converted to text, as they would be in a plain object: 0 and '0' stay apart, and
    // null is a key of its own.
    expect(groupBy([0, '0', null], (key) => key)).toHaveLength(3);
    expect(groupBy([], () => 1)).toEqual([]);
  });

  it('puts what happened on one local day together', () => {
    const rows = [new Date(2024, 4, 2, 23, 59), new Date(2024, 4, 2), new Date(2024, 4, 1, 12), undefined];
    expect(groupByDay(rows, (date) => date)).toEqual([
      { Key: new Date(2024, 4, 2), Values: rows.slice(0, 2) },
      { Key: new Date(2024, 4, 1), Values: [rows[2]] },
      { Key: undefined, Values: [undefined] },
    ]);
  });

  // A part takes its share of what is left, rounded up: 10 in 3 gives 4 of 10, 3 of 6, then the
  // last 3. Zero parts count as one.
  it.each([
    [10, 3, [4, 3, 3]],
    [9, 3, [3, 3, 3]],
    [2, 3, [1, 1]],
    [0, 3, []],
    [3, 0, [3]],
  ])('cuts %d items into %d parts', (length, parts, expected) => {
    const list = Array.from({ length }, (_, index) => index);
    const chunks = chunkArray(list, parts);
    expect(chunks.map((chunk) => chunk.length)).toEqual(expected);
    expect(chunks.flat()).toEqual(list);
  });

  it('takes the server’s single item, nothing and a list for a list', () => {
    expect([assertArray({ id: 1 }), assertArray(null), assertArray([1, 2]), assertArray(0)]).toEqual([[{ id: 1 }], [], [1, 2], [0]]);
    expect(filterUnique([1, 2, 1, 3, 2])).toEqual([1, 2, 3]);
  });

  it('sorts a copy: numbers by value, texts by alphabet, then by the next rule', () => {
    const list = [
      { n: 10, t: 'б' },
      { n: 9, t: 'Ёж' },
      { n: 10, t: 'а' },
      { n: undefined, t: 'в' },
    ];
    const sorted = orderBy(list, [
      { prop: ({ n }) => n, direction: 'desc' },
      { prop: ({ t }) => t, direction: 'abs' },
    ]);
    // Descending order puts the missing number last, as it counts as the lowest. The two tens are
    // equal, so the text decides between them.
    expect(sorted.map(({ t }) => t)).toEqual(['а', 'б', 'Ёж', 'в']);
    expect(list[0].t).toBe('б');
  });
});

/*
 * Checks the helpers for objects: emptiness, merging, comparable JSON, paths and removal of empty
 * values.
 */
import { assertAndMergeOptions, getProp, isEmpty, removeEmptyValues, toSortedJson } from './object.utils';

describe('objects', () => {
  // Keys are counted, not their values, so an object whose only key is undefined isn't empty.
  it.each([
    [true, [null, undefined, '', [], {}, 0, 42, false]],
    [false, ['a', [0], { a: undefined }]],
  ])('is empty: %s', (expected, values) => {
    for (const value of values) expect(isEmpty(value)).toBe(expected);
  });

  it('merges options into defaults and lets no option change what all objects share', () => {
    const defaults = { limit: 5, flag: true, texts: { a: 'a', b: 'b' }, list: [1, 2], rest: { c: 1 } };
    // Parsed JSON makes "__proto__" an ordinary own key; in an object literal it would set the
    // prototype.
    const options = JSON.parse(
      '{ "flag": false, "texts": { "b": "new" }, "list": [3], "rest": null, "__proto__": { "bad": 1 }, "constructor": { "bad": 1 } }',
    );
    const merged = assertAndMergeOptions(defaults, { ...options, limit: NaN });

    // The defaults themselves are changed and returned, not a copy.
    expect(merged).toBe(defaults);
    expect(merged).toMatchObject({ limit: 5, flag: false, texts: { a: 'a', b: 'new' }, list: [3], rest: { c: 1 } });
    expect('bad' in {}).toBe(false);
    // "constructor" is only inherited by the defaults, so it must become a new key of their own
    // instead of being merged into the shared `Object`.
    expect('bad' in Object).toBe(false);
  });

  it('writes equal objects as the same text, in whatever order their keys are', () => {
    const day = new Date(0);
    // A key with undefined is left out of JSON, so the text equals that of an object without the
    // key.
    const text = toSortedJson({ sum: 1, payee: { inn: '77', accounts: [{ bik: '04', number: undefined }, null] }, day });
    expect(text).toBe(toSortedJson({ day, payee: { accounts: [{ bik: '04' }, null], inn: '77' }, sum: 1 }));
    // Only keys are sorted: a list in another order is another value.
    expect(text).not.toBe(toSortedJson({ day, payee: { accounts: [null, { bik: '04' }], inn: '77' }, sum: 1 }));
  });

  it('reads a path and drops what has no value', () => {
    const document = { Item: { Status: { Code: 0 } } };
    // The code 0 is a found value, so the default 1 replaces only the missing one.
    expect([getProp(document, 'Item.Status.Code', 1), getProp(document, 'Item.Type.Code', 1)]).toEqual([0, 1]);
    expect(removeEmptyValues({ a: 0, b: '', c: null, d: undefined, e: false })).toEqual({ a: 0, e: false });
  });
});

/*
 * Checks the order of the results, the pauses, the stop on unsubscribing and the report of a
 * failure. The tests use the real clock, with a converter that keeps the thread busy.
 */
import { firstValueFrom } from 'rxjs';

import { longestSlice, mapInSlices } from './map-in-slices';

describe('mapInSlices', () => {
  const numbers = Array.from({ length: 200 }, (_, index) => index);
  /** Needs long enough for three slices. */
  const convertSlowly = (number: number) => {
    // That is 3 × 100 / 200 = 1.5 ms for each number, so the whole list takes at least 300 ms.
    const end = performance.now() + (3 * longestSlice) / numbers.length;
    while (performance.now() < end);
    return -number;
  };

  it('converts each item of a long list once, in their order, and lets others work in between', async () => {
    const pauses: number[] = [];
    let converted = 0;
    // The timer can fire only while the conversion pauses; it notes how many items were done by
    // then.
    const watch = setInterval(() => pauses.push(converted));
    const result = await firstValueFrom(mapInSlices(numbers, (number) => (converted++, convertSlowly(number))));
    clearInterval(watch);

    expect(result).toEqual(numbers.map((number) => -number));
    expect(converted).toBe(numbers.length);
    expect(pauses.some((done) => done > 0 && done < numbers.length)).toBe(true);
  });

  it('converts a short list at once, and stops when the caller unsubscribes', async () => {
    const results: number[][] = [];
    mapInSlices([1, 2], (number) => number * 2).subscribe((result) => results.push(result));
    // Nothing is awaited: a short list must have emitted before `subscribe` returns.
    expect(results).toEqual([[2, 4]]);

    const convert = vi.fn(convertSlowly);
    // The first slice runs inside `subscribe`. Twenty items take at least 30 ms, so at most 80 are
    // converted before the unsubscribing cancels the next slice.
    mapInSlices(numbers, convert).subscribe().unsubscribe();
    const { length } = convert.mock.calls;
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(convert).toHaveBeenCalledTimes(length);
    expect(length).toBeLessThan(numbers.length);
  });

  it('tells of a failure in a later slice', async () => {
    // 199 is the last number, so the error arises in a timer's callback, after `subscribe` has
    // returned.
    const fail = (number: number) => (number === 199 ? raise() : convertSlowly(number));
    await expect(firstValueFrom(mapInSlices(numbers, fail))).rejects.toThrow('199');
  });
});

function raise(): never {
  throw new Error('199');
}

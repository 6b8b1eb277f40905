import { firstValueFrom } from 'rxjs';

import { mapInSlices, mostAtOnce } from './map-in-slices';

describe('mapInSlices', () => {
  const count = 2 * mostAtOnce + 1;
  const numbers = Array.from({ length: count }, (_, index) => index);

  it('converts each of very many items once, in their order, and lets others work in between', async () => {
    const pauses: number[] = [];
    let converted = 0;
    const watch = setInterval(() => pauses.push(converted));
    const result = await firstValueFrom(mapInSlices(numbers, (number) => (converted++, -number)));
    clearInterval(watch);

    expect(result).toEqual(numbers.map((number) => -number));
    expect(converted).toBe(count);
    expect(pauses.some((done) => done > 0 && done < count)).toBe(true);
  });

  it('converts a short list at once, and stops when the caller unsubscribes', async () => {
    const results: number[][] = [];
    mapInSlices([1, 2], (number) => number * 2).subscribe((result) => results.push(result));
    expect(results).toEqual([[2, 4]]);

    const convert = vi.fn();
    mapInSlices(numbers, convert).subscribe().unsubscribe();
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(convert).not.toHaveBeenCalled();
  });
});

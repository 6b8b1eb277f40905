import { concatMap, map, Observable, of, range, timer, toArray } from 'rxjs';

/** Converting more items at once would block the page noticeably. */
export const mostAtOnce = 2500;

/** Converts a long list in several steps with pauses between them, and a short one at once. */
export function mapInSlices<T, R>(items: readonly T[], convert: (item: T) => R): Observable<R[]> {
  const convertSlice = (start: number) => items.slice(start, start + mostAtOnce).map((item) => convert(item));
  if (items.length <= mostAtOnce) return of(convertSlice(0));
  return range(0, Math.ceil(items.length / mostAtOnce)).pipe(
    concatMap((index) => timer(0).pipe(map(() => convertSlice(index * mostAtOnce)))),
    toArray(),
    map((slices) => slices.flat()),
  );
}

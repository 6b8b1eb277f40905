import { Observable } from 'rxjs';

/** In milliseconds. Converting for longer at once would block the page noticeably. */
export const longestSlice = 100;
/** How many items are converted between two looks at the clock. */
const itemsAtOnce = 20;

/** Converts a list in several steps with pauses between them, if it takes so long, and otherwise at once. */
export function mapInSlices<T, R>(items: readonly T[], convert: (item: T) => R): Observable<R[]> {
  return new Observable((subscriber) => {
    const results: R[] = [];
    let pause: ReturnType<typeof setTimeout> | undefined;

    const convertSlice = () => {
      const end = performance.now() + longestSlice;
      while (results.length < items.length && performance.now() < end)
        results.push(...items.slice(results.length, results.length + itemsAtOnce).map((item) => convert(item)));
    };
    const goOn = () => {
      try {
        convertSlice();
      } catch (failure) {
        subscriber.error(failure);
        return;
      }
      if (results.length < items.length) {
        pause = setTimeout(goOn);
        return;
      }
      subscriber.next(results);
      subscriber.complete();
    };

    goOn();
    return () => clearTimeout(pause);
  });
}

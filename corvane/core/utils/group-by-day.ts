import dayjs from 'dayjs';

import { Group, groupBy } from './array.utils';

/**
 * Puts what happened on one day together, the days and their items in the list's order. The key is the beginning of the
 * day, for `formatDateString`; what has no date shares a group without a key.
 */
export function groupByDay<T>(items: readonly T[], dateOf: (item: T) => Date | null | undefined): Group<Date | undefined, T>[] {
  const startOfDay = (date?: Date | null) => (date ? dayjs(date).startOf('day').valueOf() : undefined);
  return groupBy(items, (item) => startOfDay(dateOf(item))).map(({ Key, Values }) => ({
    Key: Key === undefined ? undefined : new Date(Key),
    Values,
  }));
}

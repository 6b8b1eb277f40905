import dayjs from 'dayjs';

import { Group, groupBy } from './array.utils';

/**
 * Groups items by their day, in the order of the list. The key is the start of the day, as `formatDateString` takes it; items without a
 * date share a group without a key.
 */
export function groupByDay<T>(items: readonly T[], dateOf: (item: T) => Date | null | undefined): Group<Date | undefined, T>[] {
  const startOfDay = (date?: Date | null) => (date ? dayjs(date).startOf('day').valueOf() : undefined);
  return groupBy(items, (item) => startOfDay(dateOf(item))).map(({ Key, Values }) => ({
    Key: Key === undefined ? undefined : new Date(Key),
    Values,
  }));
}

import { parseNumber } from 'corvane/core/utils/number.utils';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';

type Item = TransactionListItemViewModel;

interface PartOfDay {
  /** The same for the same place of a day, also in a newer list. */
  key: string;
  date: Date;
  /** The first part has the day's heading. */
  isFirst: boolean;
  isLast: boolean;
}

/** Some operations of one day. */
export type DayPart = readonly [PartOfDay, Item[]];

/** A busy day has hundreds of operations, and whatever is a part is drawn as a whole. */
const partSize = 5;

/** The newest day first, and within a day the highest number. */
export function groupByDays(items: Item[]): DayPart[] {
  const days = new Map<number, { item: Item; number: number }[]>();
  for (const item of items) {
    const day = item.DocDate?.getTime() ?? 0;
    const entry = { item, number: parseNumber(item.DocNumber) };
    const known = days.get(day);
    if (known) known.push(entry);
    else days.set(day, [entry]);
  }
  return [...days.entries()]
    .sort(([one], [other]) => other - one)
    .flatMap(([day, entries]) => {
      const sorted = entries.sort((one, other) => other.number - one.number).map(({ item }) => item);
      return cut(new Date(day), sorted);
    });
}

function cut(date: Date, items: Item[]): DayPart[] {
  const parts: DayPart[] = [];
  for (let start = 0; start < items.length; start += partSize)
    parts.push([
      { key: `${date.getTime()}_${start}`, date, isFirst: start === 0, isLast: start + partSize >= items.length },
      items.slice(start, start + partSize),
    ]);
  return parts;
}

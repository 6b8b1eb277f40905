import { parseNumber } from 'corvane/core/utils/number.utils';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';

type Item = TransactionListItemViewModel;

interface PartOfDay {
  /** Identifies the part by its position in the day, so it stays the same when the list is read again. */
  key: string;
  date: Date;
  /** The first part also shows the heading of the day. */
  isFirst: boolean;
  isLast: boolean;
}

/** Some operations of one day. */
export type DayPart = readonly [PartOfDay, Item[]];

/** How many operations are drawn together. A busy day has hundreds, so it is divided into parts. */
const partSize = 5;

interface Entry {
  item: Item;
  /** The time when the money was moved; infinite if it hasn't been moved yet. */
  time: number;
  number: number;
}

/**
 * Groups the operations by day, the newest day first. Within a day, unfinished operations come first, then the latest ones. If the bank
 * only knows the day, they are sorted by number, as different kinds of documents have separate numbers.
 */
export function groupByDays(items: Item[]): DayPart[] {
  const days = new Map<number, Entry[]>();
  for (const item of items) {
    const day = item.DocDate?.getTime() ?? 0;
    const time = item.Transaction ? (item.Transaction.ExecuteDateBank?.getTime() ?? day) : Infinity;
    const entry = { item, time, number: parseNumber(item.DocNumber) };
    const known = days.get(day);
    if (known) known.push(entry);
    else days.set(day, [entry]);
  }
  return [...days.entries()]
    .sort(([one], [other]) => other - one)
    .flatMap(([day, entries]) => {
      const sorted = entries.sort(compare).map(({ item }) => item);
      return cut(new Date(day), sorted);
    });
}

function compare(one: Entry, other: Entry): number {
  return one.time === other.time ? other.number - one.number : other.time > one.time ? 1 : -1;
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

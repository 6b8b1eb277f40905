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

interface Entry {
  item: Item;
  /** When the money moved: never, if it still has to. */
  time: number;
  number: number;
}

/**
 * The newest day first. Within a day stands on top what has not moved yet, then the latest. The number decides where the bank
 * knows only the day: documents of different kinds are counted apart.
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

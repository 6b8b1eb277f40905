import { isNullOrUndefined } from './object.utils';

export interface Group<K, T> {
  Key: K;
  Values: T[];
}

/** Groups in the order in which their keys first occur, each with its items in their order. */
export function groupBy<T, K>(list: readonly T[], keyOf: (item: T) => K): Group<K, T>[] {
  const groups = new Map<K, Group<K, T>>();
  for (const item of list) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.Values.push(item);
    else groups.set(key, { Key: key, Values: [item] });
  }
  return [...groups.values()];
}

/** Finds items by one of their keys. Sorts the list once, so that thousands can be looked up in a list of thousands. */
export function createIndex<T, K>(list: readonly T[], keysOf: (item: T) => readonly K[]): (key: K) => T[] {
  const found = new Map<K, T[]>();
  for (const item of list)
    for (const key of new Set(keysOf(item))) {
      const items = found.get(key);
      if (items) items.push(item);
      else found.set(key, [item]);
    }
  return (key) => found.get(key) ?? [];
}

/** The list without repeats, each value at its first place. */
export function filterUnique<T>(list: readonly T[]): T[] {
  return [...new Set(list)];
}

/** `filterUnique` as the test of a list's own `filter`. */
export function onlyUnique<T>(value: T, index: number, list: readonly T[]): boolean {
  return list.indexOf(value) === index;
}

/** Cuts a list into `parts` consecutive parts of nearly equal length, never into an empty one. */
export function chunkArray<T>(list: readonly T[], parts: number): T[][] {
  const chunks: T[][] = [];
  for (let start = 0, left = parts; start < list.length; left--) {
    const end = start + Math.ceil((list.length - start) / Math.max(left, 1));
    chunks.push(list.slice(start, end));
    start = end;
  }
  return chunks;
}

/** The bank's server sends a list of one as its only item, and an empty list as nothing. */
export function assertArray<T>(value: T | readonly T[] | null | undefined): T[] {
  if (isNullOrUndefined(value)) return [];
  return Array.isArray(value) ? value : [value as T];
}

export interface SortRule<T> {
  prop: (item: T) => unknown;
  direction: 'abs' | 'desc';
}

/** A sorted copy. Each further rule applies when the earlier ones find no difference. Items without a value come first. */
export function orderBy<T>(list: readonly T[], rules: readonly SortRule<T>[]): T[] {
  return [...list].sort((a, b) => {
    for (const { prop, direction } of rules) {
      const order = compare(prop(a), prop(b));
      if (order) return direction === 'desc' ? -order : order;
    }
    return 0;
  });
}

function compare(a: unknown, b: unknown): number {
  if (isNullOrUndefined(a) || isNullOrUndefined(b)) return Number(!isNullOrUndefined(a)) - Number(!isNullOrUndefined(b));
  if (typeof a === 'string' && typeof b === 'string') return a.localeCompare(b, 'ru');
  return a < b ? -1 : Number(a > b);
}

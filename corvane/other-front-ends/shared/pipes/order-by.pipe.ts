import { Pipe, PipeTransform } from '@angular/core';

/** Sorts the given list itself by a field, as texts. Records without a value count as the smallest. */
@Pipe({ name: 'orderBy' })
export class OrderByPipe implements PipeTransform {
  transform<T>(records: T, field: string, descending = false): T {
    if (!Array.isArray(records)) return records;
    return records.sort((a, b) => (descending ? -1 : 1) * compare(a?.[field], b?.[field]));
  }
}

function compare(a: unknown, b: unknown): number {
  const hasA = a !== null && a !== undefined;
  const hasB = b !== null && b !== undefined;
  if (!hasA || !hasB) return Number(hasA) - Number(hasB);

  const [first, second] = [String(a).toLowerCase(), String(b).toLowerCase()];
  if (first === second) return 0;
  return first < second ? -1 : 1;
}

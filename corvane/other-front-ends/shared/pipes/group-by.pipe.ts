import { Pipe, PipeTransform } from '@angular/core';

export interface RecordGroup<T> {
  key: string;
  value: T[];
}

/** Groups records by a field. Whole numbers come first, in ascending order, then the other keys in the order in which they occur. */
@Pipe({ name: 'groupBy' })
export class GroupByPipe implements PipeTransform {
  transform<T>(records: readonly T[] | null | undefined, field: string): RecordGroup<T>[] {
    const groups: Record<string, T[]> = Object.create(null);
    for (const record of records ?? []) {
      const key = String((record as Record<string, unknown>)[field]);
      (groups[key] ??= []).push(record);
    }
    // `Object.entries` returns the keys in exactly this order.
    return Object.entries(groups).map(([key, value]) => ({ key, value }));
  }
}

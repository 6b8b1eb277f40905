import { Pipe, PipeTransform } from '@angular/core';

export interface RecordGroup<T> {
  key: string;
  value: T[];
}

/** Groups records by the text of a field: first the whole numbers in their order, then the other keys as they appear. */
@Pipe({ name: 'groupBy' })
export class GroupByPipe implements PipeTransform {
  transform<T>(records: readonly T[] | null | undefined, field: string): RecordGroup<T>[] {
    const groups: Record<string, T[]> = Object.create(null);
    for (const record of records ?? []) {
      const key = String((record as Record<string, unknown>)[field]);
      (groups[key] ??= []).push(record);
    }
    // An object hands out its keys in exactly this order.
    return Object.entries(groups).map(([key, value]) => ({ key, value }));
  }
}

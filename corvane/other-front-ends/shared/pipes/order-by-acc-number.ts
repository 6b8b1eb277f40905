import { Pipe, PipeTransform } from '@angular/core';

const rubleAccount = /^\d{5}810\d{12}$/;

/** Moves the ruble accounts to the beginning; apart from that the order doesn't change. */
@Pipe({ name: 'orderByAccNumber' })
export class OrderByAccNumber implements PipeTransform {
  transform<T>(records: T, field: string): T {
    if (!Array.isArray(records)) return records;
    const isRuble = (record: Record<string, unknown>) => Number(rubleAccount.test(String(record?.[field])));
    return records.sort((a, b) => isRuble(b) - isRuble(a));
  }
}

import { Pipe, PipeTransform } from '@angular/core';

/** The first item with this value, or an empty object, so that a template can always read its fields. */
@Pipe({ name: 'firstArray' })
export class FirstArrayPipe implements PipeTransform {
  transform<T>(list: readonly T[] | null | undefined, column: string, value: unknown): T {
    const found = list?.find((item) => (column ? (item as Record<string, unknown>)?.[column] : item) === value);
    return found ?? ({} as T);
  }
}

import { Pipe, PipeTransform } from '@angular/core';

/** The display name of a value, or the value itself when the dictionary has none. */
@Pipe({ name: 'enumNames' })
export class EnumNamesPipe implements PipeTransform {
  transform<T>(value: T, names: Record<string, string> | null | undefined): T | string {
    const key = String(value);
    return names && Object.hasOwn(names, key) ? names[key] : value;
  }
}

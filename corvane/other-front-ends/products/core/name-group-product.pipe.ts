import { Pipe, PipeTransform } from '@angular/core';

const names: Partial<Record<string, string>> = { account: 'Счёт', card: 'Карта', credit: 'Кредит', deposit: 'Вклад' };

/** The name of a product by its group: both "accounts" and "account" become "Счёт". */
@Pipe({ name: 'nameGroupProduct' })
export class NameGroupProductPipe implements PipeTransform {
  transform(value: string | null | undefined): string {
    const group = value?.replace(/s$/, '') ?? '';
    return Object.hasOwn(names, group) ? names[group]! : '';
  }
}

/*
 * Turns a currency code into its sign; a code without one, such as "GBP", is returned as it is.
 */
import { Pipe, PipeTransform } from '@angular/core';

const signs = new Map([
  ['RUR', '₽'],
  ['RUB', '₽'],
  ['USD', '$'],
  ['EUR', '€'],
]);

@Pipe({ name: 'currencySign' })
export class CurrencySignPipe implements PipeTransform {
  transform(code: string): string {
    return signs.get(code) ?? code;
  }
}

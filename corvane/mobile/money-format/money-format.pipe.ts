import { Pipe, PipeTransform } from '@angular/core';

import { groupDigits, parseNumber, round } from 'corvane/core/utils/number.utils';

/** An amount as a text, such as "1 234,50", with the given number of decimals. Empty without an amount. */
export function moneyFormatValue(amount: number | string | null | undefined, fractionSize = 2): string {
  if (amount === null || amount === undefined || amount === '') return '';
  const [integer, fraction] = round(parseNumber(amount), fractionSize).toFixed(fractionSize).split('.');
  return fraction ? `${groupDigits(integer)},${fraction}` : groupDigits(integer);
}

@Pipe({ name: 'moneyFormat' })
export class MoneyFormatPipe implements PipeTransform {
  transform(amount: number | string | null | undefined, fractionSize?: number): string {
    return moneyFormatValue(amount, fractionSize);
  }
}

import { Pipe, PipeTransform } from '@angular/core';

/** A number with at least "00" after its separator; anything else stays as it is. */
@Pipe({ name: 'numberFormat' })
export class NumberFormatPipe implements PipeTransform {
  transform(value: number | string | null | undefined, toAbsolute = false, decimalSeparator = '.'): string {
    const number = Number(value ?? NaN);
    if (Number.isNaN(number)) return String(value ?? '');

    const text = (toAbsolute ? Math.abs(number) : number).toLocaleString('en', { useGrouping: false, maximumFractionDigits: 20 });
    const [integer, fraction = '00'] = text.split('.');
    return integer + (decimalSeparator || '.') + fraction;
  }
}

/*
 * Writes a number without grouping and with a chosen decimal separator; what isn't a number comes
 * back as text.
 */
import { Pipe, PipeTransform } from '@angular/core';

/** Adds "00" after the separator of a whole number. Other values don't change. */
@Pipe({ name: 'numberFormat' })
export class NumberFormatPipe implements PipeTransform {
  transform(value: number | string | null | undefined, toAbsolute = false, decimalSeparator = '.'): string {
    // `Number(null)` would be 0, so null is turned into NaN and ends as an empty string.
    const number = Number(value ?? NaN);
    if (Number.isNaN(number)) return String(value ?? '');

    // The "en" locale guarantees the point on which the next line splits. With "," as separator, 5
    // gives "5,00" and 1.5 gives "1,5".
    const text = (toAbsolute ? Math.abs(number) : number).toLocaleString('en', { useGrouping: false, maximumFractionDigits: 20 });
    const [integer, fraction = '00'] = text.split('.');
    return integer + (decimalSeparator || '.') + fraction;
  }
}

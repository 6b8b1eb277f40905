import { Pipe, PipeTransform } from '@angular/core';

/** Shows a card or account number in groups of four digits. The middle is masked unless `visible` is set. */
@Pipe({ name: 'productNumberFormat' })
export class ProductNumberFormatPipe implements PipeTransform {
  transform(value: string | number | null | undefined, isVisible = false, isMin = false): string {
    if (!value) return '';
    const grouped = String(value).replace(/\d(?=(\d{4})+(\D|$))/g, '$& ');
    if (isVisible) return grouped;
    const end = grouped.slice(-5);
    return isMin ? `*${end}` : `${grouped.slice(0, 5)}**** **** ****${end}`;
  }
}

import { Pipe, PipeTransform } from '@angular/core';

/** The kopecks of an amount as two digits. Further digits are cut off, not rounded. */
@Pipe({ name: 'onlyDecimal' })
export class OnlyDecimalPipe implements PipeTransform {
  transform(value: number | string | null | undefined): string {
    const [, fraction = ''] = String(value ?? '').split('.');
    return `${fraction}00`.slice(0, 2);
  }
}

import { Pipe, PipeTransform } from '@angular/core';

/** The two kopeck digits of an amount, cut and never rounded. */
@Pipe({ name: 'onlyDecimal' })
export class OnlyDecimalPipe implements PipeTransform {
  transform(value: number | string | null | undefined): string {
    const [, fraction = ''] = String(value ?? '').split('.');
    return `${fraction}00`.slice(0, 2);
  }
}

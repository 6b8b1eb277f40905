import { Pipe, PipeTransform } from '@angular/core';

/** What stands before the decimal point of an amount. */
@Pipe({ name: 'wholeNumber' })
export class WholeNumberPipe implements PipeTransform {
  transform(value: number | string | null | undefined): string {
    return String(value ?? '').split('.')[0];
  }
}

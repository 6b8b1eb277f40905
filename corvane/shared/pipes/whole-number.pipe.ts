import { Pipe, PipeTransform } from '@angular/core';

/** The part of an amount before the decimal point. */
@Pipe({ name: 'wholeNumber' })
export class WholeNumberPipe implements PipeTransform {
  transform(value: number | string | null | undefined): string {
    return String(value ?? '').split('.')[0];
  }
}

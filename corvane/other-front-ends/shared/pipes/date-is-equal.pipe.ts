import { Pipe, PipeTransform } from '@angular/core';

/** Whether two dates are the same calendar day. */
@Pipe({ name: 'dateIsEqual' })
export class DateIsEqualPipe implements PipeTransform {
  transform(date: Date | null | undefined, other: Date | null | undefined): boolean {
    return date?.toDateString() === other?.toDateString();
  }
}

import { Pipe, PipeTransform } from '@angular/core';

/** The number in a badge; empty when there is nothing to count. */
@Pipe({ name: 'formatCounter' })
export class FormatCounter implements PipeTransform {
  transform(count: number | null | undefined): string {
    if (!count) return '';
    return count >= 100 ? '99+' : String(count);
  }
}

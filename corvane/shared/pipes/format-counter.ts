import { Pipe, PipeTransform } from '@angular/core';

/** The number in a badge; nothing to count is no text. */
@Pipe({ name: 'formatCounter' })
export class FormatCounter implements PipeTransform {
  transform(count: number | null | undefined): string {
    if (!count) return '';
    return count >= 100 ? '99+' : String(count);
  }
}

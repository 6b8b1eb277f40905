/*
 * Tells whether a list has items; null and undefined count as empty.
 */
import { Pipe, PipeTransform } from '@angular/core';

@Pipe({ name: 'notEmpty' })
export class ArrayNotEmptyPipe implements PipeTransform {
  transform(list: readonly unknown[] | null | undefined): boolean {
    return !!list?.length;
  }
}

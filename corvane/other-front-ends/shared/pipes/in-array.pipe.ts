import { Pipe, PipeTransform } from '@angular/core';

/** Not pure, as lists and sets of chosen items are changed in place. */
@Pipe({ name: 'inArray', pure: false })
export class InArrayPipe implements PipeTransform {
  transform<T>(collection: readonly T[] | ReadonlySet<T> | null | undefined, item: T): boolean {
    if (!collection) return false;
    return Array.isArray(collection) ? collection.includes(item) : (collection as ReadonlySet<T>).has(item);
  }
}

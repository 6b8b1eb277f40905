import { Pipe, PipeTransform } from '@angular/core';

/** Looks again at every refresh: the lists and sets of choices change in place. */
@Pipe({ name: 'inArray', pure: false })
export class InArrayPipe implements PipeTransform {
  transform<T>(collection: readonly T[] | ReadonlySet<T> | null | undefined, item: T): boolean {
    if (!collection) return false;
    return Array.isArray(collection) ? collection.includes(item) : (collection as ReadonlySet<T>).has(item);
  }
}

import { Pipe, PipeTransform } from '@angular/core';

import { getCountForms } from 'corvane/core/utils/string.utils';

/** "21 день": a number with the right one of three word forms. */
@Pipe({ name: 'getCountForms' })
export class GetCountForms implements PipeTransform {
  transform(count: number | null | undefined, one: string, few: string, many: string): string {
    return `${count ?? 0} ${getCountForms(count ?? 0, [one, few, many])}`;
  }
}

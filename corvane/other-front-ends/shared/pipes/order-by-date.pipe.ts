import { Pipe, PipeTransform } from '@angular/core';

import { convertToDateTime } from 'corvane/core/utils/date-parse.utils';

/** Sorts the given list itself, as callers may rely on that. Invalid dates come first. */
@Pipe({ name: 'orderByDate' })
export class OrderByDatePipe implements PipeTransform {
  transform<T>(list: T, orderField: string, orderType = false): T {
    if (!Array.isArray(list)) return list;

    const time = ({ [orderField]: date }: Record<string, Date | string>) =>
      (date instanceof Date ? date : convertToDateTime(date))?.valueOf() || -Number.MAX_VALUE;
    return list.sort((one, other) => (orderType ? time(other) - time(one) : time(one) - time(other))) as T;
  }
}

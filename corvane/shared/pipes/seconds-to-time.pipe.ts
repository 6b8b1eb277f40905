/*
 * Leaves the formatting to `setTimer` and adds no check, so null or a text reaches that function
 * unchanged.
 */
import { Pipe, PipeTransform } from '@angular/core';

import { setTimer } from 'corvane/core/utils/string.utils';

/** Shows 330 seconds as "05:30". */
@Pipe({ name: 'secondsToTime' })
export class SecondsToTimePipe implements PipeTransform {
  transform(seconds: number | string | null | undefined): string {
    return setTimer(seconds);
  }
}

import { Pipe, PipeTransform } from '@angular/core';

import { setTimer } from 'corvane/core/utils/string.utils';

/** "05:30" of 330 seconds. */
@Pipe({ name: 'secondsToTime' })
export class SecondsToTimePipe implements PipeTransform {
  transform(seconds: number | string | null | undefined): string {
    return setTimer(seconds);
  }
}

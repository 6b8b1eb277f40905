/*
 * Cuts a text at its first line break; null and undefined give an empty string.
 */
import { Pipe, PipeTransform } from '@angular/core';

import { lineBreaks } from 'corvane/shared/pipes/line-breaks';

@Pipe({ name: 'leaveFirstLinePipe' })
export class LeaveFirstLinePipe implements PipeTransform {
  transform(text: string | null | undefined, _?: unknown): string {
    return (text ?? '').split(lineBreaks)[0];
  }
}

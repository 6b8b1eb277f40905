import { Pipe, PipeTransform } from '@angular/core';

/** The library writes "5 Марта"; among other words a Russian month begins with a small letter, an English one doesn't. */
export function toMonthInText(text: string | null | undefined): string {
  return (text ?? '').replace(/(?<=\d )[А-Я]/, (letter) => letter.toLowerCase());
}

@Pipe({ name: 'monthInText' })
export class MonthInTextPipe implements PipeTransform {
  readonly transform = toMonthInText;
}

import { Pipe, PipeTransform } from '@angular/core';

/** The date functions write "5 Марта". Inside a sentence a Russian month begins with a small letter, an English one doesn't. */
export function toMonthInText(text: string | null | undefined): string {
  return (text ?? '').replace(/(?<=\d )[А-Я]/, (letter) => letter.toLowerCase());
}

@Pipe({ name: 'monthInText' })
export class MonthInTextPipe implements PipeTransform {
  readonly transform = toMonthInText;
}

import { Pipe, PipeTransform } from '@angular/core';

/** The server often writes captions all in lower case. */
@Pipe({ name: 'upperFirstLetter' })
export class UpperFirstLetter implements PipeTransform {
  transform(text: string | null | undefined): string {
    return text ? text[0].toUpperCase() + text.slice(1) : '';
  }
}

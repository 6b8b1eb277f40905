import { Pipe, PipeTransform } from '@angular/core';

/** Makes the first letter a capital, as the server often sends captions in small letters. */
@Pipe({ name: 'upperFirstLetter' })
export class UpperFirstLetter implements PipeTransform {
  transform(text: string | null | undefined): string {
    return text ? text[0].toUpperCase() + text.slice(1) : '';
  }
}

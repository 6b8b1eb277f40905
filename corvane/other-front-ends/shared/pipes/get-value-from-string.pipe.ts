import { Pipe, PipeTransform } from '@angular/core';

/** The second part of a text whose parts are separated by colons. */
@Pipe({ name: 'valueFromString' })
export class GetValueFromStringPipe implements PipeTransform {
  transform(text: string | null | undefined): string | undefined {
    return text?.split(':')[1];
  }
}

import { Pipe, PipeTransform } from '@angular/core';

/** The second of the pieces that colons join. */
@Pipe({ name: 'valueFromString' })
export class GetValueFromStringPipe implements PipeTransform {
  transform(text: string | null | undefined): string | undefined {
    return text?.split(':')[1];
  }
}

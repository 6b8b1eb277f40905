import { Pipe, PipeTransform } from '@angular/core';

import { lineBreaks } from './line-breaks';

/** Converts a text to markup that keeps its line breaks. */
@Pipe({ name: 'textLineBreakerPipe' })
export class TextLineBreakerPipe implements PipeTransform {
  transform(text: string | null | undefined, _?: unknown): string {
    return (text ?? '').replaceAll('\\t', '    ').split(lineBreaks).join('<br/>');
  }
}

import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Translates a caption and keeps its end: the digits of an account, the year of a month. Impure, to follow the language. */
@Pipe({ name: 'localizeOnlyText', pure: false })
export class LocalizeOnlyTextPipe implements PipeTransform {
  constructor(private readonly _translate: TranslateService) {}

  transform(value: string | null | undefined, countCuttedSymbolsFromEnd = 6): string | undefined {
    if (!value) return undefined;
    const cut = value.length - countCuttedSymbolsFromEnd;
    return cut > 0 ? this._translate.instant(value.slice(0, cut)) + value.slice(cut) : value;
  }
}

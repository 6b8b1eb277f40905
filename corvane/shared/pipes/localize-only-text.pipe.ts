import { Pipe, PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/**
 * Translates a caption but not its end, such as the last digits of an account or the year of a month. Not pure, as the language may change.
 */
@Pipe({ name: 'localizeOnlyText', pure: false })
export class LocalizeOnlyTextPipe implements PipeTransform {
  constructor(private readonly _translate: TranslateService) {}

  transform(value: string | null | undefined, countCuttedSymbolsFromEnd = 6): string | undefined {
    if (!value) return undefined;
    const cut = value.length - countCuttedSymbolsFromEnd;
    return cut > 0 ? this._translate.instant(value.slice(0, cut)) + value.slice(cut) : value;
  }
}

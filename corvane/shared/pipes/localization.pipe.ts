/*
 * Resolves a dotted reference: the part before the dot selects the dictionary with that `Type`,
 * and the part after it is the key.
 */
import { Inject, Optional, Pipe, PipeTransform } from '@angular/core';

import { LocalizationDictionary } from './localization-dictionary';

/** The text for a key such as "signing.SigningAcceptTitle". Other texts don't change. */
@Pipe({ name: 'localization' })
export class LocalizationPipe implements PipeTransform {
  constructor(@Optional() @Inject(LocalizationDictionary) private readonly _dictionaries: LocalizationDictionary[] | null) {}

  transform(value: string): string {
    const [type, key, ...rest] = value?.split('.') ?? [];
    // Null ends here too, as it has no pieces. "signing." goes on, because its key is empty but
    // not undefined.
    if (key === undefined || rest.length) return value;
    const dictionary = this._dictionaries?.find(({ Type }) => Type === type);
    return dictionary ? dictionary.getValue(key) : value;
  }
}

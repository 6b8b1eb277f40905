/*
 * Supplies the two titles of the signing screen; a key that isn't listed comes back unchanged, so
 * a gap shows as the key itself.
 */
import { Injectable } from '@angular/core';

import { LocalizationDictionary } from 'corvane/shared/pipes/localization-dictionary';

const texts: Record<string, string> = {
  SigningAcceptTitle: 'Подтверждение операции',
  SigningCancelTitle: 'Удаление подписи',
};

@Injectable()
export class SigningLocalization extends LocalizationDictionary {
  override readonly Type = 'signing';

  override getValue(key: string): string {
    return texts[key] ?? key;
  }
}

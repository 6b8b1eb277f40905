import { Injectable } from '@angular/core';
import { catchError, EMPTY } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { Constants } from 'corvane/core/utils/constants';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { CURRENCY_SIGN_OPTIONS } from 'corvane/core/utils/currency-signs';
import { DictionaryBaseModel } from './dictionary-base.model';
import { DictionaryService } from './dictionary.service';
import { DictionaryTypes } from './enums/dictionary-types.enum';

/** Adds signs and codes from the bank's dictionary for currencies that the app doesn't know by itself. */
@Injectable({ providedIn: 'root' })
export class CurrencySignService {
  constructor(private readonly _dictionary: DictionaryService) {}

  loadDictionaryCurrency(): void {
    if (!AppOptions.Instance.UseDictionaryCurrency) return;
    this._dictionary
      .getDictionary(DictionaryTypes.currency)
      .pipe(catchError(() => EMPTY)) // the built-in signs stay
      .subscribe((currencies) => currencies.forEach(addCurrency));
  }
}

/** Doesn't change signs and codes that are already known. */
function addCurrency({ Code, IsoCode, Symbol }: DictionaryBaseModel): void {
  if (!IsoCode) return;
  const { BaseCode, PrintableCurrencySign } = Constants;
  if (Symbol) {
    CURRENCY_SIGN_OPTIONS.Templates[IsoCode] ??= `<span class='currency'>${escapeHtml(Symbol)}</span>`;
    PrintableCurrencySign[IsoCode] ??= Symbol;
  }
  if (Code) {
    BaseCode[Code] ??= IsoCode;
    BaseCode[IsoCode] ??= Code;
  }
}

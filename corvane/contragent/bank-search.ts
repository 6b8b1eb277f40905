import { catchError, debounceTime, filter, finalize, map, Observable, of, switchMap, takeUntil, tap } from 'rxjs';

import { checkAutocomplteItems } from 'corvane/core/forms/validation/choice.validators';
import { checkCyrillicInString } from 'corvane/core/utils/string.utils';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { BankService } from './bank.service';

/** What the user types: the beginning of the bank's SWIFT code, or a part of its name. */
export type BankSearchMode = 'swift' | 'name';

export interface BankSearchOptions {
  mode?: () => BankSearchMode;
  /** The whole names or codes with which the field already holds its answer, but should look for more all the same. */
  alwaysAsk?: () => (string | undefined)[];
  /** Russian banks, by their SWIFT codes. */
  isRussian?: boolean;
  /** Several offices of one bank differ by their places. */
  withPlace?: () => boolean;
}

const quietTime = 200;
/** Fewer letters would find half of the world's banks. */
const leastLength = 3;

/** Looks up banks abroad while a field is being filled in. Items have the code and the name, in the order of the mode. */
export class BankSearch {
  constructor(
    private readonly _dictionaries: DictionaryService,
    private readonly _banks: BankService,
  ) {}

  /** Only a bank that has been found is valid. A search that fails leaves the field as it is, for the next one. */
  searchInAutocomplete(control: AutocompleteInputFormControlViewModel, until: Observable<unknown>, options: BankSearchOptions = {}): void {
    control.onChageQuery
      .pipe(
        debounceTime(quietTime),
        map((text) => text.trim()),
        filter((text) => this.autocompleteFilter(control, text, options.alwaysAsk?.())),
        switchMap((text) => {
          control.Loading = true;
          return this.searchSwift(text, options).pipe(
            tap(() => (control.SearchedText = text)),
            catchError(() => of(undefined)),
            finalize(() => (control.Loading = false)),
          );
        }),
        takeUntil(until),
      )
      .subscribe((items) => items && offerBanks(control, items));
  }

  /** Shows those of the present items that begin with the text. True when the server must be asked. */
  autocompleteFilter({ items }: AutocompleteInputFormControlViewModel, text: string, alwaysAsk: (string | undefined)[] = []): boolean {
    const begins = ({ Name }: SelectItemModel) => !!text && Name.toUpperCase().startsWith(text.toUpperCase());
    const isKnown = !!text && alwaysAsk.includes(text);
    for (const item of items) item.Visible = isKnown || begins(item);
    return isKnown || (text.length >= leastLength && !checkCyrillicInString(text) && !items.some(begins));
  }

  searchSwift(text: string, { isRussian, mode, withPlace }: BankSearchOptions = {}): Observable<SelectItemModel[]> {
    if (isRussian)
      return this._banks
        .getBanksRu()
        .pipe(map((banks) => banks.flatMap(({ BikSwift, Name }) => (BikSwift ? new SelectItemModel(BikSwift, BikSwift, Name) : []))));
    const isByName = mode?.() === 'name';
    return this._dictionaries.getBanksInt(isByName ? '' : text, isByName ? text : '').pipe(
      map((banks) =>
        banks.map(({ Name = '', Place, Swift = '' }) => {
          const name = withPlace?.() && Place ? `${Name}, ${Place}` : Name;
          return isByName ? new SelectItemModel(name, name, Swift) : new SelectItemModel(Swift, Swift, name);
        }),
      ),
    );
  }
}

/** From now on only one of these is a valid value. */
export function offerBanks(control: AutocompleteInputFormControlViewModel, items: SelectItemModel[]): void {
  control.setItems(items);
  const isOffered = checkAutocomplteItems(items.map(({ Value }) => Value));
  control.addValidators(Object.assign(isOffered, { validatorName: 'offeredBank' }));
}

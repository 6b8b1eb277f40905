import { catchError, debounceTime, filter, finalize, map, Observable, of, switchMap, takeUntil, tap } from 'rxjs';

import { checkAutocomplteItems } from 'corvane/core/forms/validation/choice.validators';
import { textOf } from 'corvane/core/forms/validation/validation.utils';
import { checkCyrillicInString } from 'corvane/core/utils/string.utils';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { BankService } from './bank.service';

/** What the user types: the beginning of the bank's SWIFT code, or a part of its name. */
export type BankSearchMode = 'swift' | 'name';

export interface BankSearchOptions {
  mode?: () => BankSearchMode;
  /** Texts for which the server is always asked, even if the field already offers a matching bank. */
  alwaysAsk?: () => (string | undefined)[];
  /** Searches the Russian banks by their SWIFT codes. */
  isRussian?: boolean;
  /** Adds the place to the name, as several offices may have the same one. */
  withPlace?: () => boolean;
}

const quietTime = 200;
/** A shorter text would find too many banks. */
const leastLength = 3;
const headOfficeLength = 8;

/** Searches for foreign banks while the user types. Each item has the code and the name; the mode decides which comes first. */
export class BankSearch {
  constructor(
    private readonly _dictionaries: DictionaryService,
    private readonly _banks: BankService,
  ) {}

  /** The field only accepts banks that were found. After a failed search it stays as it is, and the next text is searched as usual. */
  searchInAutocomplete(control: AutocompleteInputFormControlViewModel, until: Observable<unknown>, options: BankSearchOptions = {}): void {
    // A text that starts no search would never be compared with what was found.
    control.addValidators((field) =>
      isSearchable(textOf(field.value).trim()) ? null : checkAutocomplteItems(control.items.map(({ Value }) => Value))(field),
    );
    control.onChageQuery
      .pipe(
        debounceTime(quietTime),
        map((text) => text.trim()),
        filter((text) => this.autocompleteFilter(control, text, options.alwaysAsk?.())),
        switchMap((text) => {
          control.Loading = true;
          return this.searchSwift(text, options).pipe(
            // A bank that was chosen meanwhile stays.
            filter(() => [undefined, text].includes(control.findItem()?.Value)),
            tap(() => (control.SearchedText = text)),
            catchError(() => of(undefined)),
            finalize(() => (control.Loading = false)),
          );
        }),
        takeUntil(until),
      )
      .subscribe((items) => items && offerBanks(control, items));
  }

  /** Shows the items that begin with the text. Returns true when the server has to be asked for more. */
  autocompleteFilter({ items }: AutocompleteInputFormControlViewModel, text: string, alwaysAsk: (string | undefined)[] = []): boolean {
    const begins = ({ Name }: SelectItemModel) => !!text && Name.toUpperCase().startsWith(text.toUpperCase());
    const isKnown = !!text && alwaysAsk.includes(text);
    for (const item of items) item.Visible = isKnown || begins(item);
    const isOffered = items.some(({ Name }) => Name.toUpperCase() === text.toUpperCase());
    // A head office's code is the beginning of its branches' codes.
    const mayBeAnother = !isOffered && [leastLength, headOfficeLength].includes(text.length);
    return isKnown || (isSearchable(text) && (mayBeAnother || !items.some(begins)));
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

function isSearchable(text: string): boolean {
  return text.length >= leastLength && !checkCyrillicInString(text);
}

/** From now on the field only accepts these banks. Whoever has typed one in small letters and gone on has meant it, too. */
export function offerBanks(control: AutocompleteInputFormControlViewModel, items: SelectItemModel[]): void {
  control.setItems(items);
  const typed = textOf(control.CurrentValue).trim().toUpperCase();
  const meant = items.find(({ Value }) => textOf(Value).toUpperCase() === typed);
  if (meant && meant.Value !== control.CurrentValue) control.Control.setValue(meant.Value, { emitModelToViewChange: false });
  control.checkDescription();
  const isOffered = checkAutocomplteItems(items.map(({ Value }) => Value));
  control.addValidators(Object.assign(isOffered, { validatorName: 'offeredBank' }));
}

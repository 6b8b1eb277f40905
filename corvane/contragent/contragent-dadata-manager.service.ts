import { Injectable, OnDestroy } from '@angular/core';
import { catchError, debounceTime, distinctUntilChanged, filter, map, of, Subscription, switchMap, tap } from 'rxjs';

import { removeInnCaption } from 'corvane/core/utils/company-name.utils';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { contragentSelectItemFactory } from './contragent-select-items';
import { ContragentModel } from './contragent.model';
import { ContragentService } from './contragent.service';

/** A form with a name field for companies. */
export interface SuggestedCompanyForm<TName extends string> {
  getControl(name: TName): object | undefined;
  /** Fills in the data of the chosen company. */
  applySuggestion?(company: ContragentModel): void;
}

const typingTime = 300;
const shortestQuery = 3;
const count = 10;

/** Suggests companies from the register while the user types a name or an INN, in addition to the field's own items. */
@Injectable({ providedIn: 'root' })
export class ContragentDaDataManagerService implements OnDestroy {
  static readonly groupName = 'Компании';

  private _listening?: Subscription;

  constructor(private readonly _contragents: ContragentService) {}

  subscribeFromChanges<TName extends string>(form: SuggestedCompanyForm<TName>, controlName: TName): void {
    this.unsubscribeFromChanges();
    this._listening = this.suggest(form, controlName);
  }

  /** For a form that ends its suggestions itself, as several such forms may be open. */
  suggest<TName extends string>(form: SuggestedCompanyForm<TName>, controlName: TName): Subscription {
    const control = form.getControl(controlName) as AutocompleteInputFormControlViewModel | undefined;
    if (!control) return Subscription.EMPTY;

    const isSuggested = (item?: SelectItemModel | null) => item?.GroupName === ContragentDaDataManagerService.groupName;
    const suggestions = control.onChageQuery.pipe(
      map((query) => (query ?? '').trim()),
      debounceTime(typingTime),
      distinctUntilChanged(),
      switchMap((query) => (query.length < shortestQuery ? of([]) : this.find(query).pipe(tap(() => (control.SearchedText = query))))),
    );
    const listening = suggestions.subscribe((found) => {
      const own = control.items.filter((item) => !isSuggested(item));
      // Counterparties of the company are already in the list, with their accounts.
      const isKnown = ({ RelatedData }: SelectItemModel) => own.some((item) => isSameCompany(item.RelatedData, RelatedData));
      control.setItems([...own, ...found.filter((item) => !isKnown(item))]);
    });
    const chosen = control.ValueChanges.pipe(filter((item) => isSuggested(item) && !!item.RelatedData));
    listening.add(chosen.subscribe((item) => form.applySuggestion?.(item.RelatedData)));
    return listening;
  }

  unsubscribeFromChanges(): void {
    this._listening?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.unsubscribeFromChanges();
  }

  /** Without suggestions the user can still type the name. */
  private find(query: string) {
    return this._contragents.getCorrespondentListFromDaData(removeInnCaption(query), count).pipe(
      map((companies) => companies.map((company) => contragentSelectItemFactory(company, ContragentDaDataManagerService.groupName))),
      catchError(() => of([])),
    );
  }
}

function isSameCompany(one?: Partial<ContragentModel>, other?: Partial<ContragentModel>): boolean {
  return !!one?.Inn && one.Inn === other?.Inn && one.Kpp === other.Kpp;
}

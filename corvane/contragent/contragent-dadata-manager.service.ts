import { Injectable, OnDestroy } from '@angular/core';
import { catchError, debounceTime, distinctUntilChanged, filter, map, of, Subscription, switchMap } from 'rxjs';

import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { contragentSelectItemFactory } from './contragent-select-items';
import { ContragentModel } from './contragent.model';
import { ContragentService } from './contragent.service';

/** A form with a name field for companies. */
export interface SuggestedCompanyForm<TName extends string> {
  getControl(name: TName): object | undefined;
  /** Takes over what is known of the chosen company. */
  applySuggestion?(company: ContragentModel): void;
}

const typingTime = 300;
const shortestQuery = 3;
const count = 10;

/** Offers the companies of the register while the user types a name or an INN, beside what the field offers itself. */
@Injectable({ providedIn: 'root' })
export class ContragentDaDataManagerService implements OnDestroy {
  static readonly groupName = 'Компании';

  private _listening?: Subscription;

  constructor(private readonly _contragents: ContragentService) {}

  subscribeFromChanges<TName extends string>(form: SuggestedCompanyForm<TName>, controlName: TName): void {
    this.unsubscribeFromChanges();
    const control = form.getControl(controlName) as AutocompleteInputFormControlViewModel | undefined;
    if (!control) return;

    const isSuggested = (item?: SelectItemModel | null) => item?.GroupName === ContragentDaDataManagerService.groupName;
    const suggestions = control.onChageQuery.pipe(
      map((query) => (query ?? '').trim()),
      debounceTime(typingTime),
      distinctUntilChanged(),
      switchMap((query) => (query.length < shortestQuery ? of([]) : this.find(query))),
    );
    this._listening = suggestions.subscribe((found) => {
      control.setItems([...control.items.filter((item) => !isSuggested(item)), ...found]);
    });
    const chosen = control.ValueChanges.pipe(filter((item) => isSuggested(item) && !!item.RelatedData));
    this._listening.add(chosen.subscribe((item) => form.applySuggestion?.(item.RelatedData)));
  }

  unsubscribeFromChanges(): void {
    this._listening?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.unsubscribeFromChanges();
  }

  /** The name can be typed without help, too. */
  private find(query: string) {
    return this._contragents.getCorrespondentListFromDaData(query, count).pipe(
      map((companies) => companies.map((company) => contragentSelectItemFactory(company, ContragentDaDataManagerService.groupName))),
      catchError(() => of([])),
    );
  }
}

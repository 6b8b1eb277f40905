/*
 * Keeps the full list of contact persons apart from the part that is displayed, and narrows the
 * latter as the user types. A change in the `Filter` form runs `filtering`, which rebuilds `Items`
 * and `NoResults`.
 */
import { takeUntil } from 'rxjs';

import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { EntitledPersonModel } from './entitled-person.model';
import { EntitledPersonsListFilterFormViewModel } from './entitled-persons-list-filter-form.view-model';

/** The company's contact persons and the search among them. */
export class EntitledPersonsListViewModel {
  readonly Filter = new EntitledPersonsListFilterFormViewModel();
  AllItems?: EntitledPersonModel[];
  Items: EntitledPersonModel[] = [];
  Initialized = false;
  NoResults = false;
  ShowFilterOptions = false;
  isResetFilterButton = false;

  constructor() {
    // The subscription lasts until the form's own `takeUntil$` emits.
    this.Filter.formValueChanges()
      .pipe(takeUntil(this.Filter.takeUntil$))
      .subscribe(() => this.filtering(this.Filter.toModel().Search));
  }

  initialize(data: EntitledPersonModel[]): void {
    this.Items = data;
    this.Initialized = true;
  }

  filtering(value: string): void {
    // Without the full list there is nothing to search in, so `Items` and `NoResults` stay as they
    // are.
    if (!this.AllItems) return;
    const query = normalizeQuery(value);
    // Starts from `AllItems` and not from `Items`, so that deleting a letter brings people back.
    // Both sides are normalized the same way.
    this.Items = this.AllItems.filter(({ Fio }) => normalizeQuery(Fio).includes(query));
    this.NoResults = !this.Items.length;
  }

  toggleShowFilterOptions(): void {
    this.ShowFilterOptions = !this.ShowFilterOptions;
  }

  resetFilter(): void {
    this.isResetFilterButton = false;
  }

  unsubscribeFromChanges(): void {
    this.Filter.unsubscribeFromChanges();
  }
}

/*
 * Derives the chips of the active filters from the filter form and lets the user remove them one
 * by one. The list is rebuilt whenever the form reports a changed or reset filter. Removing a chip
 * changes the form silently, so the bar updates its own list and emits OnResetItem.
 */
import { merge, startWith, Subject, takeUntil } from 'rxjs';

import { numberSeparator } from 'corvane/core/utils/number.utils';
import type { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import type { HistoryFilterField, HistoryFilterFormViewModel } from './history-filter-form.view-model';

export interface FilterBarItem {
  Caption: string;
  Currency?: string;
  /**
   * The form field that is cleared when the chip is removed.
   */
  field: HistoryFilterField;
}

/** The active filters of a history, with one chip for each value. */
export class HistoryListFilterBarViewModel {
  Items: FilterBarItem[] = [];
  /** Emits when the user has removed a filter. */
  readonly OnResetItem = new Subject<void>();

  private _filter?: HistoryFilterFormViewModel;

  initialize(filter: HistoryFilterFormViewModel): void {
    this._filter = filter;
    merge(filter.OnChangeFilter, filter.OnChangeReset)
      .pipe(startWith(undefined), takeUntil(filter.takeUntil$))
      .subscribe(() => (this.Items = describe(filter)));
  }

  resetItem(item: FilterBarItem, index: number): void {
    this._filter?.clearValue(item.field);
    // clearValue causes no event, so the chip is taken out here, in a copy of the list.
    this.Items = this.Items.toSpliced(index, 1);
    this.OnResetItem.next();
  }
}

function describe(filter: HistoryFilterFormViewModel): FilterBarItem[] {
  // The model has trimmed texts and no zero amounts, so blanks or 0 give no chip.
  const { AmountFrom, AmountTo, Search, SearchDocNumber } = filter.toModel();
  const { baseAmountCurrency: Currency } = HistoryModuleOptions.Instance.historyFilterOptions;
  // Read from the form, as the caption needs the item's name.
  const type = filter.getFormValue('SelectType') as SelectItemModel | null;
  const items: (FilterBarItem | false)[] = [
    Boolean(type?.Value) && { Caption: type!.Name, field: 'SelectType' },
    Boolean(AmountFrom) && { Caption: `от ${numberSeparator(AmountFrom!)}`, Currency, field: 'AmountFrom' },
    Boolean(AmountTo) && { Caption: `до ${numberSeparator(AmountTo!)}`, Currency, field: 'AmountTo' },
    Boolean(Search) && { Caption: Search!, field: 'Search' },
    Boolean(SearchDocNumber) && { Caption: `№ ${SearchDocNumber}`, field: 'SearchDocNumber' },
  ];
  return items.filter((item) => item !== false);
}

import { BehaviorSubject } from 'rxjs';

import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import type { SortableHeaderConfig } from 'corvane/shared/components/sortable-header/table-header-with-sorting-web.component';
import { TableWithSortingSortType } from 'corvane/shared/view-models/table-with-sorting-sort-type';
import { ContragentListFilterFormViewModel, ContragentListFilterModel } from './contragent-list-filter-form.view-model';

const captionStyle = { 'font-weight': '600' };

/** The search, the filter by kind and the table's header of the list of counterparties. */
export class ContragentListViewModel {
  /** The filter of the shown list. */
  readonly DataFilter = new BehaviorSubject<ContragentListFilterModel | null>(null);
  readonly searchModel = new SearchFormViewModel('Поиск по наименованию, ИНН или КПП контрагента', true);
  readonly FilterModel = this.initFilter();
  readonly TableHeaderConfig: SortableHeaderConfig = {
    columns: [
      { name: 'Наименование', size: 0.55, sortName: 'fullname', sortType: TableWithSortingSortType.STRING, customStyle: captionStyle },
      { name: 'ИНН/КПП', size: 1, disableSort: true, customStyle: captionStyle },
    ],
  };
  /** The bank has found no counterparty. */
  isNotFound = false;

  /** True when the filter finds nothing, but false when the directory is empty. */
  get NotFound(): boolean {
    return this.isNotFound && !!this.searchModel.getValue();
  }

  initFilter(): ContragentListFilterFormViewModel {
    return new ContragentListFilterFormViewModel();
  }
}

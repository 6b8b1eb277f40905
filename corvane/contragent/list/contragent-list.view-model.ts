import { BehaviorSubject } from 'rxjs';

import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import type { SortableHeaderConfig } from 'corvane/shared/components/sortable-header/table-header-with-sorting-web.component';
import { TableWithSortingSortType } from 'corvane/shared/view-models/table-with-sorting-sort-type';
import { ContragentListFilterFormViewModel, ContragentListFilterModel } from './contragent-list-filter-form.view-model';

const captionStyle = { 'font-weight': '600' };

/** How the user looks through the counterparties: the search, the kinds, and the head of the table where the list is one. */
export class ContragentListViewModel {
  /** What the list on the screen was asked for. */
  readonly DataFilter = new BehaviorSubject<ContragentListFilterModel | null>(null);
  readonly searchModel = new SearchFormViewModel('Поиск по наименованию, ИНН или КПП контрагента', true);
  readonly FilterModel = this.initFilter();
  readonly TableHeaderConfig: SortableHeaderConfig = {
    columns: [
      { name: 'Наименование', size: 0.55, sortName: 'fullname', sortType: TableWithSortingSortType.STRING, customStyle: captionStyle },
      { name: 'ИНН/КПП', size: 1, disableSort: true, customStyle: captionStyle },
    ],
  };
  /** The bank has found none. */
  isNotFound = false;

  /** Nothing found, as opposed to nothing there. */
  get NotFound(): boolean {
    return this.isNotFound && !!this.searchModel.getValue();
  }

  initFilter(): ContragentListFilterFormViewModel {
    return new ContragentListFilterFormViewModel();
  }
}

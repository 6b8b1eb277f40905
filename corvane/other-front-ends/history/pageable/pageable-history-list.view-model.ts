import { HistoryFilterFormViewModel } from 'corvane/history/filter/history-filter-form.view-model';
import type { DocumentCount } from 'corvane/history/data/operation-list.model';
import type { HistoryFilterModel } from 'corvane/history/view-models/history-filter.model';
import { HistoryListViewModel } from 'corvane/history/view-models/history-list.view-model';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import type { HistoryTab } from 'corvane/history/view-models/history-tabs';

/** A filter whose tabs are counted by the server. */
export class PegeableHistoryFilterFormViewModel extends HistoryFilterFormViewModel {
  setCount(countList: DocumentCount[]): void {
    for (const { count, statusType } of countList) this.tabs.setCount(statusType as HistoryTab, count);
    this.tabs.reloadListItems();
  }

  /** Does nothing, as one page doesn't tell whether all documents are signed. */
  override checkSigned(_items?: HistoryItemViewModel[]): void {}
}

/** A history that the server filters and divides into pages: the answer is shown without further filtering. */
export class PageableHistoryListViewModel extends HistoryListViewModel {
  constructor() {
    super(new PegeableHistoryFilterFormViewModel());
  }

  override get FilterModel(): PegeableHistoryFilterFormViewModel {
    return this._filterModel as PegeableHistoryFilterFormViewModel;
  }

  override filtering(filterModel: HistoryFilterModel): void {
    super.filtering({ StatusType: undefined, DateRange: filterModel.DateRange });
  }
}

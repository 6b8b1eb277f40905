import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { ModelsContainerService } from 'corvane/core/storage/models-container.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import type { HistoryFilterFormViewModel } from 'corvane/history/filter/history-filter-form.view-model';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import type { HistoryListViewModel } from 'corvane/history/view-models/history-list.view-model';

const listModel = 'listModel';
/** The key under which the list passes the statement line that the user has opened. */
export const statementLine = 'statementLine';

/** Passes models from the lists of operations to the pages with their details. */
@Injectable()
export class DocumentsContainerService extends ModelsContainerService {
  Initialized = false;
  private _loading = true;

  init(model?: HistoryListViewModel | null): void {
    if (!model) return;
    this.Initialized = true;
    this.setListModel(model);
  }

  setListModel(model: HistoryListViewModel): void {
    this.setModel(listModel, model);
  }

  getListModel(): Observable<HistoryListViewModel> {
    return this.getModel(listModel);
  }

  getFilterModel(): Observable<HistoryFilterFormViewModel> {
    return this.getListModel().pipe(map(({ FilterModel }) => FilterModel));
  }

  setLoading(isLoading: boolean): void {
    this._loading = isLoading;
  }

  getLoading(): boolean {
    return this._loading;
  }

  /** The current state of the operation in the list. */
  getCurrentPayment(id: DocumentId): HistoryItemViewModel | undefined {
    const groups = this.getModelSync<HistoryListViewModel>(listModel)?.TransactionGroups ?? [];
    return groups.flatMap(({ Items }) => Items).find(({ Id }) => Id === id);
  }

  override refresh(): void {
    this.Initialized = false;
    super.refresh();
  }
}

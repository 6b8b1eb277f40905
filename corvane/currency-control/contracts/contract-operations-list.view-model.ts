import { takeUntil } from 'rxjs';

import { SearchFormViewModel } from 'corvane/core/forms/search/search-form.view-model';
import { normalizeQuery } from 'corvane/core/utils/string.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import type { PaymentDealPassModel } from './payment-deal-pass.model';

/** The payments under a contract, and their search. */
export class ContractOperationsListViewModel {
  readonly SearchModel = new SearchFormViewModel('Номер платежного документа', true);
  /** The actions for a payment. */
  readonly Actions = HistoryItemActionViewModel.prepareData(
    [DocumentActions.print, DocumentActions.create],
    HistoryModuleOptions.Instance.HistoryList.DocumentActions,
  );
  Items: PaymentDealPassModel[] = [];
  Initialized = false;
  NoResults = false;

  /** The same list object as long as nothing changes: a view in groups builds them anew for each new list. */
  VisibleItems: PaymentDealPassModel[] = [];

  constructor() {
    this.SearchModel.OnChangeSearch.pipe(takeUntil(this.SearchModel.takeUntil$)).subscribe((text) => this.search(text));
  }

  initialize(data: PaymentDealPassModel[]): void {
    // The bank lists the newest last.
    this.Items = data.toReversed().sort((one, other) => Number(other.DocDate ?? 0) - Number(one.DocDate ?? 0));
    this.Initialized = true;
    this.search(this.SearchModel.getValue());
  }

  search(value: string): void {
    const query = normalizeQuery(value);
    for (const item of this.Items) item.Visible = [item.TypeTitle, item.DocNumber].some((text) => normalizeQuery(text).includes(query));
    this._show();
  }

  /** The payments are sorted by date already, so each call only reverses them. */
  sorting(field: string): void {
    if (field !== 'DocDate') return;
    this.Items = this.Items.toReversed();
    this._show();
  }

  unsubscribeFromChanges(): void {
    this.SearchModel.unsubscribeFromChanges();
  }

  private _show(): void {
    this.VisibleItems = this.Items.filter(({ Visible }) => Visible);
    this.NoResults = this.Items.length > 0 && !this.VisibleItems.length;
  }
}

import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';

/** The selection among documents that wait for the user's approval. Only documents of one company can be selected together. */
export class HistoryDocvisaSelectersFormViewModel {
  private _items: HistoryItemViewModel[] = [];

  calculateViziredSelectItems(items: HistoryItemViewModel[]): void {
    this._items = items.filter(({ Visible }) => Visible);
  }

  /** Called when a document was selected or deselected. */
  handleSingleSelect(organization: string | undefined, isSelected: boolean): void {
    for (const { Checkbox, FullName } of this._items) Checkbox?.setDisabled(isSelected && FullName !== organization, { emitEvent: false });
  }
}

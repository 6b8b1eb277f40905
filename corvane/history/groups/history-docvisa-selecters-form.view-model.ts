import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';

/** The documents that wait for the user's approval: those of one company at a time can be chosen. */
export class HistoryDocvisaSelectersFormViewModel {
  private _items: HistoryItemViewModel[] = [];

  calculateViziredSelectItems(items: HistoryItemViewModel[]): void {
    this._items = items.filter(({ Visible }) => Visible);
  }

  /** A document has been chosen, or is so no longer. */
  handleSingleSelect(organization: string | undefined, isSelected: boolean): void {
    for (const { Checkbox, FullName } of this._items) Checkbox?.setDisabled(isSelected && FullName !== organization, { emitEvent: false });
  }
}

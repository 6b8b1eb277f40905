import { filterUnique } from 'corvane/core/utils/array.utils';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';

/** The documents that wait for the user's approval: those of one company at a time can be chosen. */
export class HistoryDocvisaSelectersFormViewModel {
  /** In the order of the list. */
  uniqueOrganizations: string[] = [];
  /** One box for each company. */
  controls: CheckboxFormControlViewModel[] = [];

  private _items: HistoryItemViewModel[] = [];

  calculateViziredSelectItems(items: HistoryItemViewModel[]): void {
    this._items = items.filter(({ Visible }) => Visible);
    const names = filterUnique(this._items.flatMap(({ FullName }) => FullName ?? []));
    if (names.join('\n') === this.uniqueOrganizations.join('\n')) return;
    this.uniqueOrganizations = names;
    this.controls = names.map((label) => new CheckboxFormControlViewModel(label, false, { required: false, label }));
  }

  /** A document has been chosen, or is so no longer. */
  handleSingleSelect(organization: string | undefined, isSelected: boolean): void {
    this.controls.find(({ Name }) => Name === organization)?.setValue(isSelected, false);
    for (const { Checkbox, FullName } of this._items) Checkbox?.setDisabled(isSelected && FullName !== organization, { emitEvent: false });
  }

  /** All documents of the company, or none. */
  handleDocvisaControlChanged(organization: string, isSelected: boolean): void {
    for (const control of this.controls) if (control.Name !== organization) control.setValue(false, false);
    for (const item of this._items) item.Selected = isSelected && item.FullName === organization;
  }
}

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';

type Item = TransactionListItemViewModel;

/** The actions that can be applied to several operations together. */
const commonActions: string[] = [
  DocumentActions.print,
  DocumentActions.send,
  DocumentActions.sign_and_send,
  DocumentActions.sign_on_client,
];

export interface CountedAction {
  /** The number of selected operations that offer the action. */
  count: number;
  action: HistoryItemActionViewModel;
}

/**
 * A transfer between the company's accounts is two operations with one id. A line of the latest days has its own id until the earlier
 * document to which it belongs has been read.
 */
const keysOf = ({ Amount, Id, Transaction }: Item) => [Id, Transaction?.Id ?? Id].map((id) => `${id} ${Amount}`);

/** The selected operations and their common actions. */
export class OperationSelection {
  multiselectedItems: Item[] = [];
  multiselectionActions = new Map<string, CountedAction>();

  /** In the order of `commonActions`. */
  get list(): CountedAction[] {
    return commonActions.flatMap((code) => this.multiselectionActions.get(code) ?? []);
  }

  /** The selected operations that offer the action. */
  offering(code: string): Item[] {
    return this.multiselectedItems.filter(({ Actions }) => Actions.some(({ Action }) => Action === code));
  }

  toggle(item: Item): void {
    item.Selected = !item.Selected;
    this.multiselectedItems = item.Selected
      ? [...this.multiselectedItems, item]
      : this.multiselectedItems.filter((other) => other !== item);
    this.manageMultiselectionActions(item);
  }

  selectAll(items: Item[]): void {
    this.multiselectedItems = [...items];
    this._mark();
  }

  /** The same operations stay selected in a list that was read again, and in the same array, as they may be being signed. */
  renew(items: Item[]): void {
    const keys = new Set(this.multiselectedItems.flatMap(keysOf));
    const selected = items.filter((item) => keysOf(item).some((key) => keys.has(key)));
    this.multiselectedItems.splice(0, this.multiselectedItems.length, ...selected);
    this._mark();
  }

  clear(): void {
    for (const item of this.multiselectedItems) item.Selected = false;
    this.multiselectedItems = [];
    this.multiselectionActions.clear();
  }

  manageMultiselectionActions(item: Item): void {
    for (const action of item.Actions.filter(({ Action }) => commonActions.includes(Action))) {
      const count = (this.multiselectionActions.get(action.Action)?.count ?? 0) + (item.Selected ? 1 : -1);
      if (count > 0) this.multiselectionActions.set(action.Action, { count, action });
      else this.multiselectionActions.delete(action.Action);
    }
  }

  private _mark(): void {
    this.multiselectionActions.clear();
    for (const item of this.multiselectedItems) {
      item.Selected = true;
      this.manageMultiselectionActions(item);
    }
  }
}

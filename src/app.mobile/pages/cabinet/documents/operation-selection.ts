import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';

type Item = TransactionListItemViewModel;

/** What can be done with several operations at once. */
const commonActions = ['print', 'send', 'sign_and_send', 'sign_on_client'];

export interface CountedAction {
  /** How many of the chosen operations offer it. */
  count: number;
  action: HistoryItemActionViewModel;
}

/** The operations that the user has chosen, and what they offer. */
export class OperationSelection {
  items: Item[] = [];
  actions = new Map<string, CountedAction>();

  /** In the order of their codes. */
  get list(): CountedAction[] {
    return commonActions.flatMap((code) => this.actions.get(code) ?? []);
  }

  /** The items that offer the action. */
  offering(code: string): Item[] {
    return this.items.filter(({ Actions }) => Actions.some(({ Action }) => Action === code));
  }

  toggle(item: Item): void {
    item.Selected = !item.Selected;
    this.items = item.Selected ? [...this.items, item] : this.items.filter((other) => other !== item);
    this._count(item);
  }

  selectAll(items: Item[]): void {
    this.actions.clear();
    this.items = [...items];
    for (const item of items) {
      item.Selected = true;
      this._count(item);
    }
  }

  clear(): void {
    for (const item of this.items) item.Selected = false;
    this.items = [];
    this.actions.clear();
  }

  private _count(item: Item): void {
    for (const action of item.Actions.filter(({ Action }) => commonActions.includes(Action))) {
      const count = (this.actions.get(action.Action)?.count ?? 0) + (item.Selected ? 1 : -1);
      if (count > 0) this.actions.set(action.Action, { count, action });
      else this.actions.delete(action.Action);
    }
  }
}

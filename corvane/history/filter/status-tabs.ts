import { Subject } from 'rxjs';

import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import type { HistoryTab } from 'corvane/history/view-models/history-tabs';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { isCountedInTab } from 'corvane/history/view-models/history-item-filter';

export interface StatusTab extends SelectItemModel {
  Value: HistoryTab;
}

/**
 * The direction of the last change of tab, for the animation. Two steps in the same direction get different values, as the animation
 * only starts when the value changes.
 */
export type TabState = '' | 'left' | 'left1' | 'right' | 'right1';

type Counter = 'Incoming' | 'Outgoing' | 'NoSigned' | 'Decline' | 'Docvisa' | 'InProgress' | 'ToSend';

const counters: Partial<Record<HistoryTab, Counter>> = {
  incoming: 'Incoming',
  outgoing: 'Outgoing',
  not_signed: 'NoSigned',
  decline: 'Decline',
  docvisa: 'Docvisa',
  in_progress: 'InProgress',
  to_send: 'ToSend',
};

/** Tabs whose documents are counted in the loaded list. Only the server knows the number of approvals. */
const counted: HistoryTab[] = ['incoming', 'outgoing', 'not_signed', 'decline', 'in_progress', 'to_send'];

/** The tabs of a filter, with the number of documents in each. */
export class StatusTabs {
  items: StatusTab[] = [];
  TabState: TabState = '';
  /** Emits when the numbers have changed. */
  readonly reloadListItems$ = new Subject<void>();

  private readonly _counts: Record<Counter, number> = {
    Incoming: 0,
    Outgoing: 0,
    NoSigned: 0,
    Decline: 0,
    Docvisa: 0,
    InProgress: 0,
    ToSend: 0,
  };

  get ActiveStatus(): StatusTab | undefined {
    return this.items.find(({ IsActive }) => IsActive);
  }

  countOf(tab: HistoryTab): number {
    const counter = counters[tab];
    return counter ? this._counts[counter] : 0;
  }

  setCount(tab: HistoryTab, count: number): void {
    const counter = counters[tab];
    if (counter) this._counts[counter] = count;
  }

  checkSigned(items: HistoryItemViewModel[]): void {
    for (const tab of counted) {
      const isNew = (item: HistoryItemViewModel) => tab !== 'decline' || !item.isViewed;
      this.setCount(tab, items.filter((item) => isCountedInTab(item, tab) && isNew(item)).length);
    }
    this.reloadListItems();
  }

  reloadListItems(): void {
    for (const item of this.items) {
      item.Count = this.countOf(item.Value);
      if (item.Value === 'decline') item.CssClass = 'is-decline';
    }
    this.reloadListItems$.next();
  }

  /** Opens a tab; returns whether another one was open before. */
  select(tab?: HistoryTab): boolean {
    const positionOfActive = () => this.items.findIndex(({ IsActive }) => IsActive);
    const before = positionOfActive();
    for (const item of this.items) item.IsActive = item.Value === tab;
    const after = positionOfActive();
    const way = after > before ? 'right' : 'left';
    this.TabState = this.TabState === way ? `${way}1` : way;
    return after !== before;
  }
}

export function createStatusTabs(tabs: Partial<Record<HistoryTab, string>>): StatusTab[] {
  return Object.entries(tabs).map(([tab, name], index) =>
    Object.assign(new SelectItemModel(tab, name), { IsActive: index === 0 }),
  ) as StatusTab[];
}

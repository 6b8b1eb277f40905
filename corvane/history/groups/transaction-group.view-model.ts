import dayjs from 'dayjs';
import { debounceTime, merge, Subject, takeUntil } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { Money } from 'corvane/core/models/money';
import { groupBy } from 'corvane/core/utils/array.utils';
import { formatDateString } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import type { OperationListModel } from 'corvane/history/data/operation-list.model';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import type { HistoryFilterModel } from 'corvane/history/view-models/history-filter.model';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import type { HistoryTab } from 'corvane/history/view-models/history-tabs';
import type { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { concernsList } from './concerns-list';
import { agergateMoneyValues, sumMoney } from './money-lists';

export type HistoryItemFactory = (
  operation: TransactionItemModel,
  hasCheckBox: boolean,
  options?: HistoryListSettings,
  filter?: HistoryFilterModel,
) => HistoryItemViewModel;

/** The balance of an account before the period. */
export interface StartAmount {
  productId: string;
  amount: Money;
}

/** The times at which a document was executed, changed or refused; only some documents have them. */
interface DocumentStamps {
  ExecuteStampClient?: Date;
  ChangeStampClient?: Date;
  DeclineStampClient?: Date;
}

const selectionPause = 100;
const createItem: HistoryItemFactory = (operation, hasCheckBox, options, filter) =>
  new TransactionListItemViewModel(operation, hasCheckBox, options, filter);

/** Tabs that may leave out operations, so that a balance at the end of the day would be wrong. */
const partialTabs: (HistoryTab | undefined)[] = ['all', 'incoming', 'outgoing', 'not_signed', 'to_send', 'in_progress', 'decline'];

/** A group of operations: all of a list, or those of one day with their sums. */
export class TransactionGroupViewModel {
  readonly Title: string;
  readonly Year: string;
  /** The visible operations. */
  Items: HistoryItemViewModel[] = [];
  Visible = true;
  Opened = false;
  readonly Checkbox?: CheckboxFormControlViewModel;

  /** These lists hold one sum for each currency. */
  EndAmount: Money[] = [];
  /** The main currencies of `EndAmount`. */
  BasicViewAmount: Money[] = [];
  Balance: Money[] = [];
  BalanceCredit: Money[] = [];
  BalanceDebit: Money[] = [];
  /** Without operations that aren't finished. */
  IncomingAmount: Money[] = [];
  OutgoingAmount: Money[] = [];
  ShowBasicViewAmount = true;

  private _items: HistoryItemViewModel[] = [];
  private readonly _newItems = new Subject<void>();

  constructor(
    readonly DateRange: DateRangeModel,
    readonly options?: HistoryListSettings,
    private readonly _factory: HistoryItemFactory = createItem,
    readonly filterData?: HistoryFilterModel,
  ) {
    this.Title = formatDateString(DateRange.To, options?.hasAliasDate !== false);
    this.Year = String(DateRange.To?.getFullYear() ?? '');
    if (!options?.hasCheckBox) return;
    this.Checkbox = new CheckboxFormControlViewModel('Selected', false, { required: false });
    this.Checkbox.ValueChanges.subscribe((isSelected: boolean) => {
      for (const item of this.Items) item.Selected = isSelected;
      this.Opened = true;
    });
  }

  /**
   * Calculates the sums of the days, which are sorted with the newest first. Each day starts with the closing balance of the
   * day before.
   */
  static recalculateAmountsAndBalances(
    groups: TransactionGroupViewModel | TransactionGroupViewModel[],
    startAmounts: StartAmount[],
    tab?: HistoryTab,
  ): void {
    const days = [groups].flat();
    let amount = this.calculateFirstGroupStartAmount(days, startAmounts);
    for (const day of days.toReversed()) {
      day.recalculateEndAmountAndBalance(amount, tab);
      amount = day.EndAmount;
    }
  }

  /** Only includes accounts that have operations in the groups. */
  static calculateFirstGroupStartAmount(groups: TransactionGroupViewModel[], startAmounts: StartAmount[]): Money[] {
    const ids = new Set(groups.flatMap(({ Items }) => Items.flatMap(({ Product }) => Product?.Id ?? [])));
    return startAmounts
      .filter(({ productId }) => ids.has(productId))
      .reduce<Money[]>((sums, { amount }) => agergateMoneyValues(sums, amount), []);
  }

  fromModel({ Items }: OperationListModel): void {
    const hasCheckBox = Boolean(this.options?.hasCheckBox);
    const own = Items.filter((operation) => concernsList(operation, this.options));
    this.setItems(own.map((operation) => this._factory(operation, hasCheckBox, this.options, this.filterData)));
  }

  /** Sorts by number, the highest first. If there are too many operations, those of the newest days stay. */
  setItems(items: HistoryItemViewModel[]): void {
    this._items = [...items].sort((one, other) => parseNumber(other.DocNumber) - parseNumber(one.DocNumber));
    const most = this.options?.numberEntries;
    if (most && this._items.length > most)
      this._items = this.split()
        .flatMap((day) => day._items)
        .slice(0, most);
    this.setItemsVisible();
    this._newItems.next();
    if (!this.Checkbox) return;
    merge(...items.map(({ OnChangeSelected }) => OnChangeSelected))
      .pipe(debounceTime(selectionPause), takeUntil(this._newItems))
      .subscribe(() => this.setSelectedItems());
  }

  setItemsVisible(): void {
    this.Items = this._items.filter(({ Filtered, Visible }) => Filtered && Visible);
    this.Visible = this.Items.length > 0;
  }

  /** Updates the group's checkbox after its items have been selected or deselected. */
  setSelectedItems(): void {
    const selected = this.Items.filter(({ Selected }) => Selected).length;
    this.Checkbox?.setIndeterminate(selected > 0 && selected < this.Items.length);
    this.Checkbox?.setValue(selected > 0 && selected === this.Items.length, false);
  }

  changeSelected(isSelected: boolean): void {
    this.Checkbox?.setValue(isSelected, false);
    for (const item of this.Items) item.Selected = isSelected;
  }

  /** Creates one group for each day with operations, the newest first. Operations after the period are put into its last day. */
  split(useChangedDate = false): TransactionGroupViewModel[] {
    const { From, To } = this.DateRange;
    const dayOf = (item: HistoryItemViewModel) => {
      const date = this.getDocDate(item, useChangedDate) ?? To;
      const inside = To && date && date > To ? To : From && date && date < From ? From : date;
      return dayjs(inside).startOf('day').valueOf();
    };
    return groupBy(this._items, dayOf)
      .sort((one, other) => other.Key - one.Key)
      .map(({ Key, Values }) => {
        const day = new TransactionGroupViewModel(new DateRangeModel({ from: Key, to: Key }), this.options, this._factory, this.filterData);
        day.setItems(Values);
        return day;
      });
  }

  getDocDate(item: HistoryItemViewModel, useChangedDate = false): Date | undefined {
    const date = item.dateForFilter ?? item.Transaction?.ExecuteDateBank ?? item.DocDate;
    if (HistoryModuleOptions.Instance.HistoryList.SortListOnlyDocDate || useChangedDate) return date;
    const stamps = item.Model as (DocumentBaseModel & DocumentStamps) | undefined;
    return stamps?.ExecuteStampClient ?? stamps?.ChangeStampClient ?? stamps?.DeclineStampClient ?? date;
  }

  recalculateEndAmountAndBalance(startAmount: Money[], tab?: HistoryTab): void {
    this.ShowBasicViewAmount = !partialTabs.includes(tab);
    this.EndAmount = this.ShowBasicViewAmount ? sumMoney(getMoney(this.Items.filter(hasMoved)), startAmount) : [];
    this.BasicViewAmount = this.EndAmount.filter(({ Currency }) => ['RUR', 'RUB', 'EUR', 'USD'].includes(Currency));
    const all = getMoney(this.Items);
    this.Balance = sumMoney(all);
    this.BalanceCredit = sumMoney(all.filter(({ Amount }) => Amount > 0));
    this.BalanceDebit = sumMoney(all.filter(({ Amount }) => Amount <= 0));
    const done = getMoney(this.Items.filter(({ Status }) => Status === DocumentStatuses.end));
    this.IncomingAmount = sumMoney(done.filter(({ Amount }) => Amount > 0));
    this.OutgoingAmount = sumMoney(done.filter(({ Amount }) => Amount < 0));
  }
}

/** A document that isn't finished hasn't changed the balance yet. */
function hasMoved({ Status, Transaction }: HistoryItemViewModel): boolean {
  return Transaction !== undefined || Status === DocumentStatuses.end;
}

function getMoney(items: HistoryItemViewModel[]): Money[] {
  return items.flatMap(({ MoneyAmount }) => MoneyAmount ?? []);
}

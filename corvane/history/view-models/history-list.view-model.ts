/*
 * Keeps a list of operations in step with its filter form, divided into days with balances, and
 * tracks which operations are selected. `initialize` subscribes to the form; from then on a
 * changed filter, a reset, another tab or new items all lead to `filtering`. That sets two flags
 * on each item, one for the filter and one for the tab, and derives the visible days, balances,
 * checkboxes and choices from them. The days are built separately by `initOpenedGroupByData`,
 * which doesn't filter, so `filtering` has to run after it before `TransactionGroups` shows them.
 */
import { debounceTime, delay, EMPTY, merge, of, Subject, switchMap, takeUntil, tap } from 'rxjs';

import { Money } from 'corvane/core/models/money';
import { filterUnique } from 'corvane/core/utils/array.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { StatementModel } from 'corvane/history/data/statement.model';
import { getClaimChoices, getDocumentStatusChoices, getOperationStatusChoices } from 'corvane/history/filter/filter-choices';
import { HistoryFilterFormViewModel } from 'corvane/history/filter/history-filter-form.view-model';
import { HistoryListFilterBarViewModel } from 'corvane/history/filter/history-list-filter-bar.view-model';
import { HistoryDocvisaSelectersFormViewModel } from 'corvane/history/groups/history-docvisa-selecters-form.view-model';
import { HistoryGroupTotalViewModel } from 'corvane/history/groups/history-group-total.view-model';
import { StartAmount, TransactionGroupViewModel } from 'corvane/history/groups/transaction-group.view-model';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { DepositModel } from 'corvane/products/core/models/deposit.model';
import type { HistoryFilterModel } from './history-filter.model';
import type { HistoryItemViewModel } from './history-item.view-model';
import type { HistoryListSettings } from './history-list-options';
import type { HistoryTab } from './history-tabs';

/** How long the list shows its loader after the filter has changed. */
const filteringTime = 1000;

/**
 * In the other tabs `canSelect` is false, even if the options ask for checkboxes.
 */
const selectableTabs: HistoryTab[] = ['not_signed', 'to_send', 'docvisa'];

/** Titles for kinds of claims whose documents have different titles. */
const claimNames: Partial<Record<string, string>> = {
  [DocumentTypes.card_block_request]: 'Заявление на блокировку/разблокировку карты',
  [DocumentTypes.doc_sms_inform]: 'Заявка на информирование',
  [DocumentTypes.electronic_checkbook_request]: 'Заявление на подключение/отключение услуги «Электронные сервисы»',
  [DocumentTypes.dealpass_change_181]: 'Заявление на изменение/снятие с учета контракта',
  [DocumentTypes.second_account_request]: 'Заявление на открытие расчетного счета',
  [DocumentTypes.scheduled_statement_request]: 'Заявление на регулярную выписку',
};

/** The document statuses that belong to each operation status in the filter. */
const operationStatuses: Partial<Record<string, DocumentStatuses[]>> = {
  end: [DocumentStatuses.end],
  process: [DocumentStatuses.send, DocumentStatuses.in_progress, DocumentStatuses.accept, DocumentStatuses.deffered],
  decline: [DocumentStatuses.decline],
  cancel: [DocumentStatuses.cancel, DocumentStatuses.revoked, DocumentStatuses.annulled],
  new: [DocumentStatuses.new],
};

/** A history: its filter, the filtered operations by day, and the selected ones. */
export class HistoryListViewModel {
  /**
   * The days that were visible after the last filtering: the same objects as in `_allGroups`, not
   * copies.
   */
  TransactionGroups: TransactionGroupViewModel[] = [];
  SelectedItems: HistoryItemViewModel[] = [];
  /**
   * Emits true when a delayed filtering begins and false when it is done; silent unless
   * `loadingAfterFilterChanged` is set.
   */
  readonly OnFiltering = new Subject<boolean>();
  /**
   * Emits as the last step of `filtering`, when the days, balances and choices are already up to
   * date.
   */
  readonly OnFilteringComplit = new Subject<void>();
  readonly FilterBarModel = new HistoryListFilterBarViewModel();
  readonly TotalGroupModel = new HistoryGroupTotalViewModel();
  readonly visa = new HistoryDocvisaSelectersFormViewModel();
  readonly destroy$ = new Subject<void>();

  protected _options: HistoryListSettings = {};
  private _items: HistoryItemViewModel[] = [];
  /**
   * Includes the hidden days, so that a wider filter can bring them back without a new split.
   */
  private _allGroups: TransactionGroupViewModel[] = [];
  /**
   * Kept because each filtering calculates the balances anew.
   */
  private _startAmounts: StartAmount[] = [];
  /**
   * Ends the subscriptions to the selection of the previous items.
   */
  private readonly _newItems = new Subject<void>();

  constructor(protected readonly _filterModel = new HistoryFilterFormViewModel()) {}

  get FilterModel(): HistoryFilterFormViewModel {
    return this._filterModel;
  }

  get Filter(): HistoryFilterModel {
    return this._filterModel.FilterModel;
  }

  get Items(): HistoryItemViewModel[] {
    return this._items;
  }

  /** There are operations, but none passes the filter. */
  get IsNoOperations(): boolean {
    // False for an empty list, so this state can be told from one where nothing was loaded.
    return this._items.length > 0 && !this._items.some(isShown);
  }

  get canSelect(): boolean {
    return Boolean(this._options.hasCheckBox) && selectableTabs.includes(this._filterModel.status);
  }

  /** The operations for a list without days. */
  get FlatTransactions(): HistoryItemViewModel[] {
    // Without a limit, `Infinity` lets the loop run through all days and the slice keep
    // everything.
    const { numberEntries = Infinity } = this._options;
    let shown: HistoryItemViewModel[] = [];
    for (const { Items } of this.TransactionGroups) {
      if (shown.length >= numberEntries) break;
      shown = [...shown, ...Items].slice(-numberEntries);
    }
    return shown;
  }

  /**
   * Taken from all loaded items, not only the shown ones. Otherwise choosing one type of claim
   * would remove the other types from the choices.
   */
  private get _claims(): DocumentBaseModel[] {
    return this._items.flatMap(({ Model }) => (Model?.IsOrder ? Model : []));
  }

  initialize(options: HistoryListSettings, followsProducts = false): void {
    this._options = options;
    this._filterModel.OnlyTabs = Boolean(options.filterTabsOnly);
    this._filterModel.initialize(options, followsProducts);
    this.setStatusFilter();
    this._listenToFilter();
    // The `tap` is placed before the debounce, so a change of tab takes effect at once, while a
    // tab and a document type changed together rebuild the statuses only once.
    merge(this._filterModel.OnChangeCategory.pipe(tap(() => this.onChangeCategory())), this._filterModel.OnChangeDocType)
      .pipe(debounceTime(1), takeUntil(this.destroy$))
      .subscribe(() => this.setStatusFilter());
    this._filterModel.OnChangeAllSelect.pipe(takeUntil(this.destroy$)).subscribe((isSelected) => this.changeAllSelected(isSelected));
  }

  /** Called when the page with the list is closed. */
  destroy(): void {
    // A closed list can't be initialized again: `destroy$` is complete and would no longer end new
    // subscriptions. Those to the selection wait for `_newItems` instead, which is why it emits
    // here too.
    this.destroy$.next();
    this.destroy$.complete();
    this._newItems.next();
    this._filterModel.unsubscribeFromChanges();
  }

  initializeFilterBarModel(): void {
    if (!HistoryModuleOptions.Instance.historyFilterOptions.useFilterBar) return;
    this.FilterBarModel.initialize(this._filterModel);
    this.FilterBarModel.OnResetItem.pipe(takeUntil(this.destroy$)).subscribe(() => this._filterModel.updateFilter());
  }

  /** Sets the opening balances, from which those of the days are calculated. */
  setStartAmountForGroups(statements: StatementModel[]): void {
    this._startAmounts = statements.map(({ AccId, OpeningBalance, Product }) => ({
      productId: AccId,
      amount: new Money(OpeningBalance, Product.Currency),
    }));
  }

  /** Days that the user has opened stay open. */
  initOpenedGroupByData(group: TransactionGroupViewModel, useChangedDate = false): void {
    // The titles have to be read before `_allGroups` is replaced. They identify a day across two
    // splits.
    const opened = this._allGroups.filter(({ Opened }) => Opened).map(({ Title }) => Title);
    this._allGroups = group.split(useChangedDate);
    for (const day of this._allGroups) day.Opened = opened.includes(day.Title);
  }

  /** Opens the newest days until enough operations are visible. */
  initOpenedGroup(): void {
    const { minOperationsForOpenGroup } = HistoryModuleOptions.Instance.historyFilterOptions;
    let shown = 0;
    // A day is opened if those before it hold fewer operations than the minimum. With a minimum of
    // 5 and days of 3, 1 and 4 operations, all three open (0, 3 and 4 before them), and a fourth
    // doesn't (8). Days already open are never closed here.
    for (const group of this.TransactionGroups) {
      if (shown < minOperationsForOpenGroup) group.Opened = true;
      shown += group.Items.length;
    }
  }

  setItems(items: HistoryItemViewModel[]): void {
    const { hasCheckBox, typeCode } = this._options;
    // Applies only if the options have a type code. Requests to the bank must then have that code,
    // other documents stay, and items without a `Model` are dropped.
    const isWanted = ({ Model }: HistoryItemViewModel) =>
      Model !== undefined && (Model.DocType !== DocumentTypes.client_request || (Model as { TypeCode?: string }).TypeCode === typeCode);
    this._items = typeCode ? items.filter(isWanted) : items;
    for (const item of this._items) {
      // Money can't be paid back from a deposit.
      if (item.Product instanceof DepositModel) item.Actions = item.Actions.filter(({ Value }) => Value !== 'create_opposite');
    }
    this.filtering(this.Filter);
    if (hasCheckBox) this._followSelection();
  }

  /** Filters the operations and updates the counters. */
  filtering(filterModel: HistoryFilterModel): void {
    // The steps build on each other: items get their flags, then the days read them, then the
    // balances are calculated for the days that are left.
    const tab = filterModel.StatusType;
    for (const item of this._items) {
      item.Filtered = item.filterItem(filterModel);
      item.Visible = item.filterItemCategory(tab);
    }
    this.filtredByStatusOperation(filterModel);
    for (const group of this._allGroups) group.setItemsVisible();
    this.TransactionGroups = this._allGroups.filter(({ Visible }) => Visible);
    TransactionGroupViewModel.recalculateAmountsAndBalances(this.TransactionGroups, this._startAmounts, tab);
    this._filterModel.checkSigned(this._items);
    this.setVisibilityCheckbox();
    this.setSelectClaimsType();
    this.setSelectDocumentStatus();
    this.setCurrencyType();
    if (tab === 'docvisa') this.visa.calculateViziredSelectItems(this._items);
    this.initOpenedGroup();
    this.OnFilteringComplit.next();
  }

  filtredByStatusOperation({ StatusOperation }: HistoryFilterModel): void {
    // Can only exclude further items: one that already failed the filter stays excluded. It
    // therefore has to follow the loop that sets `Filtered` afresh.
    for (const item of this._items) item.Filtered &&= hasOperationStatus(item, StatusOperation);
  }

  /** Offers only the types of claims that the list contains. */
  setSelectClaimsType(): void {
    const claims = this._claims;
    const types = filterUnique(claims.flatMap(({ DocType }) => DocType ?? []));
    // A fixed name comes first, then the title of the first claim of this type. If both are
    // missing, the empty result makes `toChoices` leave the type out.
    const nameOf = (type: DocumentTypes) => claimNames[type] ?? claims.find(({ DocType }) => DocType === type)?.Title ?? '';
    this._filterModel.setItems('SelectClaimsType', [...getClaimChoices(), ...toChoices(types, nameOf)]);
  }

  setSelectDocumentStatus(): void {
    const claims = this._claims;
    const statuses = filterUnique(claims.flatMap(({ Status }) => Status.Status ?? []));
    // The caption is that of the first claim with this status, as the code itself has no text
    // here.
    const nameOf = (code: DocumentStatuses) => claims.find(({ Status }) => Status.Status === code)?.Status.StatusCaption ?? '';
    this._filterModel.setItems('SelectDocumentStatus', [...getDocumentStatusChoices(), ...toChoices(statuses, nameOf)]);
  }

  setCurrencyType(): void {
    this._filterModel.setCurrCodes(filterUnique(this._items.flatMap(({ CurrCodes }) => CurrCodes)));
  }

  /** Shows the checkboxes in tabs with actions for several documents. */
  setVisibilityCheckbox(): void {
    // An item without a `Checkbox` of its own never shows one, whatever the tab.
    for (const item of this._items) item.IsShowSelectCheckbox = this.canSelect && item.Checkbox !== undefined;
  }

  onChangeCategory(): void {
    // Must come before the filtering, as it only reaches the visible days. Afterwards the days of
    // the previous tab could be hidden, and their items would stay selected.
    this.changeAllSelected(false);
    this._filterModel.chooseTypeOfTab();
    this._filterModel.updateIsShowOneProductSelect();
    // An operation status can be chosen only in the tab 'all'. In the others the value is cleared
    // as well, or it would go on narrowing the list while the user can't change it.
    this._filterModel.getControl('SelectStatusOperation')?.setReadonly(this._filterModel.status !== 'all', { emitEvent: false });
    if (this._filterModel.status !== 'all') this._filterModel.clearValue('SelectStatusOperation');
    this.filtering(this.Filter);
  }

  setStatusFilter(): void {
    const { status } = this._filterModel;
    const { DocType } = this.Filter;
    const hasStatuses = ['outgoing', 'in_progress', 'all'].includes(status) && DocType !== DocumentTypes.online_statement_lines;
    this._filterModel.showStatusFilter = Boolean(this._options.showStatusFilter) && hasStatuses;
    // The chosen statuses are dropped before the list is replaced, as the offered ones depend on
    // the tab and the document type.
    this._filterModel.setFormValue('Status', [], false, false);
    this._filterModel.setItems('Status', this._filterModel.getStatusesList(status, DocType));
  }

  changeAllSelected(isSelected: boolean): void {
    // Only items in visible days are changed. The total is updated directly afterwards, without
    // waiting for the debounced events of the items.
    for (const group of this.TransactionGroups) group.changeSelected(isSelected);
    this.setSelectedItems();
  }

  setSelectedItems(): void {
    const shown = this._items.filter(isShown);
    this.SelectedItems = this._items.filter(({ Selected }) => Selected);
    // With three operations shown, one selected makes the common checkbox indeterminate and three
    // make it checked. With none selected it is neither, also in an empty list.
    const [selected, all] = [this.SelectedItems.length, shown.length];
    // The method is optional, as the form may have no such control or one without an indeterminate
    // state.
    const box = this._filterModel.getControl('AllSelected') as { setIndeterminate?: (is: boolean) => void } | undefined;
    box?.setIndeterminate?.(selected > 0 && selected < all);
    this._filterModel.setFormValue('AllSelected', selected > 0 && selected >= all, false, false);
    this.TotalGroupModel.onSelectedChange(this.SelectedItems, selected === this._items.length);
  }

  /** The filter is applied to the loaded operations, without another request. */
  private _listenToFilter(): void {
    this._filterModel.OnChangeFilter.pipe(
      switchMap((changed) => {
        if (!this._options.loadingAfterFilterChanged) return of(changed);
        this.OnFiltering.next(true);
        return of(changed).pipe(delay(filteringTime));
      }),
      takeUntil(this.destroy$),
    ).subscribe((changed) => {
      this.filtering(changed);
      if (this._options.loadingAfterFilterChanged) this.OnFiltering.next(false);
    });
    // A reset is applied at once, without the loader, whatever the options say.
    this._filterModel.OnChangeReset.pipe(takeUntil(this.destroy$)).subscribe((reset) => this.filtering(reset));
  }

  private _followSelection(): void {
    // Without this, items of the previous list would still update the selection, and items set
    // twice would be followed twice.
    this._newItems.next();
    // The `tap` comes before the debounce, so the visa form hears of each item. Selecting 50 at
    // once gives 50 calls there, but one update of the total.
    const changes = this._items.map((item) => item.OnChangeSelected.pipe(tap((isSelected) => this._selectForVisa(item, isSelected))));
    merge(...(changes.length ? changes : [EMPTY]))
      .pipe(debounceTime(0), takeUntil(this._newItems))
      .subscribe(() => this.setSelectedItems());
    // Replaces the selection at once, so that it doesn't keep items of the previous list.
    this.setSelectedItems();
  }

  private _selectForVisa({ FullName }: HistoryItemViewModel, isSelected: boolean): void {
    if (this._filterModel.status === 'docvisa') this.visa.handleSingleSelect(FullName, isSelected);
  }
}

/** Values without a name are left out. */
function toChoices<T>(values: T[], nameOf: (value: T) => string): SelectItemModel[] {
  return values.filter((value) => nameOf(value)).map((value) => new SelectItemModel(value, nameOf(value)));
}

function isShown({ Filtered, Visible }: HistoryItemViewModel): boolean {
  return Filtered && Visible;
}

/** Some banks only send the caption of a status. */
function hasOperationStatus({ Status, StatusCaption }: HistoryItemViewModel, wanted?: string): boolean {
  // Several document statuses may count as one: 'cancel' also accepts revoked and annulled
  // documents. Without a wanted status, every item passes.
  if (!wanted || (Status !== undefined && operationStatuses[wanted]?.includes(Status))) return true;
  // The fallback for items whose status is missing or doesn't belong to the wanted one: the
  // caption must be exactly the name of the choice.
  return getOperationStatusChoices().some(({ Name, Value }) => Value === wanted && Name === StatusCaption);
}

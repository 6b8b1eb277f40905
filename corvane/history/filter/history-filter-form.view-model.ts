/*
 * Holds the state of a history's filter and turns it into the model that listeners receive. A
 * changed field travels through valueChanges into OnChangeFilter or OnChangeDates, which emit by
 * themselves or on a submit, and a reset is announced by OnChangeReset. updateModel reads the
 * fields into a model, and fromModel writes one back. Tabs and accounts live in objects of their
 * own, which the form has to keep in step with its fields. The fields can only be used after
 * initialize, while the tabs exist from the constructor on.
 */
import { debounceTime, defer, filter, ignoreElements, map, merge, Observable, share, Subject, take, takeUntil, tap } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { checkMoreOrEqual } from 'corvane/core/forms/validation/amount.validators';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { Constants } from 'corvane/core/utils/constants';
import { stopPropagation } from 'corvane/core/utils/dom.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { isCardTransfer } from 'corvane/document/kinds/document-kind';
import { Defaults, PeriodPreset } from 'corvane/form-controls/components/date-range/defaults';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HiddenFormControlViewModel } from 'corvane/form-controls/view-models/hidden-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { HistoryDocumentsGroups } from 'corvane/history/options/history-documents-groups.enum';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import type { StatementDepthConditionsModel } from 'corvane/history/statements/statement-depth-conditions.model';
import type { DealRates } from 'corvane/history/view-models/deal-rates.enum';
import type { HistoryFilterModel } from 'corvane/history/view-models/history-filter.model';
import type { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import type { HistoryTab } from 'corvane/history/view-models/history-tabs';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import * as choices from './filter-choices';
import { FilterProducts } from './filter-products';
import { createStatusTabs, StatusTab, StatusTabs } from './status-tabs';

/** The filter is applied when the user has stopped typing for this time. */
const typingPause = 500;
/**
 * Several resets within 50 ms lead to one event, and the model is built from the values at its
 * end.
 */
const resetPause = 50;

/**
 * A name in this list gets three things: its changes count as filter changes, setDefaultValue puts
 * it back to its first item, and it becomes part of HistoryFilterField.
 */
const selects = [
  'SelectType',
  'SelectClaimsType',
  'SelectDocumentStatus',
  'SelectPositive',
  'SelectStatusOperation',
  'CurrCodes',
  'CurrenyControlDocType',
  'DealType',
] as const;
/** For the list of salary registries, which is filtered by the server. */
const salarySelects = ['SalaryRegistryType', 'SalarySourceType', 'SalaryStatusType'] as const;
/**
 * These are emptied with '' on a reset, while the amounts are emptied with null.
 */
const texts = ['Search', 'SearchDocNumber'] as const;
const amounts = ['AmountFrom', 'AmountTo'] as const;

export type HistoryFilterField =
  | (typeof selects)[number]
  | (typeof salarySelects)[number]
  | (typeof texts)[number]
  | (typeof amounts)[number]
  | 'StatusType'
  | 'Status'
  | 'DateRange'
  | 'IgnoreAmounts'
  | 'Product'
  | 'Products'
  | 'AllSelected'
  | 'IsSaveFilters';

/** The filter of a history: tabs, period, accounts, and all other fields. */
export class HistoryFilterFormViewModel extends FormBaseViewModel<HistoryFilterModel, HistoryFilterField> {
  readonly tabs = new StatusTabs();
  readonly products = new FilterProducts();
  Options: HistoryListSettings = {};

  /** Only the tabs are shown. */
  OnlyTabs = false;
  /** When false, the type depends only on the tab. */
  Enabled = true;
  /**
   * Only stored here and set by toggleShowFilter. It has no effect on the values or the events.
   */
  IsShown = true;
  showStatusFilter = false;
  /** Changes are only applied when the user submits the filter. Must be set before anybody subscribes. */
  IsButtonFilterSubmit = false;
  /**
   * Has an effect on OnChangeFilter and OnChangeDates only if IsButtonFilterSubmit was true when
   * they were read. One emission serves both.
   */
  readonly ButtonFilterSubmit = new Subject<void>();
  /** A filter, or the period, has changed since the last reset. */
  IsChange = false;
  /**
   * Set by the pipeline of OnChangeDates, so it needs a subscriber there. It stays true until
   * OnChangeReset emits, and with a button it decides whether a submit concerns the period.
   */
  IsChangeDate = false;

  /**
   * The range against which OnChangeDates compares the next one. Code that writes DateRange
   * without an event has to update it as well.
   */
  private _previousRange?: DateRangeModel;
  /**
   * When true, the earliest day of the period comes from the accounts.
   */
  private _followsProducts = false;
  private readonly _resets = new Subject<void>();
  /** Shared, as all listeners have to learn whether the period had changed. */
  readonly OnChangeReset: Observable<HistoryFilterModel> = this._resets.pipe(
    debounceTime(resetPause),
    map(() => {
      // Copies the flag into the model before the next line clears it. Listeners could no longer
      // tell a changed period otherwise.
      const model = { ...this.toModel(), IsChangeDate: this.IsChangeDate };
      this.IsChange = this.IsChangeDate = false;
      return model;
    }),
    share(),
  );

  constructor() {
    super(() => ({}));
    const names = { all: 'Все', not_signed: 'На подпись', incoming: 'Входящие', outgoing: 'Исходящие', decline: 'Отклоненные' };
    // Done in the constructor, as getControls needs the status for the first value of the
    // StatusType field.
    this.tabs.items = createStatusTabs(names);
  }

  /**
   * Two things bear this name: the property is the list of tabs, while the form field and the
   * model entry StatusType hold the value of the active tab.
   */
  get StatusType(): StatusTab[] {
    return this.tabs.items;
  }
  set StatusType(tabs: StatusTab[]) {
    this.tabs.items = tabs;
  }

  get NoSigned(): number {
    return this.tabs.countOf('not_signed');
  }

  get status(): HistoryTab {
    // Falls back to 'all' when no tab is active, so callers need no check for undefined.
    return this.tabs.ActiveStatus?.Value ?? 'all';
  }

  get isShowOneProductSelect(): boolean {
    return this.products.isOne;
  }

  /** The filter as it is now. */
  get FilterModel(): HistoryFilterModel {
    return this.toModel();
  }

  /** Emits after the user's changes, except for those of the period. */
  get filterChangingCallback(): Observable<unknown> {
    // The tab, the period, the salary selects and the two checkboxes AllSelected and IsSaveFilters
    // are left out, so a change of those doesn't set IsChange.
    const names = [...selects, ...texts, ...amounts, 'Status', 'IgnoreAmounts', 'Product', 'Products'] as HistoryFilterField[];
    return merge(...names.map((name) => this.valueChanges(name)));
  }

  get OnChangeFilter(): Observable<HistoryFilterModel> {
    // The flag is set before the pause, so it is true as soon as the user types. A change of tab
    // makes the stream emit too, but doesn't count as a changed filter.
    const changes = merge(this.filterChangingCallback.pipe(tap(() => (this.IsChange = true))), this.valueChanges('StatusType'));
    // The pause applies to the changes only. A submit is merged in after it and takes effect
    // without delay. The model is read last and therefore holds the values at the time of
    // emission, not those of the first keystroke.
    return this._untilSubmit(changes.pipe(debounceTime(typingPause))).pipe(map(() => this.toModel()));
  }

  /** Emits when the first or the last day has changed, but not for another time of day. */
  get OnChangeDates(): Observable<HistoryFilterModel> {
    // Ranges are compared by their text. Registers of a salary project skip the comparison, so
    // picking the same days again emits there as well.
    const changes = this.valueChanges('DateRange').pipe(
      filter(
        (range: DateRangeModel | null) => this.Options.isSalaryProjectRegisters === true || String(range) !== String(this._previousRange),
      ),
      tap((range) => {
        this._previousRange = range ?? undefined;
        this.IsChangeDate = true;
      }),
    );
    return this._untilSubmit(changes).pipe(
      filter(() => this.IsChangeDate),
      map(() => this.toModel()),
    );
  }

  get OnChangeCategory(): Observable<unknown> {
    // Emits without the typing pause, unlike OnChangeFilter, which hears the same field.
    return this.valueChanges('StatusType');
  }

  get OnChangeDocType(): Observable<unknown> {
    return this.valueChanges('SelectType');
  }

  get OnChangeAllSelect(): Observable<boolean> {
    return this.valueChanges('AllSelected');
  }

  override initialize(options: HistoryListSettings = {}, followsProducts = false): void {
    // Has to come before super.initialize, as getControls takes the first period and the document
    // types from the options.
    this.Options = options;
    this._followsProducts = followsProducts;
    super.initialize();
    // The starting period counts as known, so choosing the same days again is no change.
    this._previousRange = this.getFormValue('DateRange');
    this.updateIsShowOneProductSelect();
    this.valueChanges('IgnoreAmounts')
      .pipe(takeUntil(this.takeUntil$))
      .subscribe((isAny: boolean) => this._ignoreAmounts(isAny));
    // Either account field can move the earliest day of the period, so both are watched until the
    // form ends.
    merge(this.valueChanges('Product'), this.valueChanges('Products'))
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.updateDateRangeMinDate());
  }

  override getControls(): FormControlViewModel[] {
    // The first item is the starting value and has to be the one that filters nothing, because
    // clearValue and _choose go back to it. With 'object' the form value is the whole item, from
    // which updateModel takes Value.
    const select = (name: string, items: SelectItemModel[], label: string, more = {}) =>
      new SelectFormControlViewModel(name, items[0], items, { required: false, resultValue: 'object', label, ...more });
    // StatusType is a hidden field, so that a change of tab reaches listeners through valueChanges
    // like that of any field. Status starts without items and gets them through setItems.
    return [
      new HiddenFormControlViewModel('StatusType', this.status),
      select('SelectType', choices.getTypeChoices(this.getModuleDocumentTypes()), 'Вид операции'),
      select('SelectClaimsType', choices.getClaimChoices(), 'Вид заявки'),
      select('SelectDocumentStatus', choices.getDocumentStatusChoices(), 'Статус'),
      select('SelectPositive', choices.getDirectionChoices(), 'Направление'),
      select('SelectStatusOperation', choices.getOperationStatusChoices(), 'Статус операции'),
      select('CurrCodes', choices.getCurrencyChoices(), 'Валюта'),
      select('DealType', choices.getDealChoices(), 'Курс'),
      select('CurrenyControlDocType', choices.getCurrencyControlChoices(), 'Вид документа'),
      select('SalaryRegistryType', choices.getSalaryRegistryChoices(), 'Вид реестра'),
      select('SalarySourceType', choices.getSalarySourceChoices(), 'Источник'),
      select('SalaryStatusType', choices.getSalaryStatusChoices(), 'Статус'),
      new SelectFormControlViewModel('Status', [], [], { required: false, multi: true, label: 'Статус' }),
      new DateRangeFormControlViewModel('DateRange', this.Options.dateRange ?? DateRangeModel.getCurrentMonth(), {
        required: false,
        label: 'Период',
        maxDate: getBankNow,
        modalMode: true,
        preDefinedRanges: getPeriodPresets,
      }),
      ...this.setAmountControls(),
      new TextFormControlViewModel('Search', '', { required: false, label: 'Контрагент или ИНН', maxLength: 100 }),
      new TextFormControlViewModel('SearchDocNumber', '', { required: false, label: 'Номер документа', maxLength: 20 }),
      ...this.products.controls,
      new CheckboxFormControlViewModel('AllSelected', false, { required: false, label: 'Выбрать все операции' }),
      new CheckboxFormControlViewModel('IsSaveFilters', false, { required: false, label: 'Сохранить фильтр' }),
    ];
  }

  /** The types that the filter offers. */
  getModuleDocumentTypes(): DocumentTypes[] {
    const { DocumentTypes: first, DocumentTypesV2: second } = HistoryModuleOptions.Instance.Basic;
    if (!this.Options.isHistoryV2) return first;
    // With paging, card transfers are taken out of the second list. Without isHistoryV2 the first
    // list is returned as it is, whatever withPageable says.
    return this.Options.withPageable ? second.filter((type) => !isCardTransfer(type)) : second;
  }

  getStatusesList(tab: HistoryTab, type?: string): SelectItemModel[] {
    return this.showStatusFilter ? choices.getStatusChoices(tab, type) : [];
  }

  setProducts(products: ProductBaseModel[], saved?: string[]): void {
    // The products come first, since the currency is worked out from the chosen accounts and the
    // earliest day from firstDay.
    this.products.set(products, saved);
    this.checkProctsCurrencyForAmount();
    this.updateDateRangeMinDate();
  }

  updateProducts(products: ProductBaseModel[]): void {
    this.products.update(products);
    // An account that joins the choice may bring a second currency, so the currency of the amounts
    // is worked out again.
    this.checkProctsCurrencyForAmount();
  }

  checkSigned(items: HistoryItemViewModel[] = []): void {
    this.tabs.checkSigned(items);
  }

  selectedType(tab: HistoryTab, event?: Event): void {
    if (event) stopPropagation(event);
    // The field is written only if select returns true. Otherwise a tap causes no event and no
    // loading.
    if (this.tabs.select(tab)) this.setFormValue('StatusType', tab);
  }

  override updateModel(model: HistoryFilterModel): void {
    const chosen = <T>(name: HistoryFilterField) => (this.getFormValue(name) as SelectItemModel | null)?.Value as T | undefined;
    // Empty, zero and unreadable amounts all become undefined, which means no limit: '' gives 0
    // and 'abc' gives NaN, and both are replaced. '1500' gives 1500, unless IgnoreAmounts is set.
    const amount = (name: HistoryFilterField) =>
      this.getFormValue('IgnoreAmounts') ? undefined : Number(this.getFormValue(name)) || undefined;
    const accounts = this.products.chosen;
    // Three selects share DocType, and the first one with a value wins, in the order written. An
    // empty AccIds stands for all accounts: 3 chosen of 3 give [], while 2 of 3 give two ids.
    // StatusType comes from the tabs and not from the hidden field. Entries without a value are
    // written as undefined and so replace older ones in the given model.
    Object.assign(model, {
      StatusType: this.status,
      statusTypes: this.getFormValue('Status') ?? [],
      DocType: chosen('SelectType') ?? chosen('SelectClaimsType') ?? chosen('CurrenyControlDocType'),
      SalaryRegistryType: chosen('SalaryRegistryType'),
      SalarySourceType: chosen('SalarySourceType'),
      SalaryStatusType: chosen('SalaryStatusType'),
      DateRange: this.getFormValue('DateRange') ?? undefined,
      AmountFrom: amount('AmountFrom'),
      AmountTo: amount('AmountTo'),
      Search: String(this.getFormValue('Search') ?? '').trim(),
      SearchDocNumber: String(this.getFormValue('SearchDocNumber') ?? '').trim(),
      Accounts: accounts,
      AccIds: accounts.length === this.products.all.length ? [] : accounts.map(({ Id }) => Id),
      AllProduct: this.products.all,
      DocParams: this.Options.docParams ?? [],
      DocStatus: chosen('SelectDocumentStatus'),
      CurrCode: chosen('CurrCodes'),
      DealName: chosen<DealRates>('DealType'),
      DealType: chosen<DealRates>('DealType'),
      Positive: chosen('SelectPositive'),
      StatusOperation: chosen('SelectStatusOperation'),
      IsChangeDate: this.IsChangeDate,
    } satisfies HistoryFilterModel);
  }

  override fromModel(model: HistoryFilterModel): void {
    // An empty text or an amount of 0 is written as null, the same as a missing one.
    for (const name of [...amounts, ...texts]) this.setFormValue(name, model[name] || null);
    const { useFirstValueAsDefault: useFirst } = HistoryModuleOptions.Instance.historyFilterOptions;
    // The same type is offered to all three selects. Those that don't list it go to their first
    // item, so the type ends up only where it is known.
    this._choose('SelectType', model.DocType);
    this._choose('SelectClaimsType', model.DocType);
    this._choose('CurrenyControlDocType', model.DocType);
    this._choose('SelectDocumentStatus', model.DocStatus);
    this._choose('CurrCodes', model.CurrCode);
    this._choose('DealType', model.DealName);
    // With useFirstValueAsDefault the saved direction and operation status are dropped in favour
    // of the first items.
    this._choose('SelectPositive', useFirst ? undefined : model.Positive);
    this._choose('SelectStatusOperation', useFirst ? undefined : model.StatusOperation);
    // A model without a period or tab leaves the present one as it is.
    if (model.DateRange) this.setFormValue('DateRange', model.DateRange);
    if (model.StatusType) this.tabs.select(model.StatusType);
  }

  /** Resets the field to the value that filters nothing, without an event. */
  clearValue(name: HistoryFilterField): void {
    // Selects go back to their first item. Fields without items get '' if they are texts and null
    // otherwise.
    const first = this.getControl<SelectFormControlViewModel>(name)?.ListItems?.[0];
    this.setFormValue(name, first ?? (texts.includes(name as never) ? '' : null), false, false);
  }

  /** Without an event, as the caller loads the list after the reset. */
  setDefaultValue(isSetStatusType = false): void {
    // Has to precede the currency check, which reads the chosen accounts.
    this.products.reset();
    this.checkProctsCurrencyForAmount();
    if (isSetStatusType) {
      // The tab goes first, because the next line copies the status from it into the field.
      this.tabs.select(this.Options.statusType ?? 'all');
      this.setFormValue('StatusType', this.status, false, false);
    }
    for (const name of [...amounts, ...texts]) this.setFormValue(name, name.startsWith('Search') ? '' : null, false, false);
    this.setFormValue('IgnoreAmounts', false, false, false);
    for (const name of [...selects, ...salarySelects]) this._choose(name, undefined, false);
    this.setFormValue('Status', [], false, false);
    // No event follows, so OnChangeDates can't record the new range itself. If the user had picked
    // 1 to 5 January, reset and picked the same days again, the old value would make that look
    // like no change.
    this._previousRange = this.Options.dateRange ?? DateRangeModel.getCurrentMonth();
    this.setFormValue('DateRange', this._previousRange, false, false);
  }

  resetFilter(): void {
    // Called without an argument, so the active tab stays. The values change silently, which makes
    // the signal below the only notice that listeners get.
    this.setDefaultValue();
    this._resets.next();
  }

  /** Applies the present filter again. */
  updateFilter(): void {
    if (this.IsButtonFilterSubmit) this.ButtonFilterSubmit.next();
    else this.setFormValue('Search', this.getFormValue('Search'));
  }

  toggleShowFilter(isShown: boolean): void {
    this.IsShown = isShown;
  }

  /** Yields once, when a filter is set whose field isn't visible in the closed filter. */
  getHiddenFiltersChanged(isCheckAccountsChanges: boolean): Observable<void> {
    // With defer the fields are looked up on subscription, so the method may be called before they
    // exist.
    return defer(() => merge(this.valueChanges('AmountFrom'), this.valueChanges('AmountTo'), this.valueChanges('SearchDocNumber'))).pipe(
      debounceTime(typingPause),
      map(() => this.toModel()),
      filter(({ Accounts, AllProduct, AmountFrom, AmountTo, SearchDocNumber }) => {
        // Fewer chosen accounts than there are count as a hidden filter, for instance 2 of 3. This
        // is only looked at after one of the three fields above has changed.
        const isSomeAccounts = isCheckAccountsChanges && Accounts?.length !== AllProduct?.length;
        return Boolean(isSomeAccounts || AmountFrom || AmountTo || SearchDocNumber);
      }),
      map(() => undefined),
      take(1),
    );
  }

  /** Without the filter, the tab decides which type is shown. */
  chooseTypeOfTab(): void {
    if (this.Enabled) return;
    const type = ['all', 'incoming'].includes(this.status) ? HistoryDocumentsGroups.Payments : DocumentTypes.doc_platpor;
    // No event, as the type merely follows the tab. A type that the select doesn't list leads to
    // its first item.
    this._choose('SelectType', type, false);
  }

  updateIsShowOneProductSelect(): void {
    const { corrId, isCurrencyExchange, isHistoryV2, srcAccNumber } = this.Options;
    const isPlain = !corrId && !isCurrencyExchange;
    // A source account is enough on any tab, while isHistoryV2 alone counts only on 'all' and
    // 'incoming'. corrId or a currency exchange rules out both. The status is read once, so a
    // change of tab needs another call.
    this.products.show(isPlain && (Boolean(srcAccNumber) || (isHistoryV2 === true && ['all', 'incoming'].includes(this.status))));
  }

  updateDateRangeMinDate(): void {
    // A new limit is no choice of the user, so it must not emit a change of the period.
    if (this._followsProducts) this.getControl('DateRange')?.setOptions({ minDate: this.products.firstDay }, { emitEvent: false });
  }

  /** Hides periods that are longer than the bank allows. */
  limitPeriod({ filterDateRanges, MaxDepth }: StatementDepthConditionsModel): void {
    // The presets are filtered each time the function is called, starting from the full list, so a
    // second call with other conditions isn't narrowed by the first.
    const options = { maxPeriodLength: MaxDepth, preDefinedRanges: () => getPeriodPresets().filter(filterDateRanges) };
    this.getControl('DateRange')?.setOptions(options, { emitEvent: false });
  }

  /** The amounts are in the currency of the chosen accounts, if they all have the same one. */
  checkProctsCurrencyForAmount(products = this.products.chosen): void {
    const currencies = new Set(products.map(({ Currency }) => Currency));
    const { baseAmountCurrency } = HistoryModuleOptions.Instance.historyFilterOptions;
    // Two accounts in USD give USD. One in USD and one in EUR give the base currency, and so does
    // an empty choice.
    const currency = currencies.size === 1 ? [...currencies][0] : baseAmountCurrency;
    for (const name of amounts) this.getControl<AmountFormControlViewModel>(name)?.setCurrency(currency);
  }

  /** Adds currencies by their numeric codes, without duplicates. */
  setCurrCodes(codes: string[] = []): void {
    const control = this.getControl<SelectFormControlViewModel>('CurrCodes');
    if (!control) return;
    const known = control.ListItems.map(({ Value }) => Value);
    // A code without an entry in BaseCode serves as its own name.
    const added = codes.filter((code) => !known.includes(code)).map((code) => new SelectItemModel(code, Constants.BaseCode[code] ?? code));
    // New items go to the end, so the first one remains the value for a reset.
    if (added.length) control.ListItems = [...control.ListItems, ...added];
  }

  setItems(name: (typeof selects)[number] | 'Status', items: SelectItemModel[]): void {
    // For a select with a single value, the first of the items becomes the one to which a reset
    // returns.
    this.getControl<SelectFormControlViewModel>(name)?.setItems(items);
  }

  private _untilSubmit(changes: Observable<unknown>): Observable<unknown> {
    // With a button the changes are still subscribed to, but their values are dropped. Their tap
    // steps have to run, as they set IsChange and IsChangeDate. Listening to the button alone
    // would leave IsChangeDate false, and OnChangeDates would never emit.
    return this.IsButtonFilterSubmit ? merge(changes.pipe(ignoreElements()), this.ButtonFilterSubmit) : changes;
  }

  private _choose(name: (typeof selects)[number] | (typeof salarySelects)[number], value: unknown, change = true): void {
    const items = this.getControl<SelectFormControlViewModel>(name)?.ListItems ?? [];
    // A value that no item has, or undefined from a reset, ends at the first item instead of
    // leaving the select empty.
    this.setFormValue(name, items.find(({ Value }) => Value === value) ?? items[0], change, false);
  }

  protected setAmountControls(): FormControlViewModel[] {
    const { init, maxValidator, minValidator } = checkMoreOrEqual();
    const common = { required: false, showLabel: false, showFastButton: false, placeholder: '0,00' };
    const from = new AmountFormControlViewModel('AmountFrom', null, { ...common, customValidators: [minValidator] });
    const to = new AmountFormControlViewModel('AmountTo', null, { ...common, customValidators: [maxValidator] });
    // The validators are created before the controls they are meant for, so both controls are
    // handed over once they exist.
    init(from.Control, to.Control);
    return [from, to, new CheckboxFormControlViewModel('IgnoreAmounts', false, { required: false, label: 'Любая сумма' })];
  }

  private _ignoreAmounts(isAny: boolean): void {
    for (const name of amounts) {
      // Only ticking the box clears the amounts. Unticking it makes the fields editable again but
      // doesn't bring the old amounts back.
      if (isAny) this.getControl(name)?.resetValue();
      this.getControl(name)?.setReadonly(isAny);
    }
  }
}

/** Periods relative to today. */
function getPeriodPresets(): PeriodPreset[] {
  // A new array on each call, which the date field uses as it is and limitPeriod filters.
  return [Defaults.month, Defaults.quarter, Defaults.half_year];
}

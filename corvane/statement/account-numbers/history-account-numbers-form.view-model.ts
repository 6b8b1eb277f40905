/*
 * Holds the filter of a statement and keeps its fields consistent with each other. The accounts
 * drive the rest: a change of `Products` is first reduced to one company, then locks or frees the
 * counterparty, and then sets the limits of the period. The same choice also exists as separate
 * lists for each company, and the two are kept equal in both directions. `initialize` must run
 * before anything else, as it fills the account lists, builds the controls and subscribes to them.
 * The state for a request is read from the controls on demand.
 */
import { debounceTime, Subject, takeUntil } from 'rxjs';

import type { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DateRangeFormControlViewModel } from 'corvane/core/forms/date-range/date-range-form-control.view-model';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { isRuble } from 'corvane/core/models/money';
import { ValueContainer } from 'corvane/core/models/value-container';
import { filterUnique } from 'corvane/core/utils/array.utils';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { getCountForms, normalizeQuery } from 'corvane/core/utils/string.utils';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { MultiselectProductFormControlViewModel } from 'corvane/form-controls/view-models/multiselect-product-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { HistoryAccountNumbersProductsFormViewModel } from 'corvane/history/statements/history-account-numbers-products-form.view-model';
import { StatementDepthConditionsModel } from 'corvane/history/statements/statement-depth-conditions.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import type { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { PeriodLimits } from './fit-period';
import { AdditionalFilterState, findCounterparty, MainFilterState, storeFilter } from './statement-filter';

type Item = SelectProductFormControlItemViewModel;

/** The accounts that can be chosen for a statement. */
export interface StatementAccounts {
  /** Accounts of the companies for which the user works. */
  notVisired: ProductListItemViewModel[];
  /** Accounts of companies whose documents the user only approves. */
  visired: ProductListItemViewModel[];
}

type FilterControls =
  | 'AccountNumbersDateRange'
  | 'AllRows'
  | 'AmountFrom'
  | 'AmountTo'
  | 'CorrFullName'
  | 'DocDate'
  | 'DocumentType'
  | 'Products'
  | 'Search'
  | 'SelfIncarceration'
  | 'ShowCloseAcc';

/**
 * In milliseconds: how long the separate lists must be quiet before their choice may lock the
 * counterparty.
 */
const quietTime = 100;

/** Chooses what a statement covers: accounts of one company, a period, and payments with one counterparty or with all. */
export class HistoryAccountNumbersFormViewModel extends FormBaseViewModel<MainFilterState, FilterControls> {
  DboContragents: ContragentModel[] = [];
  Products: ProductListItemViewModel[] = [];
  ShowCloseAccSwitcher = false;
  ShowSelfInkassToggle = false;
  ShowSelfIncarcerationList = false;
  ShowAdvancedSettings = false;
  /**
   * False shows the open accounts, true the closed ones. It follows the `ShowCloseAcc` field, but
   * only if there are closed accounts at all.
   */
  readonly CloseAccMode = new ValueContainer(false);
  readonly SelectAllRows = new Subject<boolean>();
  /** The companies for which the user works. */
  OwnCompanies: (string | undefined)[] = [];
  /**
   * Undefined until `initialize` has built it, hence the optional calls elsewhere.
   */
  productsControlsForm?: HistoryAccountNumbersProductsFormViewModel;
  stmntDepthConditions = new StatementDepthConditionsModel();

  /** The summary of the selected statement lines. */
  Count = '';
  Currency?: string;
  TotalAmount?: number;

  /** Translates the words of the summary; the page sets it. */
  translate: (text: string) => string = (text) => text;

  /**
   * Counterparties of all types, while `DboContragents` has only those offered for choice.
   * Searches use this list, so that a preselected one of another type is found too.
   */
  private _contragents: ContragentModel[] = [];
  /**
   * Open and closed accounts together; the list on offer is always cut from this one, so that
   * switching back and forth loses nothing.
   */
  private _staticProducts: ProductListItemViewModel[] = [];
  /** Set while the page itself makes the choice, so that the change of accounts doesn't clear the counterparty. */
  private _isPreselecting = false;
  /**
   * The company of the last choice, by which `_leaveOneCompany` recognises the one that has been
   * added.
   */
  private _company?: string;

  constructor() {
    super(() => ({ date: { dateFrom: '', dateTo: '' }, corrName: '', corInn: '', corKpp: '', account: [], contragent: false }));
  }

  override initialize(
    contragents: ContragentModel[] = [],
    stmntDepthConditions = new StatementDepthConditionsModel(),
    products: StatementAccounts = { notVisired: [], visired: [] },
    showSelfInkassToggle = false,
  ): void {
    const { FL, IP, UL } = ContragentTypes;
    this.ShowSelfInkassToggle = showSelfInkassToggle;
    this.DboContragents = contragents.filter(({ CorrType }) => [FL, UL, IP].includes(CorrType));
    this._contragents = contragents;
    // The user's own companies go first, as the first company is the one kept when all accounts
    // are chosen at once.
    this.Products = [...products.notVisired, ...products.visired].filter(({ Type }) => Type !== String(AccountTypes.CONVERSION));
    this.OwnCompanies = filterUnique(products.notVisired.map(({ ClientId }) => ClientId));
    this._staticProducts = this.Products;
    this.stmntDepthConditions = stmntDepthConditions;
    // The controls take their suggestions and hint from the lists above, so those must be filled
    // before this call.
    super.initialize();
    this.ShowCloseAccSwitcher = this.Products.some(isClosed);
    this.initializeProductsControlsForm(this.Products);
    // Needs the separate lists built in the line before. The default choice is made here while
    // nobody listens to `Products` yet, which is why the limits of the period are set explicitly
    // at the end.
    this._filteredProduct();
    this._controlsChangeSub();
    this.setMinMaxDateForAccountNumbersDateRange();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new MultiselectProductFormControlViewModel('Products', null, [], {
        label: 'Счета',
        required: true,
        multi: true,
        placeholder: 'Выберите счет',
        textChooseAllOptions: 'Все счета',
        hint: this._isOfSeveral ? 'В одной выписке могут быть счета только одной компании' : '',
      }),
      new SwitchToggleFormControlViewModel('ShowCloseAcc', false, { label: 'Показать закрытые счета' }),
      new AutocompleteInputFormControlViewModel('CorrFullName', null, this.DboContragents.map(toItem), {
        label: 'Контрагент',
        placeholder: 'Наименование или ИНН',
        resultValue: 'object',
      }),
      new DateRangeFormControlViewModel('AccountNumbersDateRange', () => DateRangeModel.getLastMonth(), {
        label: 'Период',
        maxDate: getBankNow,
      }),
      new CheckboxFormControlViewModel('AllRows', false),
      new SwitchToggleFormControlViewModel('SelfIncarceration', false, { label: 'Самоинкассация' }),
      ...this.setFilterControls(),
    ];
  }

  /** The fields that filter a list of statement lines. */
  setFilterControls(): FormControlViewModel[] {
    const directions = [
      new SelectItemModel('all', 'Все операции'),
      new SelectItemModel('incoming', 'Входящие'),
      new SelectItemModel('outgoing', 'Исходящие'),
    ];
    // Marked by hand to match the initial value "all" of the field below.
    directions[0].IsActive = true;
    const amount = { placeholder: '0,00', floatLabelMode: true, showFastButton: false };
    return [
      new TextFormControlViewModel('Search', '', { placeholder: 'Поиск по контрагенту, ИНН, назначению платежа', withClear: true }),
      new SelectFormControlViewModel('DocumentType', 'all', directions, { placeholder: 'Все операции', disableFormatter: true }),
      new DateFormControlViewModel('DocDate', null, {
        kwMask: { mask: '99.99.9999', isCanAddPositionWhenValueIsFull: true },
        showMessage: false,
        maxDate: getBankNow,
      }),
      new AmountFormControlViewModel('AmountFrom', null, { ...amount, label: 'Statement.SumFrom' }),
      new AmountFormControlViewModel('AmountTo', null, { ...amount, label: 'Statement.SumTo' }),
    ];
  }

  /** Also remembers the filter for the next time. */
  getMainFilterState(): MainFilterState {
    const period: DateRangeModel = this.getFormValue('AccountNumbersDateRange') ?? new DateRangeModel();
    const accounts = this.getFormValue('Products');
    const value = this.getFormValue('CorrFullName');
    // A counterparty chosen from the list gives its `Value`, typed text is taken as it is, and an
    // empty field becomes "". The search then tells an id from a typed name or number.
    const { id, inn, kpp, name } = findCounterparty(String(value?.Value ?? value ?? ''), this._contragents);
    storeFilter(period, id, accounts, Boolean(this.CloseAccMode.Value));
    return {
      date: { dateFrom: formatDateOnlyString(period.From), dateTo: formatDateOnlyString(period.To), type: period.Type },
      corrName: name,
      corInn: inn,
      corKpp: kpp,
      account: accounts ?? [],
      contragent: Boolean(name || inn),
    };
  }

  getAdditionalFilterState(): AdditionalFilterState {
    // Null, undefined and a numeric zero all become "", which means that the field doesn't filter.
    const read = (name: FilterControls) => this.getFormValue(name) || '';
    const amounts = [read('AmountFrom'), read('AmountTo')];
    // Limits entered the wrong way round are swapped: from 500 to 100 becomes from 100 to 500.
    // They are compared as numbers, since as text "1000" would come before "200". With only one
    // limit there is nothing to swap.
    if (amounts.every(Boolean) && parseNumber(amounts[0]) > parseNumber(amounts[1])) amounts.reverse();
    const [amountFrom, amountTo] = amounts;
    return { search: normalizeQuery(read('Search')), docType: read('DocumentType'), docDate: read('DocDate'), amountFrom, amountTo };
  }

  /**
   * Resets only the fields that filter the lines; accounts, period and counterparty stay as they
   * are.
   */
  setDefaultValue(update: boolean): void {
    for (const name of ['Search', 'DocDate', 'AmountFrom', 'AmountTo'] as const) this.setFormValue(name, '', update, false);
    this.setFormValue('DocumentType', 'all', update, false);
  }

  /** Chooses the account with which the filter opens. */
  preSetFormValue(accId?: string): void {
    // Searches closed accounts too, whichever are on offer now. An unknown id must return before
    // the flag is set, or the user's next choice would be taken for one made by the page.
    const account = this._staticProducts.find(({ Id }) => Id === String(accId));
    if (!account) return;
    this._isPreselecting = true;
    // Must come before the choice: the change of this field refills the list, and only then does
    // it contain a closed account.
    this.setFormValue('ShowCloseAcc', isClosed(account), true, false);
    this._chooseProducts(this._productsControl.ListItems.filter(({ Id }) => Id === account.Id));
  }

  /** Chooses the counterparty with which the filter opens, and the company's main ruble account. */
  preselectContragent(corrId: string): void {
    // 643 is the numeric ISO code of the ruble.
    const isMain = ({ CurrencyCode, Type }: ProductBaseModel) => Type === String(AccountTypes.PAYMENT) && CurrencyCode === '643';
    const [account] = SelectProductFormControlItemViewModel.prepareBaseData(this.Products.map(({ Model }) => Model).filter(isMain));
    if (!account) return;
    // Keeps the delayed reaction of the separate lists from clearing the counterparty set below,
    // if the account belongs to a company whose documents the user only approves.
    this._isPreselecting = true;
    this._chooseProducts([account]);
    const contragent = this._contragents.find(({ Id }) => Id === String(corrId));
    if (!contragent) return;
    this.setFormValue('CorrFullName', toItem(contragent), true, false);
    this.ShowAdvancedSettings = true;
  }

  /** The period may include every day on which at least one of the accounts was open; the bank leaves out the others for that day. */
  setMinMaxDateForAccountNumbersDateRange(): void {
    this.getControl('AccountNumbersDateRange')?.setOptions(this.getPeriodLimits(this.getFormValue('Products')));
  }

  getPeriodLimits(accounts?: Item[] | null): PeriodLimits {
    const products = (accounts ?? []).map(({ ProductModel }) => ProductModel as ProductBaseModel);
    // The empty array makes `flatMap` leave out accounts without that date, so the two lists can
    // be shorter than `products`.
    const times = (name: 'OpenDate' | 'CloseDate') => products.flatMap((product) => product[name]?.getTime() ?? []);
    const [opened, closed] = [times('OpenDate'), times('CloseDate')];
    // The last closing counts only if every account has a closing date; one without it moves the
    // limit to today. Accounts opened on 1 March 2020 and 15 June 2021, of which only the second
    // was closed, allow 1 March 2020 until today. Without any opening date there is no lower
    // limit. The checks of the length also keep `Math.min` and `Math.max` from returning infinity
    // for an empty list.
    return {
      minDate: opened.length ? new Date(Math.min(...opened)) : null,
      maxDate: closed.length && closed.length === products.length ? new Date(Math.max(...closed)) : getBankNow,
    };
  }

  prepareTotalTitle(rowsCount: number, isAllSelected: boolean, totalAmount: number): void {
    const selected = getCountForms(rowsCount, ['Выбран', 'Выбрано', 'Выбрано']);
    const all = isAllSelected && rowsCount > 1 ? this.translate('все') : '';
    const documents = getCountForms(rowsCount, ['документ', 'документа', 'документов']);
    // One currency is shown for the whole total: that of the first chosen account.
    this.Currency = (this.getFormValue('Products') as Item[] | null)?.[0]?.Currency;
    this.TotalAmount = totalAmount;
    // Five lines, all selected, give "Выбрано все 5 документов"; the word for "all" is left out
    // for a single line.
    this.Count = [this.translate(selected), all, rowsCount, this.translate(documents)].join(' ');
  }

  /** Separate lists of accounts for each company, in front ends that have room for them. */
  initializeProductsControlsForm(products: ProductListItemViewModel[]): void {
    const companies = filterUnique(products.map(({ ClientId }) => ClientId));
    const form = new HistoryAccountNumbersProductsFormViewModel();
    // Counts own companies by the accounts that are left. `OwnCompanies` may also name one that
    // had only conversion accounts, and such a company gets no list here.
    form.initialize(products, companies.filter((company) => this.OwnCompanies.includes(company)).length);
    this.productsControlsForm = form;
    // A choice in the separate lists is copied to `Products`, whose listener then applies the same
    // rules as for the single list.
    form
      .formValueChanges()
      .pipe(takeUntil(this.takeUntil$))
      .subscribe(() => this.setFormValue('Products', form.toModel().selectedProducts, true, false));
    // The delay lets only the last of several quick changes count, and it lets the listener of
    // `Products` finish first. That one may free the counterparty for ruble accounts, and this one
    // then locks it again if the accounts aren't the user's own.
    form.isNotVisiredProductsSelected$.pipe(debounceTime(quietTime), takeUntil(this.takeUntil$)).subscribe((isOwn) => {
      if (!isOwn && !this._isPreselecting) this._lockCounterparty(true);
      // The flag covers one reaction only; from the next one on, the choice counts as the user's.
      this._isPreselecting = false;
    });
  }

  override unsubscribeFromChanges(): void {
    this.productsControlsForm?.unsubscribeFromChanges();
    super.unsubscribeFromChanges();
  }

  /** Some of the accounts belong to companies whose documents the user only approves. */
  private get _isOfSeveral(): boolean {
    // True as soon as two accounts differ in their company, whether the user works for it or only
    // approves. With an empty list the callback never runs, so the missing first element does no
    // harm.
    return this.Products.some(({ ClientId }) => ClientId !== this.Products[0].ClientId);
  }

  private get _productsControl(): MultiselectProductFormControlViewModel {
    return this.ControlsMap.Products as MultiselectProductFormControlViewModel;
  }

  /** Offers either the open accounts or the closed ones. */
  private _filteredProduct(): void {
    const products = this._staticProducts.filter((product) => isClosed(product) === Boolean(this.CloseAccMode.Value));
    // The separate lists get their accounts first, because `_setProducts` ends by sending them a
    // choice that has to be among these.
    this.productsControlsForm?.updateControlsListItems(products);
    this._setProducts(products);
  }

  /** A single account is chosen by itself, and so is a single payment account beside the one for cards. */
  private _setProducts(products: ProductListItemViewModel[]): void {
    const control = this._productsControl;
    // The old choice may contain accounts that are no longer offered, so it is dropped before the
    // list is replaced.
    control.setValue(null, false, false);
    const offered = SelectProductFormControlItemViewModel.prepareBaseData(products.map(({ Model }) => Model));
    // With several companies the accounts are grouped under the name of the payee; for a single
    // one the heading would say nothing.
    if (this._isOfSeveral) for (const item of offered) item.GroupName = item.ProductviewModel.Payee ?? null;
    control.setItems(offered);
    const { ListItems: items } = control;
    const [payment, ofCards] = [AccountTypes.PAYMENT, AccountTypes.SPECIAL_CARD].map((type) =>
      items.filter(({ Type }) => Type === String(type)),
    );
    // Only exactly one account of each kind makes a pair. Two payment accounts, or a third account
    // of any type, leave the choice to the user.
    const isPair = items.length === 2 && payment.length === 1 && ofCards.length === 1;
    const chosen = items.length === 1 ? items : isPair ? payment : [];
    this._chooseProducts(chosen, chosen.length > 0);
  }

  /**
   * Sets the single list and passes the same items on to the separate ones, so that both show one
   * choice. Use it for every choice made by the page.
   */
  private _chooseProducts(items: Item[], change = true): void {
    this._productsControl.setValue(items, change, false);
    this.productsControlsForm?.changeProducts$.next(items);
  }

  private _controlsChangeSub(): void {
    const listen = <T>(name: FilterControls, act: (value: T) => void) =>
      this.valueChanges(name)
        .pipe(takeUntil(this.takeUntil$))
        .subscribe((value) => act(value));
    listen('AllRows', (value: boolean) => this.SelectAllRows.next(value));
    listen('SelfIncarceration', (value: boolean) => (this.ShowSelfIncarcerationList = value));
    listen('Products', (items: Item[] | null) => {
      // Has to come first: the lock is decided by the accounts that remain, and the limits read
      // them back from the control.
      const chosen = this._leaveOneCompany(items ?? []);
      // One account in another currency is enough to lock and clear the counterparty; a choice of
      // ruble accounts alone, or an empty one, frees it.
      this._lockCounterparty(chosen.some(({ Currency }) => !isRuble(Currency)));
      this.setMinMaxDateForAccountNumbersDateRange();
    });
    listen('ShowCloseAcc', (isClosedMode: boolean) => {
      // Without closed accounts the other mode would only show an empty list.
      if (!this.ShowCloseAccSwitcher) return;
      this.CloseAccMode.update(isClosedMode);
      this._filteredProduct();
    });
  }

  /**
   * A statement covers one company, but the phone's list offers the accounts of all. When the user adds another company's account, that
   * company is kept; when they choose all accounts, the first company is.
   */
  private _leaveOneCompany(items: Item[]): Item[] {
    const companyOf = ({ ProductModel }: Item) => (ProductModel as ProductBaseModel).clientId;
    const companies = filterUnique(items.map(companyOf));
    // With accounts 1 and 2 of company A chosen and 3 and 4 of company B on offer, adding 3 gives
    // three of four items. That is an addition, so the company other than the remembered A is
    // kept, and only account 3 remains. Four of four items mean that all were chosen, and A stays
    // as the first.
    const isAdded = companies.length > 1 && items.length < this._productsControl.ListItems.length;
    const [company] = isAdded ? companies.filter((other) => other !== this._company) : companies;
    // Remembered even when nothing has to be removed, as the next addition is compared with it. An
    // empty choice resets it to undefined.
    this._company = company;
    if (companies.length < 2) return items;
    const rest = items.filter((item) => companyOf(item) === company);
    // Set without announcing a change, since this already runs inside the listener for the same
    // control.
    this._productsControl.setValue(rest, false, false);
    return rest;
  }

  private _lockCounterparty(isLocked: boolean): void {
    const control = this.getControl('CorrFullName');
    // Only locking clears the value; freeing the field leaves what it holds. A counterparty left
    // in a locked field would still narrow the statement, and the user couldn't remove it.
    if (isLocked) control?.setValue(null, true, false);
    control?.setReadonly(isLocked);
  }
}

function isClosed({ Model }: ProductListItemViewModel): boolean {
  return Model.Status === ProductStatusType.CLOSE;
}

/**
 * The id becomes the item's value, by which `findCounterparty` later finds the entry again. The
 * short name stands in if the full one is empty.
 */
function toItem({ Fullname, Id, Inn, Name }: ContragentModel): SelectItemModel {
  const item = new SelectItemModel(Id, Fullname || Name, Inn);
  item.GroupName = 'Контрагенты';
  return item;
}

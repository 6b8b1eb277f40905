import { Directive, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import {
  AsyncSubject,
  catchError,
  count,
  debounceTime,
  EMPTY,
  finalize,
  forkJoin,
  map,
  merge,
  Observable,
  of,
  Subject,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';

import { RefreshComponentsList } from 'corvane/core/application/refresh-components-list';
import { RefreshEventService } from 'corvane/core/application/refresh-event.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { identifyTypes } from 'corvane/document/kinds/identify-types';
import { OperationListModel } from 'corvane/history/data/operation-list.model';
import { HistoryItemFactory, TransactionGroupViewModel } from 'corvane/history/groups/transaction-group.view-model';
import { HistoryService } from 'corvane/history/history.service';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import {
  PrintStatementsSettingsKeysEnum,
  StatementDepthConditionsModel,
} from 'corvane/history/statements/statement-depth-conditions.model';
import type { StatementSettingDto } from 'corvane/history/statements/statement-setting.dto';
import type { HistoryFilterModel } from 'corvane/history/view-models/history-filter.model';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { HistoryListViewModel } from 'corvane/history/view-models/history-list.view-model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';

/** An action that an empty list offers. */
export interface DefaultAction {
  name: string;
  caption: string;
  link: string;
}

const changePause = 100;

/** Base of the library's histories: loads the operations of a period, reloads them after changes, and filters them. */
@Directive()
export abstract class HistoryListBaseComponent implements OnInit, OnDestroy {
  @Input() defaultActions: DefaultAction[] = [];
  @Output() readonly routerAction = new EventEmitter<string>();

  readonly ListModel = this.createListModel();
  /** Applies the bank's limit for the periods of statements. */
  UseStatementSetup = true;
  Loading = true;
  hasFailed = false;
  /** The filter differs from the default one. */
  isResetFilterButton = false;
  /** For a list with items of its own. */
  factoryHistoryItem?: HistoryItemFactory;

  /** The list on the screen belongs to the present filter. */
  private _isAnswered = false;
  private _options?: HistoryListSettings;
  private _unregister?: () => void;
  private readonly _loads = new Subject<boolean>();
  /** Tell the callers of `init` how the running loading has ended. */
  private readonly _waiting: Subject<void>[] = [];
  private readonly _destroyed = new Subject<void>();

  constructor(
    protected readonly historyService: HistoryService,
    protected readonly productService: ProductService,
    protected readonly refreshEventService: RefreshEventService,
  ) {}

  get options(): HistoryListSettings {
    return (this._options ??= this.getHistoryDefaultOptions());
  }

  get CaptionForEmptyList(): string {
    return this.options.captionForEmptyList ?? '';
  }

  ngOnInit(): void {
    const { FilterModel } = this.ListModel;
    this.ListModel.initialize(this.options);
    this.ListModel.initializeFilterBarModel();
    // Only the last request counts: late answers for another period or company are dropped.
    this._loads
      .pipe(
        switchMap((isQuiet) => this._load(isQuiet).pipe(count())),
        takeUntil(this._destroyed),
      )
      .subscribe({ next: (answers) => this._endLoading(answers > 0), complete: () => this._endLoading(false) });
    merge(FilterModel.OnChangeDates.pipe(tap(() => (this.isResetFilterButton = true))), FilterModel.OnChangeReset)
      .pipe(takeUntil(this._destroyed))
      .subscribe(() => this._loads.next(false));
    FilterModel.OnChangeFilter.pipe(takeUntil(this._destroyed)).subscribe(({ DocType }) => {
      if (DocType) this.isResetFilterButton = true;
    });
    merge(this.productService.onProductChange(), this.historyService.onDocumentListChange())
      .pipe(debounceTime(changePause), takeUntil(this._destroyed))
      .subscribe(() => this._loads.next(true));
    this._unregister = this.registrateRefreshing();
    if (this.UseStatementSetup && !this.options.statementDisable) this._limitPeriod();
    this.init();
  }

  ngOnDestroy(): void {
    this._unregister?.();
    this._destroyed.next();
    this._destroyed.complete();
    this.ListModel.destroy();
  }

  /** Subclasses return their own defaults. */
  getHistoryDefaultOptions(): HistoryListSettings {
    return {
      dateRange: DateRangeModel.getCurrentMonth(),
      docParams: [],
      numberEntries: 1000,
      hasCheckBox: true,
      withoutGroups: false,
      captionForEmptyList: 'Вы ещё не совершали транзакций',
    };
  }

  /** The changes apply from the next loading on. */
  changeOption(changes: HistoryListSettings = {}): void {
    if (typeof changes.showFilter === 'boolean') this.ListModel.FilterModel.toggleShowFilter(changes.showFilter);
    this._options = { ...this.getHistoryDefaultOptions(), ...changes };
    this.ListModel.FilterModel.Options = this._options;
  }

  /** Loads at once. The stream yields when the list is shown, also by a later loading; after a failure it only completes. */
  init(changeLoading = true): Observable<void> {
    const shown = new AsyncSubject<void>();
    this._waiting.push(shown);
    this._loads.next(!changeLoading);
    return shown;
  }

  resetFilter(): void {
    this.ListModel.FilterModel.resetFilter();
    this.isResetFilterButton = false;
  }

  direct(link: string): void {
    this.routerAction.emit(link);
  }

  /** The returned stream yields when the list was read again, also after a failure. */
  protected registrateRefreshing(): () => void {
    return this.refreshEventService.register(() => {
      this.historyService.forget();
      return this._load(true).pipe(takeUntil(this._destroyed));
    }, [
      { component: RefreshComponentsList.History, isSame: true },
      { component: RefreshComponentsList.ProductPlates, isSame: false },
    ]);
  }

  protected getDocumentOnly(
    { Accounts, AllProduct = [], DateRange, DocParams = [] }: HistoryFilterModel,
    multiMode = true,
    refresh = false,
    numberOfEntries?: number,
  ): Observable<OperationListModel> {
    const range = DateRange ?? DateRangeModel.getCurrentMonth();
    return this.historyService.getDocumentListForIdenties(DocParams, range, multiMode, refresh, numberOfEntries).pipe(
      map((lists) => {
        const operations = new OperationListModel(range);
        operations.setItems(lists, [], Accounts?.length === AllProduct.length ? [] : Accounts, AllProduct);
        return operations;
      }),
    );
  }

  protected getStatementOnly({ Accounts = [], AllProduct = [], DateRange }: HistoryFilterModel): Observable<OperationListModel> {
    const range = DateRange ?? DateRangeModel.getCurrentMonth();
    return this.historyService.getStatementsForProducts(Accounts, range).pipe(
      map((statements) => {
        const operations = new OperationListModel(range);
        operations.setItems([], statements, Accounts, AllProduct);
        return operations;
      }),
    );
  }

  protected getDocumentsWithStatement({ Accounts, AllProduct = [], DateRange }: HistoryFilterModel): Observable<OperationListModel> {
    return this.historyService.getDocumentWithStatements({
      account: Accounts,
      docIdentity: this.options.docParams ?? [],
      dateRange: DateRange ?? DateRangeModel.getCurrentMonth(),
      productAll: AllProduct,
    });
  }

  /** The filter from the user's last visit, if the subclass saves it. */
  protected readFilterState(): Observable<HistoryFilterModel | undefined> {
    return of(undefined);
  }

  /** The products that the filter offers. */
  protected isOffered({ ProductType }: ProductBaseModel): boolean {
    return ProductType === ProductTypes.Account || ProductType === ProductTypes.Deposit;
  }

  protected createListModel(): HistoryListViewModel {
    return new HistoryListViewModel();
  }

  /** Limits the period to what the bank allows. */
  private _limitPeriod(): void {
    this.historyService
      .getStatementSetup()
      .pipe(
        catchError(() => of(undefined)),
        takeUntil(this._destroyed),
      )
      .subscribe((settings) => {
        const known = Array.isArray(settings) ? (settings as StatementSettingDto[]) : [];
        const limit = StatementDepthConditionsModel.find(known, PrintStatementsSettingsKeysEnum.AccNumbers);
        this.ListModel.FilterModel.limitPeriod(limit);
      });
  }

  private _load(isQuiet: boolean): Observable<unknown> {
    this._isAnswered &&= isQuiet;
    // The loader stays until the first answer, also if a reading in the background has replaced the first request.
    this.Loading = !this._isAnswered;
    this.hasFailed = false;
    return this.prepareFilter().pipe(
      switchMap(() => this.loadDocuments(this.ListModel.Filter)),
      tap((operations) => {
        this._isAnswered = true;
        this.hasFailed = false;
        this.loadDocumentsSuccess(operations);
      }),
      catchError(() => {
        // A list that is already on the screen stays there when it can't be updated.
        this.hasFailed = !this._isAnswered;
        return EMPTY;
      }),
      finalize(() => (this.Loading = false)),
    );
  }

  private _endLoading(isShown: boolean): void {
    this.Loading = false;
    for (const waiting of this._waiting.splice(0)) {
      if (isShown) waiting.next();
      waiting.complete();
    }
  }

  /** Before each loading: gives the filter the products, and the first time its saved state. */
  protected prepareFilter(): Observable<unknown> {
    const { FilterModel } = this.ListModel;
    const isFirst = !FilterModel.products.all.length;
    const { srcAccNumber } = this.options;
    return forkJoin({
      products: this.productService.getList({ catchErrors: false }),
      // If the saved filter can't be read, the list starts with the default one.
      state: isFirst ? this.readFilterState().pipe(catchError(() => of(undefined))) : of(undefined),
    }).pipe(
      tap(({ products: { AllProducts }, state }) => {
        const offered = AllProducts.filter(this.isOffered);
        if (isFirst) FilterModel.setProducts(offered, srcAccNumber ? [srcAccNumber] : state?.AccIds);
        else FilterModel.updateProducts(offered);
        if (state) FilterModel.fromModel(state);
      }),
    );
  }

  /** Reads the documents for the filter. */
  protected loadDocuments(filter: HistoryFilterModel): Observable<OperationListModel> {
    const { documentDisable, statementDisable } = this.options;
    if (documentDisable && statementDisable) return of(new OperationListModel(filter.DateRange ?? DateRangeModel.getCurrentMonth()));
    if (documentDisable) return this.getStatementOnly(filter);
    return statementDisable ? this.getDocumentOnly(filter) : this.getDocumentsWithStatement(filter);
  }

  protected loadDocumentsSuccess(operations: OperationListModel): void {
    const group = new TransactionGroupViewModel(operations.DateRange, this.options, this.factoryHistoryItem, this.ListModel.Filter);
    group.fromModel(operations);
    this.ListModel.setStartAmountForGroups(operations.Statements);
    this.ListModel.initOpenedGroupByData(group);
    this.ListModel.setItems(group.Items);
  }
}

/** All types of documents that a history of operations shows. */
export function getAvailableDocIdenties(): DocumentIdentity[] {
  return identifyTypes(HistoryModuleOptions.Instance.Basic.DocumentTypes);
}

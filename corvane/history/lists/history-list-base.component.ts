import { Directive, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { catchError, debounceTime, EMPTY, finalize, forkJoin, map, merge, Observable, of, Subject, switchMap, takeUntil, tap } from 'rxjs';

import { RefreshComponentsList } from 'corvane/core/application/refresh-components-list';
import { RefreshEventService } from 'corvane/core/application/refresh-event.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { identifyTypes } from 'corvane/document/kinds/identify-types';
import { OperationListModel } from 'corvane/history/data/operation-list.model';
import { TransactionGroupViewModel } from 'corvane/history/groups/transaction-group.view-model';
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

/** What can be done from an empty list. */
export interface DefaultAction {
  name: string;
  caption: string;
  link: string;
}

const changePause = 100;

/** What the histories of the library share: they load a period, follow what changes, and filter what they have. */
@Directive()
export abstract class HistoryListBaseComponent implements OnInit, OnDestroy {
  @Input() defaultActions: DefaultAction[] = [];
  @Output() readonly routerAction = new EventEmitter<string>();

  readonly ListModel = this.createListModel();
  /** The bank's limit for statements holds for the period of the list. */
  UseStatementSetup = true;
  Loading = true;
  hasFailed = false;
  /** The filter is another one than after a reset. */
  isResetFilterButton = false;

  /** What is on show answers what the filter asks for now. */
  private _isAnswered = false;
  private _options?: HistoryListSettings;
  private _unregister?: () => void;
  private readonly _loads = new Subject<boolean>();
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
    // Whatever asks for the list last gets it: a late answer to a former period or company is dropped.
    this._loads
      .pipe(
        switchMap((isQuiet) => this._load(isQuiet)),
        takeUntil(this._destroyed),
      )
      .subscribe();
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

  /** Each kind of list has its own. */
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

  /** The changes take effect with the next load. */
  changeOption(changes: HistoryListSettings = {}): void {
    if (typeof changes.showFilter === 'boolean') this.ListModel.FilterModel.toggleShowFilter(changes.showFilter);
    this._options = { ...this.getHistoryDefaultOptions(), ...changes };
  }

  init(isQuiet = false): void {
    this._loads.next(isQuiet);
  }

  resetFilter(): void {
    this.ListModel.FilterModel.resetFilter();
    this.isResetFilterButton = false;
  }

  direct(link: string): void {
    this.routerAction.emit(link);
  }

  /** Yields when the list has been read anew, or can't be. */
  protected registrateRefreshing(): () => void {
    return this.refreshEventService.register(() => {
      this.historyService.forget();
      return this._load(true).pipe(takeUntil(this._destroyed));
    }, [
      { component: RefreshComponentsList.History, isSame: true },
      { component: RefreshComponentsList.ProductPlates, isSame: false },
    ]);
  }

  protected getDocumentOnly({ Accounts, AllProduct = [], DateRange, DocParams = [] }: HistoryFilterModel): Observable<OperationListModel> {
    const range = DateRange ?? DateRangeModel.getCurrentMonth();
    return this.historyService.getDocumentListForIdenties(DocParams, range, true).pipe(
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

  /** The filter with which the user has left the list, if anybody keeps it. */
  protected readFilterState(): Observable<HistoryFilterModel | undefined> {
    return of(undefined);
  }

  /** What the filter offers to choose from. */
  protected isOffered({ ProductType }: ProductBaseModel): boolean {
    return ProductType === ProductTypes.Account || ProductType === ProductTypes.Deposit;
  }

  protected createListModel(): HistoryListViewModel {
    return new HistoryListViewModel();
  }

  /** Limits the period that can be chosen to what the bank allows. */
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
    // Until the first answer the list shows its wait, also when a quiet reading has taken the first one's place.
    this.Loading = !this._isAnswered;
    this.hasFailed = false;
    const { FilterModel } = this.ListModel;
    const isFirst = !FilterModel.products.all.length;
    const { srcAccNumber } = this.options;
    return forkJoin({
      products: this.productService.getList({ catchErrors: false }),
      // Without the kept filter the list starts with the default one.
      state: isFirst ? this.readFilterState().pipe(catchError(() => of(undefined))) : of(undefined),
    }).pipe(
      switchMap(({ products: { AllProducts }, state }) => {
        const offered = AllProducts.filter(this.isOffered);
        if (isFirst) FilterModel.setProducts(offered, srcAccNumber ? [srcAccNumber] : state?.AccIds);
        else FilterModel.updateProducts(offered);
        if (state) FilterModel.fromModel(state);
        return this.loadDocuments(FilterModel.FilterModel);
      }),
      tap((operations) => {
        this._isAnswered = true;
        this.hasFailed = false;
        this.loadDocumentsSuccess(operations);
      }),
      catchError(() => {
        // What is on the screen stays, although it couldn't be brought up to date.
        this.hasFailed = !this._isAnswered;
        return EMPTY;
      }),
      finalize(() => (this.Loading = false)),
    );
  }

  /** What the filter asks for. */
  protected loadDocuments(filter: HistoryFilterModel): Observable<OperationListModel> {
    const { documentDisable, statementDisable } = this.options;
    if (documentDisable && statementDisable) return of(new OperationListModel(filter.DateRange ?? DateRangeModel.getCurrentMonth()));
    if (documentDisable) return this.getStatementOnly(filter);
    return statementDisable ? this.getDocumentOnly(filter) : this.getDocumentsWithStatement(filter);
  }

  protected loadDocumentsSuccess(operations: OperationListModel): void {
    const group = new TransactionGroupViewModel(operations.DateRange, this.options, undefined, this.ListModel.Filter);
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

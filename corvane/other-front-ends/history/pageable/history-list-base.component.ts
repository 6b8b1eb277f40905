/*
 * Adds to the filtered list what surrounds its conditions: reading a page, counting documents for
 * the tabs, showing approvals and restoring the filter. pageFilter is shared by these steps:
 * paging and filter changes write its number, the request carries it, and the answer sets its
 * total. The filter comes back either from sessionStorage or from the server, as
 * isSaveFiltersOnBack decides, so that flag has to be set before the first loading. The base of
 * FilteredHistoryListComponent has the same name as the class here but is a different one.
 */
import { Directive } from '@angular/core';
import { catchError, forkJoin, map, merge, Observable, of, takeUntil, tap } from 'rxjs';

import { RefreshComponentsList } from 'corvane/core/application/refresh-components-list';
import { RefreshEventService } from 'corvane/core/application/refresh-event.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { identifyTypes } from 'corvane/document/kinds/identify-types';
import { getFasterPaymentTypes, isFasterPayment } from 'corvane/document/kinds/document-kind';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { HistoryFilterDto } from 'corvane/history/data/history-filter.dto';
import type { HistoryListPageableModel } from 'corvane/history/data/history-list.model';
import { DocumentCount, OperationListModel, OperationListPageableModel } from 'corvane/history/data/operation-list.model';
import { HistoryService } from 'corvane/history/history.service';
import { HistoryDocumentsGroups } from 'corvane/history/options/history-documents-groups.enum';
import type { HistoryFilterModel } from 'corvane/history/view-models/history-filter.model';
import { filterAmount } from 'corvane/history/view-models/history-item-filter';
import type { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { HistoryListViewModel } from 'corvane/history/view-models/history-list.view-model';
import type { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { FilteredHistoryListComponent, isNumberSearch } from './filtered-history-list.component';
import { PageableHistoryListViewModel } from './pageable-history-list.view-model';

interface ApprovableDocument extends DocumentBaseModel {
  AccId?: string | number;
  Amount?: number;
  Contragent?: { Fullname?: string; Inn?: string };
}

/** The part of the filter that is saved; the rest doesn't change. */
type FilterState = Pick<
  HistoryFilterModel,
  'AmountFrom' | 'AmountTo' | 'DateRange' | 'DocType' | 'Search' | 'SearchDocNumber' | 'StatusType'
> & { Products?: string[] };

/** Accounts that are only used for currency exchange. */
const conversion = String(AccountTypes.CONVERSION);

/** A filter from the server always opens this tab. */
const savedTab = 'outgoing';

const { Payments, SbpB2b } = HistoryDocumentsGroups;

/** A history that the server filters and divides into pages. Its filter can be saved for the next visit. */
@Directive()
export abstract class HistoryListBaseComponent extends FilteredHistoryListComponent {
  /** The filter is saved on the server. */
  isSaveFiltersOnBack = false;
  /** Such a page locks no fields for transfers to cards. */
  isAdaptive = false;
  /**
   * The first page has the number 0. The total is the sum over all lists of the last answer.
   */
  readonly pageFilter = { size: 20, number: 0, total: 0 };

  /**
   * Undefined before the first reading, and also when nothing is saved or the reading has failed.
   */
  protected _historyFiltersFromBack?: HistoryFilterDto;
  /** What `init` still has to restore. Other loadings leave the filter as the user has set it. */
  private _restoring?: { isSetProducts: boolean; isSetDefaultFilterValues: boolean };

  constructor(
    historyService: HistoryService,
    productService: ProductService,
    refreshEventService: RefreshEventService,
    protected readonly _userService: UserCorporateService,
  ) {
    super(historyService, productService, refreshEventService);
  }

  override ngOnInit(): void {
    super.ngOnInit();
    const { FilterModel, destroy$ } = this.ListModel;
    merge(FilterModel.OnChangeFilter, FilterModel.OnChangeDates)
      .pipe(takeUntil(destroy$))
      .subscribe(() => {
        // The state is saved before the loading, so it doesn't depend on the answer. The number
        // goes back to 0, as the old page may lie beyond the new result. super.init is used
        // because this class's own init would restore the saved filter over the user's change.
        this.updateFilterState();
        this.pageFilter.number = 0;
        if (this.options.withPageable) super.init();
      });
  }

  /** Also applies the filter that is saved on the server. Without `isSetProducts` the saved accounts aren't chosen again. */
  override init(changeLoading = true, isSetProducts = true, isSetDefaultFilterValues = true): Observable<void> {
    // A wish to choose the accounts stays until it is carried out: if a refresh calls init(true,
    // false) while the first loading still waits for the filter, isSetProducts remains true.
    // isSetDefaultFilterValues comes from the last call alone.
    this._restoring = { isSetProducts: isSetProducts || Boolean(this._restoring?.isSetProducts), isSetDefaultFilterValues };
    return super.init(changeLoading);
  }

  override getHistoryDefaultOptions(): HistoryListSettings {
    // With isHistoryV2 off, _readPage writes its conditions with getAdditionalV1. A subclass or
    // the options have to turn the second version on.
    return { ...super.getHistoryDefaultOptions(), captionForEmptyList: 'Пока здесь нет платежей', isHistoryV2: false };
  }

  /**
   * Passes by this class's init, so the filter isn't restored again. The number isn't compared
   * with the total.
   */
  toPage(number: number): void {
    this.pageFilter.number = number;
    super.init();
  }

  /** The types that belong to a group in the filter. */
  getGroupDocs(docType?: string): string[] {
    // Payments means each offered type but card_b2c_transfer. One type of faster payment stands
    // for that whole family, another single type for itself, and no type for all that the filter
    // offers.
    const offered: string[] = this.ListModel.FilterModel.getModuleDocumentTypes();
    if (docType === Payments) return offered.filter((type) => type !== DocumentTypes.card_b2c_transfer);
    if (docType === SbpB2b || isFasterPayment(docType)) return getFasterPaymentTypes();
    return docType ? [docType] : offered;
  }

  /**
   * A type other than Payments is passed on as it is, so a missing one must be replaced
   * beforehand; _readApprovals does that with Payments.
   */
  getDocIdentityForApproveRequirements(docType?: string): DocumentIdentity[] {
    const types = docType === Payments ? [DocumentTypes.doc_platpor_curr, DocumentTypes.doc_platpor] : [docType as DocumentTypes];
    return identifyTypes(types);
  }

  /** Filters approvals in the app, as the server always sends all of them. */
  filteringApproveDocument(
    lists: HistoryListPageableModel[],
    filter: HistoryFilterModel,
  ): { result: HistoryListPageableModel[]; count: number } {
    // Page is set explicitly on what withDocuments returns, so the paging data stays with the
    // list. The count is taken after the filtering and so agrees with what is shown.
    const result = lists.map((list) =>
      Object.assign(list.withDocuments(list.Documents.filter((document) => isWanted(document, filter))), { Page: list.Page }),
    );
    return { result, count: result.reduce((sum, { Documents }) => sum + Documents.length, 0) };
  }

  /** Transfers to cards can't be filtered by account or name. It is up to the page to unlock these fields for another type. */
  setCardB2CControlsReadonly(): void {
    const { Filter, FilterModel } = this.ListModel;
    if (Filter.DocType !== DocumentTypes.card_b2c_transfer) return;
    FilterModel.getControl('Products')?.setDisabled(true, { emitEvent: false });
    FilterModel.getControl('Search')?.setReadonly(true, { emitEvent: false });
  }

  /** Applies the filter that was last read from the server, or the default one if none is saved there. */
  updateFilterModelFromBack(isSetDefaultStatusType = false, isSetDefaultFilterValues = true): void {
    const { FilterModel } = this.ListModel;
    const saved = this._historyFiltersFromBack;
    // With a saved filter the control is set and locked, and the default values aren't touched.
    FilterModel.setFormValue('IsSaveFilters', Boolean(saved), false, false);
    FilterModel.getControl('IsSaveFilters')?.setReadonly(Boolean(saved), { emitEvent: false });
    if (saved) return this.setFilterControlsFromState(readSavedFilter(saved));
    if (!isSetDefaultFilterValues) return;
    FilterModel.setDefaultValue(isSetDefaultStatusType);
    // A list of one account chooses that account again after the defaults have been set.
    if (this.options.srcAccNumber) this._chooseAccounts();
    this.pageFilter.number = 0;
  }

  /** Sets all but the accounts. */
  setFilterControlsFromState(state: HistoryFilterModel): void {
    if (state.StatusType) this.ListModel.FilterModel.selectedType(state.StatusType);
    this.ListModel.FilterModel.fromModel(state);
  }

  updateFilterState(): void {
    if (!this.options.saveState) return;
    const { AccIds, AmountFrom, AmountTo, DateRange, DocType, Search, SearchDocNumber, StatusType } = this.ListModel.Filter;
    // The ids of the accounts are stored under Products, and getFilterState turns that back into
    // AccIds. Undefined values vanish in JSON and are simply missing when read.
    const state: FilterState = { AmountFrom, AmountTo, DateRange, DocType, Search, SearchDocNumber, StatusType, Products: AccIds };
    sessionStorage.setItem(this._stateName, JSON.stringify(state));
  }

  getFilterState(): HistoryFilterModel | undefined {
    const saved = this.options.saveState && sessionStorage.getItem(this._stateName);
    if (!saved) return undefined;
    const { Products, ...state } = JSON.parse(saved) as FilterState;
    // JSON gives back a plain object without the methods of DateRangeModel, and dates in it come
    // back as texts, so the range is built anew. isWanted, for one, calls isInRange on it.
    return { ...state, AccIds: Products, DateRange: new DateRangeModel({ from: state.DateRange?.From, to: state.DateRange?.To }) };
  }

  protected override createListModel(): HistoryListViewModel {
    // Looks at the defaults and not at this.options. A subclass with pages therefore has to set
    // withPageable in getHistoryDefaultOptions, because loadDocumentsSuccess calls setCount on the
    // paged model.
    return this.getHistoryDefaultOptions().withPageable ? new PageableHistoryListViewModel() : new HistoryListViewModel();
  }

  protected override readFilterState(): Observable<HistoryFilterModel | undefined> {
    // The two places exclude each other: when the server keeps the filter, prepareFilter restores
    // it and sessionStorage isn't read.
    return of(this.isSaveFiltersOnBack ? undefined : this.getFilterState());
  }

  protected override prepareFilter(): Observable<unknown> {
    // Once the filter is restored, changes of the page or the filter come through here without
    // reading it from the server again.
    if (!this._restoring || !this.isSaveFiltersOnBack) return super.prepareFilter();
    const { isSetDefaultFilterValues, isSetProducts } = this._restoring;
    // Goes on once both have completed. A failed reading of the filter counts as none saved. If
    // super.prepareFilter fails, tap is skipped and _restoring stays set for the next loading.
    return forkJoin([this.historyService.getHistoryFilterValues().pipe(catchError(() => of(undefined))), super.prepareFilter()]).pipe(
      tap(([saved]) => {
        this._restoring = undefined;
        this._historyFiltersFromBack = saved;
        // The tab decides whether one account or several can be chosen, and the period starts a loading: the accounts go in between.
        if (saved) this.ListModel.FilterModel.selectedType(savedTab);
        if (isSetProducts) this._chooseAccounts(saved?.accNumber?.split(';'));
        this.updateFilterModelFromBack(isSetProducts, isSetDefaultFilterValues);
      }),
    );
  }

  protected override registrateRefreshing(): () => void {
    const { Dashboard, History, ProductPlates } = RefreshComponentsList;
    return this.refreshEventService.register(
      () => {
        this.historyService.forget();
        // False leaves the chosen accounts alone, unless an earlier init still has to set them.
        return this.init(true, false);
      },
      [History, ProductPlates, Dashboard].map((component) => ({ component, isSame: component === History })),
    );
  }

  protected override getDocumentOnly(
    filter: HistoryFilterModel,
    multiMode?: boolean,
    refresh?: boolean,
    numberOfEntries = this.options.numberEntries,
  ): Observable<OperationListModel> {
    return super.getDocumentOnly(filter, multiMode, refresh, numberOfEntries);
  }

  /**
   * Type is compared with a text, which is why the enum's value is converted with String above.
   */
  protected override isOffered({ ProductType, Type }: AccountModel): boolean {
    return ProductType === ProductTypes.Account && Type !== conversion;
  }

  /** A document that was executed is only shown together with its statement line. */
  protected override getDocumentsWithStatement({
    Accounts = [],
    AllProduct = [],
    DateRange,
  }: HistoryFilterModel): Observable<OperationListModel> {
    const dateRange = DateRange ?? DateRangeModel.getCurrentMonth();
    const { To } = dateRange;
    // An account opened after the end of the period can't have documents in it, so it isn't asked
    // for. Accounts without an opening date stay, and so do all of them if the period has no end.
    const load = this.historyService.getDocumentWithStatements({
      account: Accounts.filter(({ OpenDate }) => !OpenDate || !To || OpenDate <= To),
      docIdentity: this.options.docParams ?? [],
      dateRange,
      productAll: AllProduct,
      getBalancesByDay: true,
    });
    // An item with neither a transaction nor a document stays as well, as its missing status
    // differs from "end".
    const isToBeShown = ({ Document, Transaction }: TransactionItemModel) =>
      Boolean(Transaction) || Document?.Status.Status !== DocumentStatuses.end;
    return load.pipe(map((operations) => Object.assign(operations, { Items: operations.Items.filter(isToBeShown) })));
  }

  protected override loadDocuments(filter: HistoryFilterModel): Observable<OperationListModel> {
    if (!this.options.withPageable) return super.loadDocuments(filter);
    // Approvals come from a request of their own, which takes no page number.
    return filter.StatusType === 'docvisa' ? this._readApprovals(filter) : this._readPage(filter);
  }

  protected override loadDocumentsSuccess(operations: OperationListModel): void {
    super.loadDocumentsSuccess(operations);
    if (operations instanceof OperationListPageableModel) {
      // Each list brings its own total, so 20 and 5 give 25. A list without Page adds 0.
      this.pageFilter.total = operations.HistoryLists.reduce((sum, list) => sum + ((list as HistoryListPageableModel).Page?.total ?? 0), 0);
      (this.ListModel as PageableHistoryListViewModel).FilterModel.setCount(operations.CountList);
    }
    if (!this.isAdaptive) this.setCardB2CControlsReadonly();
  }

  /** The key for the saved filter of this list. Class names can't be used, as the production build shortens them. */
  private get _stateName(): string {
    // Types a and b without an account give "history_filter_a,b_". Lists with the same types and
    // the same account share one entry.
    const types = this.options.docParams?.map(({ DocType }) => DocType).join(',');
    return `history_filter_${types ?? ''}_${this.options.srcAccNumber ?? ''}`;
  }

  /** The list of one account stays with that account. */
  private _chooseAccounts(numbers?: string[]): void {
    const { FilterModel } = this.ListModel;
    const { srcAccNumber } = this.options;
    // The account of the list wins over the numbers from a saved filter.
    FilterModel.setProducts(FilterModel.products.all, srcAccNumber ? [srcAccNumber] : numbers);
  }

  private _readPage(filter: HistoryFilterModel): Observable<OperationListModel> {
    const dateRange = filter.DateRange ?? DateRangeModel.getCurrentMonth();
    const [dateFrom, dateTo] = [dateRange.From, dateRange.To].map((date) => formatDateOnlyString(date));
    const docIdentity = identifyTypes(this.getGroupDocs(filter.DocType) as DocumentTypes[]);
    // AccIds tells whether accounts are chosen. If none are, the list is emptied, so that neither
    // the request nor the conditions name an account.
    const accounts = filter.AccIds?.length ? filter.Accounts : [];
    const wanted = { ...filter, Accounts: accounts };
    const options = { account: accounts, productAll: filter.AllProduct, docIdentity, dateRange, page: this.pageFilter };
    const period = { dateFrom, dateTo };
    // The counters take days as YYYYMMDD, while the page takes YYYY-MM-DD.
    const days = { dateFrom: dateFrom.replaceAll('-', ''), dateTo: dateTo.replaceAll('-', '') };
    // Tabs without a condition are left out, as they would count all documents.
    const tabs = this.ListModel.FilterModel.StatusType.filter(({ Value }) => !['all', 'incoming', 'outgoing'].includes(Value));
    // Each tab asks once for each type: two tabs and three types give up to six requests. Those
    // with an empty condition are dropped.
    const counts = tabs.map(({ Value: statusType }) => ({
      statusType,
      documentsCountList: docIdentity
        .map(({ DocModule: docModule, DocType: docType }) => ({
          ...{ docModule, docType, ...days, filter: this.getCountAdditional(wanted, statusType, docType) },
        }))
        .filter((request) => request.filter),
    }));
    // The second version takes one entry for each tab, with the conditions of its types joined by
    // commas, and a tab without requests is left out. The first version takes a flat list with one
    // entry for each tab and type, so the numbers in its answer still have to be added up.
    if (this.options.isHistoryV2)
      return this.historyService.getDocumentPageableWithCountV2(
        { ...options, filter: { ...period, additional: this.getAdditionalV2(wanted) } },
        counts
          .filter(({ documentsCountList }) => documentsCountList.length)
          .map((count) => ({ ...count, ...days, filter: count.documentsCountList.map((request) => request.filter).join() })),
      );
    return this.historyService
      .getDocumentPageableWithCount(
        { ...options, filter: { ...period, additional: this.getAdditionalV1(wanted) } },
        counts.flatMap(({ documentsCountList, statusType }) => documentsCountList.map((request) => ({ statusType, ...request }))),
      )
      .pipe(map((operations) => Object.assign(operations, { CountList: joinCounts(operations.CountList) })));
  }

  private _readApprovals(filter: HistoryFilterModel): Observable<OperationListModel> {
    const dateRange = filter.DateRange ?? DateRangeModel.getCurrentMonth();
    return this.historyService
      .getApproveRequirements({ docIdentity: this.getDocIdentityForApproveRequirements(filter.DocType ?? Payments), dateRange })
      .pipe(
        map((list) => {
          const { count, result } = this.filteringApproveDocument([list], filter);
          const operations = new OperationListPageableModel(dateRange);
          // This request only tells the number for "docvisa", so no other tab gets one here.
          operations.setItems(result, [], [], filter.AllProduct ?? [], [{ statusType: 'docvisa', count }]);
          return operations;
        }),
      );
  }
}

export function readSavedFilter({
  accNumber,
  amountBegin,
  amountEnd,
  dateBegin,
  dateEnd,
  documentNumber,
  documentType,
  nameOrInn,
}: HistoryFilterDto): HistoryFilterModel {
  // An amount that is read as 0 or NaN becomes undefined and so sets no limit. Several account
  // numbers come as one text: "1;2" gives 1 and 2.
  return {
    AccIds: accNumber?.split(';'),
    AmountFrom: parseNumber(amountBegin) || undefined,
    AmountTo: parseNumber(amountEnd) || undefined,
    DateRange: new DateRangeModel({ from: dateBegin, to: dateEnd }),
    DocType: documentType,
    Search: nameOrInn,
    SearchDocNumber: documentNumber,
    StatusType: savedTab,
  };
}

/** Adds up the numbers of all types for each tab. */
function joinCounts(counts: DocumentCount[]): DocumentCount[] {
  // Counts of 3 and 4 for the same tab become 7. The Map keeps the tabs in the order in which they
  // first appear.
  const sums = new Map<string | undefined, number>();
  for (const { count, statusType } of counts) sums.set(statusType, (sums.get(statusType) ?? 0) + count);
  return [...sums].map(([statusType, count]) => ({ statusType, count }));
}

function isWanted(document: ApprovableDocument, filter: HistoryFilterModel): boolean {
  const { Accounts = [], DateRange, DocType, Search, SearchDocNumber } = filter;
  const { Fullname = '', Inn = '' } = document.Contragent ?? {};
  // Chooses the field as the server's conditions do, so the same text finds an INN or a name on
  // this tab too.
  const searched = isNumberSearch(Search ?? '', DocType) ? Inn : Fullname;
  // All conditions must hold. Ids are compared as texts, because AccId may be a number. The filter
  // has to bring its accounts: some() is false for an empty list, so without them no document
  // passes. A document without a date isn't held back by the period.
  return (
    filterAmount(document, filter) &&
    (!Search || searched.toLowerCase().includes(Search.toLowerCase())) &&
    (!document.DocDate || !DateRange || DateRange.isInRange(document.DocDate)) &&
    Accounts.some(({ Id }) => String(Id) === String(document.AccId)) &&
    (!SearchDocNumber || document.DocNumber === SearchDocNumber) &&
    document.Status.SignStatus === DocumentSignStatuses.for_approval
  );
}

import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, OnInit, Output, ViewChild } from '@angular/core';
import { IonContent, IonRefresher, IonRefresherContent, RefresherCustomEvent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable, Subject, Subscription, takeUntil, tap } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { Reading, ReadingState } from 'corvane/core/http-requests/reading';
import { OpenLayersService } from 'corvane/core/modals/layers/open-layers.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { BudgetSigningService, SigningWay } from 'corvane/document/budget-signing/budget-signing.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryItemActionViewModel } from 'corvane/history/view-models/history-item-action.view-model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { VirtualScrollComponent, VirtualScrollPosition } from 'corvane/shared/components/load-more/virtual-scroll.component';
import { BottomTabsService } from 'corvane/shared/components/navigate-bar/bottom-tabs.service';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { FinanceAnalyticsComponent } from '../statement/analytics/finance-analytics.component';
import { DocFilterComponent } from './doc-filter.component';
import { DocFilter, isDocFilterEmpty, passesDocFilter } from './doc-filter.model';
import { HistoryItemComponent } from './history-item.component';
import { DayPart, groupByDays } from './operation-days';
import { OperationSelection } from './operation-selection';
import { createTabs, OperationTabName, tabRules } from './operation-tabs';

type Item = TransactionListItemViewModel;

const tabsOfMoney: OperationTabName[] = ['all', 'incoming', 'outgoing'];

/** The company's operations in a period, in six tabs. Several operations can be signed, sent or printed together. */
@Component({
  selector: 'app-history-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CalendarInChipComponent,
    CustomButtonComponent,
    CustomChipComponent,
    DateFormatPipe,
    DocFilterComponent,
    FinanceAnalyticsComponent,
    HistoryItemComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    LoadStateComponent,
    TranslatePipe,
    VirtualScrollComponent,
  ],
  providers: [BudgetSigningService],
  templateUrl: './history-list.component.html',
  styleUrl: './history-list.component.scss',
})
export class HistoryListComponent implements OnInit, OnDestroy {
  @Input() isMultiselection = false;
  @Output() readonly isMultiselectionChange = new EventEmitter<boolean>();
  @Output() readonly onFilterChange = new EventEmitter<void>();
  /** Emits when another page has asked for one of the tabs. */
  @Output() readonly onTabWanted = new EventEmitter<void>();

  @ViewChild(VirtualScrollComponent) virtualScroll?: VirtualScrollComponent<DayPart>;

  readonly reading = new Reading(() => this.getTransactions(), {
    changes$: this._historyList.refresh$,
    // The rest of the list moves no row that is there already, and without it not all operations can be selected.
    isHeld: () => this.isMultiselection && !this.isGrowing,
    show: (items) => this._show(items),
  });
  /** Only the latest days are shown, as the others are still being read. */
  isGrowing = false;
  /** The latest days are shown before the others have come. If they have no operations, the list still counts as loading. */
  readonly state: ReadingState = createState(this);
  /** The tabs with the numbers of their operations. */
  readonly historySegments = createTabs();
  historyItems = sortIntoTabs([]);
  itemsWithDates: DayPart[] = [];
  /** The part of the list that is drawn now. */
  virtualItems: DayPart[] = [];
  scrollTop?: VirtualScrollPosition;

  accounts: AccountModel[] = [];
  /** The accounts and the period of the totals above the list. */
  financeAnalytics: { accounts?: AccountModel[]; dateRange?: DateRangeModel } = {};
  historyDefaultPeriod = DateRangeModel.getLastMonth();
  /** Undefined for the last month. */
  selectedPeriod?: DateRangeModel;
  docFilter?: DocFilter;
  showDocumentsFilterModal = false;

  readonly selection = new OperationSelection();

  protected readonly mainAction: string = DocumentActions.sign_and_send;
  protected tab: OperationTabName = 'all';

  /** The refresher that spins until the list has been read again. */
  private _refresher?: RefresherCustomEvent['target'];
  private _back?: Subscription;
  private _readingLatest?: Subscription;
  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _documents: TemplateRouteResolver,
    private readonly _goBack: GoBackService,
    private readonly _historyList: HistoryListService,
    private readonly _signing: BudgetSigningService,
    private readonly _layers: OpenLayersService,
  ) {}

  get isDocsLoading(): boolean {
    return this.reading.isWaiting;
  }

  /** True if the user has filtered by more than the period, which has its own chip. */
  get isDocFilterApplied(): boolean {
    return this.docFilter !== undefined && !isDocFilterEmpty({ ...this.docFilter, period: undefined });
  }

  /**
   * The totals include all operations of the period, so they are hidden above a filtered list.
   * They stay, faded, above a selection: whatever vanished there would move the rows under the finger that holds one.
   */
  get hasTotals(): boolean {
    return !this.isDocFilterApplied && tabsOfMoney.includes(this.tab);
  }

  get isAllSelected(): boolean {
    return this.selection.multiselectedItems.length === this.historyItems[this.tab].length;
  }

  ngOnInit(): void {
    this.listenToEvents();
    this.getHistory();
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
    this._back?.unsubscribe();
    this._readingLatest?.unsubscribe();
  }

  /** Called when the page is on the screen again. */
  enter(): void {
    this.reading.resume();
  }

  leave(): void {
    this.reading.end();
    this._endRefresh();
    this.resetMultiselection();
  }

  /** Reads the operations for the filter, by default those of the last month. */
  getHistory(): void {
    this.financeAnalytics = {};
    this.fillTabsWithTransactions([]);
    this.isGrowing = false;
    this.reading.readAnew();
  }

  historyTabChange(tab: OperationTabName): void {
    this.resetMultiselection();
    this.virtualScroll?.scrollToTop();
    this.tab = tab;
    for (const segment of this.historySegments) segment.isActive = segment.name === tab;
    this.setDatesForHistoryTab(this.historyItems[tab]);
  }

  /** Changing the period keeps the other filters. */
  changePeriod(period: DateRangeModel): void {
    this.applyDocFilter({ ...this.docFilter, period });
  }

  /** Removes an account from the filter. Without the last one, the operations of all accounts are shown. */
  showOthers(account: ProductBaseModel): void {
    this.applyDocFilter({ ...this.docFilter, products: this.docFilter?.products?.filter((other) => other !== account) });
  }

  switchDocumentsFilter(): void {
    this.showDocumentsFilterModal = !this.showDocumentsFilterModal;
  }

  getDocumentsFilterResults(filter: DocFilter): void {
    this.showDocumentsFilterModal = false;
    this.applyDocFilter(filter);
  }

  applyDocFilter(filter: DocFilter): void {
    this.resetMultiselection();
    this.docFilter = isDocFilterEmpty(filter) ? undefined : filter;
    this.selectedPeriod = filter.period;
    this.scrollTop = { top: 0, start: 0 };
    this.onFilterChange.emit();
    this.getHistory();
  }

  /** Reads the last month again, or with `withFilter` the current filter. */
  refreshList(withFilter = false): void {
    this.resetMultiselection();
    if (withFilter) this.reading.refresh();
    else this.applyDocFilter({});
  }

  /** Called when the user pulls the list down. */
  doRefresh({ target }: RefresherCustomEvent): void {
    this._refresher = target;
    this._historyList.renew();
  }

  activateMultiselection(): void {
    if (this.isMultiselection) return;
    this._setMultiselection(true);
    BottomTabsService.hideTabs();
    this._back = this._goBack.goBackEvent.subscribe(() => this.resetMultiselection());
  }

  resetMultiselection(): void {
    this._back?.unsubscribe();
    this.selection.clear();
    if (!this.isMultiselection) return;
    this._setMultiselection(false);
    BottomTabsService.showTabs();
    // The tabs appear where the actions were: the second tap of a double tap would open another page.
    this._layers.shield();
    this.reading.refresh();
  }

  selectItem(item: Item): void {
    if (this.isMultiselection) this.selection.toggle(item);
    else this._documents.toDetailDocument(item);
  }

  switchSelectAll(): void {
    if (this.isAllSelected) this.resetMultiselection();
    else this.selection.selectAll(this.historyItems[this.tab]);
  }

  /** Applies the action to the selected operations that offer it. */
  applyAction({ Action }: HistoryItemActionViewModel): void {
    const items = this.selection.offering(Action);
    if (Action === DocumentActions.sign_on_client || Action === DocumentActions.sign_and_send) {
      this._sign(Action === DocumentActions.sign_and_send ? 'signAndSend' : 'sign', items);
      return;
    }
    if (Action === DocumentActions.print) this._documents.printDocument(items.map(({ Id }) => Id));
    // A failure has already been shown.
    if (Action === DocumentActions.send) this._documents.sendDocuments(items).subscribe({ error: () => undefined });
    this.resetMultiselection();
  }

  protected listenToEvents(): void {
    this._historyList.selectedTab$.pipe(takeUntil(this._destroyed)).subscribe((wanted) => {
      const segment = this.historySegments.find(({ name }) => name === wanted);
      if (!segment) return;
      const { wantedAccount } = this._historyList;
      this._historyList.wantedAccount = undefined;
      this._historyList.selectedTab$.next('');
      this.historyTabChange(segment.name);
      // Resets the user's former filter, so that the list shows as many operations as the link has announced.
      if (wantedAccount || this.docFilter) this.applyDocFilter(wantedAccount ? { products: [wantedAccount] } : {});
      this.onTabWanted.emit();
    });
  }

  protected getTransactions(): Observable<Item[]> {
    const { docFilter: filter } = this;
    this.historyDefaultPeriod = DateRangeModel.getLastMonth();
    if (this.isDocsLoading) this._readLatest();
    return this._historyList.getHistoryList(filter?.period ?? this.historyDefaultPeriod).pipe(
      map((items) => (filter ? items.filter((item) => passesDocFilter(item, filter)) : items)),
      tap({ error: () => this._endRefresh() }),
    );
  }

  protected fillTabsWithTransactions(items: Item[]): void {
    this._sortIntoTabs(items);
    for (const segment of this.historySegments) segment.count = segment.name === 'all' ? 0 : this.historyItems[segment.name].length;
  }

  protected setDatesForHistoryTab(items: Item[]): void {
    this.itemsWithDates = groupByDays(items);
  }

  /** A late answer only resets the selection that it belongs to. */
  private _sign(way: SigningWay, items: Item[]): void {
    const chosen = this.selection.multiselectedItems;
    this._signing
      .run(way, items, () => this.selection.multiselectedItems === chosen && this.resetMultiselection())
      .pipe(takeUntil(this._destroyed))
      .subscribe({ error: () => undefined });
  }

  /** Must be requested first, as it would otherwise wait behind the complete list. Not used with a filter, as the results may be older. */
  private _readLatest(): void {
    this._readingLatest?.unsubscribe();
    if (this.isDocFilterApplied) return;
    this._readingLatest = this._historyList.getLatest(this.selectedPeriod ?? DateRangeModel.getLastMonth()).subscribe({
      next: (items) => {
        if (!this.reading.isWaiting || !items.length) return;
        this.isGrowing = true;
        this._sortIntoTabs(items);
      },
      // If the complete list can't be read either, that request shows the error.
      error: () => undefined,
    });
  }

  private _sortIntoTabs(items: Item[]): void {
    this.historyItems = sortIntoTabs(items);
    this.setDatesForHistoryTab(this.historyItems[this.tab]);
    this.selection.renew(items);
  }

  private _show(items: Item[]): void {
    this._readingLatest?.unsubscribe();
    this._endRefresh();
    this.isGrowing = false;
    // A new array also for the same accounts, as their totals have changed.
    this.accounts = [...this._historyList.accounts];
    this.financeAnalytics = { accounts: this.accounts, dateRange: this.selectedPeriod ?? this.historyDefaultPeriod };
    this.fillTabsWithTransactions(items);
  }

  private _endRefresh(): void {
    void this._refresher?.complete();
    this._refresher = undefined;
  }

  private _setMultiselection(isOn: boolean): void {
    this._endRefresh();
    this.isMultiselection = isOn;
    this.isMultiselectionChange.emit(isOn);
  }
}

function createState(list: Pick<HistoryListComponent, 'itemsWithDates' | 'reading'>): ReadingState {
  return {
    get error() {
      return list.reading.error;
    },
    get isWaiting() {
      return list.reading.isWaiting && !list.itemsWithDates.length;
    },
    get isEmpty() {
      return !list.reading.isWaiting && !list.itemsWithDates.length;
    },
    read: () => list.reading.read(),
  };
}

function sortIntoTabs(items: Item[]): Record<OperationTabName, Item[]> {
  const tabs = Object.entries(tabRules).map(([name, isIn]) => [name, items.filter(isIn)]);
  return Object.fromEntries(tabs) as Record<OperationTabName, Item[]>;
}

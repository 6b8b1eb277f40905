/*
 * Shows one direction of money in one currency, both taken from the address, as a ring, a legend
 * and a list by day. Reading fills the shared analytics service, then prepareTransactions takes
 * the operations that fit the filter. Choosing a kind or searching narrows that list, and one
 * replaces the other. Each of these paths ends in setTransactionsForDates, which sorts, pages and
 * sums the list and redraws the ring.
 */
import { ChangeDetectionStrategy, Component, OnInit, ViewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable, of } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import type { Group } from 'corvane/core/utils/array.utils';
import { cleanCompanyName, hasNamePart, removeInnCaption } from 'corvane/core/utils/company-name.utils';
import { groupByDay } from 'corvane/core/utils/group-by-day';
import { CalendarInChipComponent } from 'corvane/form-controls/components/date/calendar-in-chip.component';
import { CharTypes } from 'corvane/history/data/char-types.enum';
import type { TransactionModel } from 'corvane/history/data/transaction.model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CustomSearchbarComponent } from 'corvane/mobile/search-bar/custom-searchbar.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { AnalyticsFilter, FinanceAnalyticsService, sum } from 'corvane/statement/analytics/finance-analytics.service';
import { getOperationKind } from 'corvane/statement/analytics/operation-kinds';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { DonutChartComponent, DonutSlice } from './donut-chart.component';
import { FinanceAnalyticsDetailsFilterComponent } from './finance-analytics-details-filter.component';

/** How many operations are shown at first, and added each time the user asks for more. */
const step = 50;

/** A row of the legend. The row for all operations has neither a kind nor an amount. */
interface LegendRow {
  title: string;
  /**
   * Undefined in the row for all operations, so choosing that row removes the limit by kind.
   */
  type?: string;
  amount?: number;
}

/** The income or the expenses in one currency: their parts and the single operations. */
@Component({
  selector: 'finance-analytics-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CalendarInChipComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomChipComponent,
    CustomModalComponent,
    CustomSearchbarComponent,
    DateFormatPipe,
    DonutChartComponent,
    FinanceAnalyticsDetailsFilterComponent,
    LoadStateComponent,
    MoneyComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './finance-analytics-details.component.html',
  styleUrl: './finance-analytics-details.component.scss',
})
export class FinanceAnalyticsDetailsComponent implements OnInit {
  @ViewChild(CustomSearchbarComponent) searchbar?: CustomSearchbarComponent;

  /**
   * Matched to the legend's rows by index. White falls to the first row, which has no amount and
   * so gets no arc.
   */
  readonly chartColors = [
    '#fff',
    '#a786e3',
    '#90d9c8',
    '#ffbd66',
    '#b3b3b3',
    '#86c4e3',
    '#a5e386',
    '#e386e3',
    '#9686e3',
    '#e3d486',
    '#e38686',
  ];
  /**
   * Five equal values, so each colour takes a fifth of the ring.
   */
  readonly placeholder: DonutSlice[] = ['#a786e3', '#ffbd66', '#a5e386', '#90d9c8', '#86c4e3'].map((color) => ({ color, value: 20 }));

  readonly reading = new Reading(() => this._read(), { isFixed: true, show: () => this._show() });
  filter: AnalyticsFilter;
  totalAmount = 0;
  transactions: TransactionModel[] = [];
  transactionsForDates: Group<Date | undefined, TransactionModel>[] = [];
  transactionTypes: LegendRow[] = [];
  selectedType?: string;
  searchIsActive = false;
  isFilterOpen = false;
  slices: DonutSlice[] = [];

  private _searched = '';
  /** The operations that fit the filter and the search, the newest first. */
  private _listed: TransactionModel[] = [];
  /**
   * Counts the operations asked for, so it may exceed the length of the list.
   */
  private _shownCount = 0;

  constructor(
    route: ActivatedRoute,
    private readonly _analytics: FinanceAnalyticsService,
  ) {
    const { currCode, type } = route.snapshot.params;
    // Any type in the address other than "credit" counts as expenses.
    this.filter = { currency: currCode, type: type === 'credit' ? CharTypes.Credit : CharTypes.Debet };
  }

  get isLoading(): boolean {
    return this.reading.isWaiting;
  }

  get isIncome(): boolean {
    return this.filter.type === CharTypes.Credit;
  }

  get isFiltered(): boolean {
    // The filter form sends an empty list when no account is marked, so the length is checked and
    // not just the presence.
    return Boolean(this.filter.accounts?.length) || this.filter.operationsType !== undefined;
  }

  protected nameOf({ CounterpartName }: TransactionModel): string {
    return cleanCompanyName(CounterpartName);
  }

  ngOnInit(): void {
    // Takes the very object of the service, as _read compares periods by reference and then needs
    // no request.
    this.filter.period = this._analytics.period ?? DateRangeModel.getLastMonth();
    this.reading.read();
  }

  onPeriodChange(period: DateRangeModel): void {
    this.filter.period = period;
    // The search field disappears while the operations are read, so its text is cleared.
    this._searched = '';
    this.reading.readAnew();
  }

  changeFilter({ accounts, operationsType }: Pick<AnalyticsFilter, 'accounts' | 'operationsType'>): void {
    // Makes a new object, so the filter form gets a changed input; currency, direction and period
    // are carried over.
    this.filter = { ...this.filter, accounts, operationsType };
    this.prepareTransactions();
    // The search text is still in its field, so it applies to the new list.
    if (this._searched) this.findTransactions(this._searched);
  }

  /** The total from the summary, for the whole period. */
  setTransactionsTotal(): void {
    const total = this._analytics.transactionsTotal.find(({ currency }) => currency === this.filter.currency);
    this.totalAmount = total?.[this.isIncome ? 'credit' : 'debit'] ?? 0;
  }

  prepareTransactions(): void {
    this.selectedType = undefined;
    // The base for searching and for choosing a kind. Both start from this list and not from the
    // one shown, so removing a limit brings the operations back.
    this.transactions = this._analytics.getFilteredTransactions(this.filter);
    const kinds = this._analytics.transactionsTypesWithAmount;
    const { operationsType } = this.filter;
    // Must be set before setTransactionsForDates is called below, as the ring is drawn from these
    // rows.
    this.transactionTypes = [
      { title: 'Все' },
      ...(operationsType === undefined ? kinds : kinds.filter(({ type }) => type === operationsType)),
    ];
    this.setTransactionsForDates(this.transactions);
  }

  setTransactionsForDates(list: TransactionModel[]): void {
    // Sorts a copy, because sort changes its array and the list may be this.transactions itself.
    // Operations without a date count as the oldest and come last.
    this._listed = [...list].sort((one, other) => (other.DocDate?.getTime() ?? 0) - (one.DocDate?.getTime() ?? 0));
    this.transactionsForDates = [];
    // Each new list starts again from its first 50 operations.
    this._shownCount = 0;
    this.showMore();
    // Sums the whole list, including the operations that aren't shown yet.
    this.totalAmount = sum(list);
    this.drawChart();
  }

  protected get hasMore(): boolean {
    return this._shownCount < this._listed.length;
  }

  /** A year may have thousands of operations, and drawing them all at once would freeze the page. */
  protected showMore(): void {
    // With 120 operations the count goes 50, 100, 150. The slice stops at 120, and hasMore is then
    // false.
    this._shownCount += step;
    // Groups again from the start, so a day that is split between two steps stays one group.
    this.transactionsForDates = groupByDay(this._listed.slice(0, this._shownCount), ({ DocDate }) => DocDate);
  }

  /** Choosing a kind clears the search. */
  selectType({ type }: LegendRow): void {
    this.selectedType = type;
    this.searchIsActive = false;
    this._searched = '';
    // Without an event, clearing the field doesn't set off a search through its value changes,
    // which would remove the kind just chosen.
    this.searchbar?.control.setValue('', { emitEvent: false });
    this.setTransactionsForDates(this.transactions.filter((line) => type === undefined || getOperationKind(line) === type));
  }

  /** Searches all operations, regardless of the chosen kind. */
  findTransactions(text?: string | null): void {
    const typed = text ?? '';
    this._searched = typed;
    this.searchIsActive = Boolean(typed);
    this.selectedType = undefined;
    // One match is enough: tax number, name or document number. A missing number simply doesn't
    // match.
    const isFound = ({ CounterpartInn, CounterpartName, DocNumber }: TransactionModel) =>
      Boolean(CounterpartInn?.includes(removeInnCaption(typed)) || hasNamePart(CounterpartName, typed) || DocNumber?.includes(typed));
    this.setTransactionsForDates(typed ? this.transactions.filter(isFound) : this.transactions);
  }

  getColor(index: number): string {
    return this.chartColors[index] ?? '';
  }

  /** Usually the summary has already read the operations. */
  private _read(): Observable<boolean> {
    const { isLoaded, period } = this._analytics;
    // The same object is required, not equal dates, so a newly picked period is loaded even if its
    // dates are the same.
    const isKnown = isLoaded && this.filter.period === period;
    return isKnown ? of(true) : this._analytics.loadPeriod(this.filter.period).pipe(map(() => true));
  }

  private _show(): void {
    // Takes over the service's own object after loading, so the next comparison in _read is made
    // with the period that was really loaded.
    this.filter.period = this._analytics.period;
    this.setTransactionsTotal();
    this.prepareTransactions();
  }

  private drawChart(): void {
    // Colours are given before the rows are filtered, so a kind keeps its colour from the legend
    // when it is drawn alone.
    const rows = this.transactionTypes.map((row, index) => ({
      row,
      slice: { value: row.amount ?? 0, color: this.chartColors[index % this.chartColors.length] },
    }));
    this.slices = rows.filter(({ row }) => this.selectedType === undefined || row.type === this.selectedType).map(({ slice }) => slice);
  }
}

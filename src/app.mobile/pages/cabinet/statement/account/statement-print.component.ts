/*
 * Lets the user choose a period and a format and export a statement for the account in the
 * address, or shows the ordered statements when the query has type=history. The account is taken
 * from the print service if that already holds it, otherwise from the products. Changes of the
 * period pass through checkPeriod, and getStatement turns the form into a print model for the
 * export. The subscriptions of a visit begin on entering and end on leaving, while the others last
 * until destruction, as Ionic can keep a page alive behind another one.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit, ViewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { finalize, map, Observable, of, Subject, Subscription, takeUntil } from 'rxjs';

import { Drafts } from 'corvane/core/application/back/drafts';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { DateRangeFormViewModel } from 'corvane/core/forms/date-range/date-range-form.view-model';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { HistoryPrintModel } from 'corvane/history/statements/history-print.model';
import { PrintStatementsTypeEnum, PrintTypes } from 'corvane/history/statements/print-types';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { StatementPrintService } from 'corvane/statement/statement-print.service';
import { PrintTile } from 'corvane/statement/account-numbers/print-tile';
import { StatementExportService } from 'corvane/statement/print/statement-export.service';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { FormatTilesComponent } from '../order/format-tiles.component';
import { HistoryPrintAccountNumbersFormComponent } from '../order/history-print-account-numbers-form.component';
import { StatementHistoryComponent } from '../requested/statement-history.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/**
 * Milliseconds in a day, to turn a difference of two times into days.
 */
const day = 86_400_000;
/**
 * Counts calendar dates with both ends included. The month preset therefore goes back 30 days and
 * ends today, which makes 31 dates, and the week goes back 6 days for 7 dates.
 */
const mostDays = 31;
/** Only presets that aren't longer than the longest period. */
const presets = () =>
  Object.entries({ Неделя: 6, Месяц: mostDays - 1 }).map(([name, days]) => ({
    name,
    value: { start: dayjs(getBankNow()).subtract(days, 'day').startOf('day').toDate(), end: dayjs(getBankNow()).endOf('day').toDate() },
  }));

/** Orders a statement of one account or of its business cards, and lists the earlier ones. */
@Component({
  selector: 'statement-print',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DateRangePickerFormControlComponent,
    FormatAccountNumberPipe,
    FormatTilesComponent,
    HistoryPrintAccountNumbersFormComponent,
    IconButtonComponent,
    KeyValueComponent,
    PageComponent,
    SegmentsComponent,
    StatementHistoryComponent,
    TranslatePipe,
  ],
  templateUrl: './statement-print.component.html',
  styleUrl: './statement-print.component.scss',
})
export class StatementPrintComponent implements OnInit, OnDestroy {
  @ViewChild(StatementHistoryComponent) history?: StatementHistoryComponent;

  readonly segments: Segment<'account' | 'cards'>[] = [
    { value: 'account', title: 'По счету' },
    { value: 'cards', title: 'По бизнес-картам' },
  ];
  readonly statementFormats: PrintTile[] = [
    { id: 0, name: 'PDF', value: PrintTypes.Pdf },
    { id: 1, name: 'XLSX', value: PrintTypes.Xlsx },
  ];

  readonly reading = new Reading(() => this._findAccount(), {
    isFixed: true,
    // Without an account there is nothing to order, so the user is sent to the general statement
    // page.
    show: (account) => account || this.toPage('/cabinet/statement'),
  });
  isCardMode = false;
  isHistoryMode = false;
  isOpenedFilterModal = false;
  isLoading = false;
  format = this.statementFormats[0];
  /** The period for the statement of the cards. */
  readonly Model = new DateRangeFormViewModel(() => dayjs(getBankNow()).subtract(30, 'day').toDate(), getBankNow, {
    label: 'Период',
    modalMode: true,
    maxDate: getBankNow,
    maxPeriodLength: mostDays,
    preDefinedRanges: presets,
  });

  /**
   * Holds the subscriptions of the current visit. It is replaced on each entering, unlike
   * _destroyed, which fires once.
   */
  private _visit?: Subscription;
  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _goBack: GoBackService,
    private readonly _print: StatementPrintService,
    private readonly _products: ProductService,
    private readonly _statements: StatementExportService,
    private readonly _modals: IModalService,
    private readonly _drafts: Drafts,
  ) {}

  get account(): AccountModel | undefined {
    return this.reading.value;
  }

  /**
   * Type is compared as text, so the enum's value is converted first; a strict comparison with a
   * number would never match a string.
   */
  get isBusinessCardAccount(): boolean {
    return this.account?.Type === String(AccountTypes.SPECIAL_CARD);
  }

  ngOnInit(): void {
    this.Model.valueChanges('DateRange')
      .pipe(takeUntil(this._destroyed))
      .subscribe(() => this.checkPeriod());
    this.reading.read();
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    // Covers a page that is destroyed without having been left first. Unsubscribing twice does no
    // harm.
    this._visit?.unsubscribe();
    this.Model.unsubscribeFromChanges();
  }

  ionViewWillEnter(): void {
    // The route emits its current query at once, so the mode is right from the moment of entering.
    // It also follows the changes that toHistory and back make to the query.
    this._visit = this._route.queryParams.subscribe(({ type }) => (this.isHistoryMode = type === 'history'));
    // Added to the same subscription, so that one unsubscribe ends both.
    this._visit.add(this._print.isOpenFilterHistoryModal$.subscribe((isOpen) => (this.isOpenedFilterModal = isOpen)));
    // After a visit to a statement's details, reads the list again, as the statement may be ready by now.
    this.history?.selectPeriod(this.history.selectedPeriod);
  }

  ionViewWillLeave(): void {
    this._visit?.unsubscribe();
    this._print.isOpenFilterHistoryModal$.next(false);
  }

  switchType(isCards: boolean): void {
    this.isCardMode = isCards;
    this._print.isBusinessCardMode$.next(isCards);
  }

  selectStatementFormat(format: PrintTile): void {
    this.format = format;
  }

  openFilterModal(): void {
    this._print.isOpenFilterHistoryModal$.next(true);
  }

  toHistory(): void {
    // Changes just the query, and the subscription of the visit then sets isHistoryMode. Replacing
    // the address keeps the switch out of the browser's history.
    void this._router.navigate([], { relativeTo: this._route, queryParams: { type: 'history' }, replaceUrl: true });
  }

  /** From the ordered statements "back" leads to the order, from there to the account. */
  readonly back = (): void => {
    // Dropping the query returns to the order within this same component. A filled draft goes
    // through the lost-data alert before the account's page, an empty one leads there directly.
    if (this.isHistoryMode) void this._router.navigate([], { relativeTo: this._route, queryParams: {}, replaceUrl: true });
    else if (this._drafts.isShownFilled) void this._goBack.showLostDataAlertByDetail(this._accountPage);
    else void this._router.navigateByUrl(this._accountPage);
  };

  /** Shortens a period that is too long or ends in the future, and tells the user. */
  checkPeriod(): void {
    const { From, To } = this._period;
    // A half-chosen period is left alone until both ends are set.
    if (!From || !To) return;
    // From 1 March 00:00 to 31 March 23:59 is just under 31 days and passes; to 1 April 23:59 it
    // is almost 32 and is too long.
    const isTooLong = (To.getTime() - From.getTime()) / day > mostDays;
    // Compares whole days, so a period that ends at the last moment of today isn't taken for one
    // in the future.
    if (!isTooLong && !dayjs(To).isAfter(dayjs(getBankNow()), 'day')) return;
    // The warning is for the length alone; an end in the future is moved without a message.
    if (isTooLong) this._modals.showWarning('Период выписки не должен превышать 31 день');
    // The start stays and the end moves. From 1 March the latest end is 31 March, but if today is
    // 20 March, the period ends on 20 March.
    const latest = dayjs(From).add(mostDays - 1, 'day');
    const end = latest.isAfter(dayjs(getBankNow())) ? dayjs(getBankNow()) : latest;
    this.Model.setFormValue('DateRange', new DateRangeModel({ from: From, to: end }), false, false);
  }

  getStatement(): void {
    // A second tap during an export does nothing, so one export runs at a time. The flag is
    // cleared in finalize, which runs on success, on failure and when the page is destroyed.
    if (!this.account || this.isLoading) return;
    this.isLoading = true;
    this._statements
      .export(this.getPrintModel(this.account))
      .pipe(
        finalize(() => (this.isLoading = false)),
        takeUntil(this._destroyed),
      )
      .subscribe();
  }

  getPrintModel(account: AccountModel): HistoryPrintModel {
    const { From, To } = this._period;
    // A missing end takes the value of the other one, so a lone 5 March becomes the period from 5
    // March to 5 March. Ends in the wrong order are swapped, and if both are missing, both stay
    // undefined.
    const [from, to] = [From ?? To, To ?? From].sort((one, other) => (one?.getTime() ?? 0) - (other?.getTime() ?? 0));
    const model = new HistoryPrintModel();
    model.Type = PrintStatementsTypeEnum.AccCards;
    model.PrintType = this.format.value;
    model.DateRange = new DateRangeModel({ from, to });
    model.Products = [account];
    return model;
  }

  private get _accountPage(): string {
    return `/cabinet/account/${this._route.snapshot.paramMap.get('id')}`;
  }

  private get _period(): DateRangeModel {
    // An empty range stands in for a missing value, so the callers can take From and To without a
    // null check.
    return this.Model.getFormValue('DateRange') ?? new DateRangeModel();
  }

  /** The account's page has already set it; after a reload it is found by the address. */
  private _findAccount(): Observable<AccountModel | undefined> {
    const id = this._route.snapshot.paramMap.get('id') ?? '';
    // The id must match, as the service may still hold the product of another account. A product
    // found by the request below is stored there too, so the next search for the same id needs no
    // request.
    if (this._print.currentProduct?.Id === id) return of(this._print.currentProduct);
    return this._products
      .getProductById(id, ProductTypes.Account)
      .pipe(map((product) => (this._print.currentProduct = product as AccountModel | undefined)));
  }

  private toPage(address: string): void {
    // Replaces this page in the history, so "back" doesn't return to an address that would
    // redirect again.
    void this._router.navigateByUrl(address, { replaceUrl: true });
  }
}

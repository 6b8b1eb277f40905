import { ChangeDetectionStrategy, Component, forwardRef, NgZone, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, filter, merge, Observable, Subscription, takeUntil, tap, timer } from 'rxjs';

import { ApprovedCreditCreateCorporateModel } from 'corvane/approved-credit/data/approved-credit-create-corporate.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { Currency, Money } from 'corvane/core/models/money';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryService } from 'corvane/history/history.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { runNow } from 'corvane/core/utils/run-now';
import { whenDrawn } from 'corvane/core/utils/when-drawn';
import { hasAccounts } from 'corvane/products/core/has-accounts';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { CreditListItemViewModel } from 'corvane/products/credits/view-models/credit-list-item.view-model';
import { SmallPlatesHost } from 'corvane/products/products-list/components/small-plates-host';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { CarouselComponent } from 'corvane/shared/components/carousel/carousel.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { SkeletonComponent } from 'corvane/shared/components/skeleton/skeleton.component';
import { ApprovedCreditService, PreApprovedCredit } from 'src/app.mobile/pages/cabinet/products/credits/approved-credit.service';
import { PreApprovedCreditComponent } from 'src/app.mobile/pages/cabinet/products/credits/pre-approved-credit.component';
import { ExistingPagesService } from '../../existing-pages.service';
import { pageAddresses } from '../../page-addresses';
import { Arrivals } from '../arrivals';
import { buildPlates } from './build-plates';
import { CompanyProducts, ProductKind, readByKind } from './company-products';
import { PlateActions } from './plate-actions';
import { platesAtOnce, PlatesListComponent } from './plates-list.component';
import { ProductGroupSet } from './product-group-set';
import { PlateDetail, plateDetails, ProductPlateItemViewModel } from './product-plate-item.view-model';

/** In milliseconds: several changes within this time cause only one new reading. */
const changePause = 100;
/** How many products a collapsed list shows. */
const collapsedCount = 2;
/** In milliseconds: how long the accounts wait for the details that make their plates grow. */
const longestWait = 2500;

/** The company's money and products on the main page. */
@Component({
  selector: 'product-plates-items',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CarouselComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomIconComponent,
    CustomModalComponent,
    MoneyComponent,
    PlatesListComponent,
    PreApprovedCreditComponent,
    SkeletonComponent,
    TranslatePipe,
  ],
  providers: [{ provide: SmallPlatesHost, useExisting: forwardRef(() => ProductPlatesItemsComponent) }],
  animations: [getSoftHeightAnimation()],
  templateUrl: './product-plates-items.component.html',
  styleUrl: './product-plates-items.component.scss',
})
export class ProductPlatesItemsComponent extends PlateActions implements OnInit, OnDestroy {
  readonly constants = {
    visibleProducts: 4,
    isArchiveProductsMode: false,
    archiveProductStatus: 'close',
    hideAccountType: [String(AccountTypes.TRADING), String(AccountTypes.CONVERSION)],
  };
  readonly skeletonPlateList = [0, 1];

  showHiddenProducts = false;
  showOtherProducts = false;
  isAllAccountsVisible = false;
  isAllOtherProductsVisible = false;
  isShowCurrencyItemsModal = false;

  Accounts: ProductGroupSet = { Products: [], AssortedProducts: [], BalanceAmountSums: [] };
  OtherProducts: ProductGroupSet = { Products: [], AssortedProducts: [], BalanceAmountSums: [] };
  HiddenByClientAccounts: ProductPlateItemViewModel[] = [];
  otherProductsTotal = 0;

  selectedCurrencyMoney?: Money;
  accountsWithSelectedCurrency: ProductPlateItemViewModel[] = [];
  countOfAccountsWithSelectedCurrency = 0;
  preApprovedCreditsData: PreApprovedCredit[] = [];

  /** The accounts that the list shows now. */
  protected shownAccounts: ProductPlateItemViewModel[] = [];
  /** The products that each category shows now. */
  protected shownOthers: ProductPlateItemViewModel[][] = [];
  /** The kinds of products that couldn't be read. */
  protected readonly failedKinds = new Set<ProductKind>();
  protected canOpenAccount = false;
  protected overdueCredits: CreditListItemViewModel[] = [];

  /** The accounts, and what makes their plates grow. */
  private readonly _growth = new Arrivals<ProductKind | PlateDetail>('accounts', ...plateDetails);
  /** What stands between the accounts and the next blocks of the page. */
  private readonly _between = new Arrivals<ProductKind | 'offers'>('credits', 'creditLines', 'deposits', 'offers');
  private _hasPlace = false;
  private _products: CompanyProducts = {};
  /** By the id of the account, and only for the accounts whose plates have been drawn: a company may have hundreds. */
  private readonly _documentsForSign = new Map<string, number>();
  /** Counts them again after each change while the page is on the screen. */
  private readonly _counting = new Reading(() => this._countForSign(this._drawnAccounts));
  private _drawnCount = platesAtOnce;
  private _drawnHiddenCount = platesAtOnce;
  private _reading?: Subscription;
  private _listening?: Subscription;

  constructor(
    productService: ProductService,
    private readonly _history: HistoryService,
    creditService: CreditService,
    modal: IModalService,
    private readonly _approvedCredits: ApprovedCreditService,
    private readonly _router: Router,
    private readonly _pages: ExistingPagesService,
    zone: NgZone,
    private readonly _historyList: HistoryListService,
  ) {
    super(productService, creditService, modal, zone);
  }

  /**
   * True from the start if the user had accounts the last time, so that their place is kept. True also for a company without accounts,
   * which is offered to open its first one, and if the accounts can't be read, which the user has to see.
   */
  get hasAccounts(): boolean {
    return (this._hasPlace ||= hasAccounts() || this.isWithoutAccounts || this.hasNoAnswer);
  }

  get loading(): boolean {
    return !this._products.accounts && !this.failedKinds.has('accounts');
  }

  /** The accounts are shown when their plates no longer grow, so that nothing moves under a finger. */
  get isGathering(): boolean {
    return !this._growth.isOver;
  }

  /** The blocks below the accounts wait until nothing more can appear above them. */
  get isReading(): boolean {
    return this.isGathering || !this._between.isOver;
  }

  /** The bank has answered that the company has no accounts. */
  get isWithoutAccounts(): boolean {
    return this._products.accounts?.length === 0;
  }

  /** The accounts couldn't be read, so it is unknown whether there are any. */
  protected get hasNoAnswer(): boolean {
    return !this._products.accounts && this.failedKinds.has('accounts');
  }

  private get _drawnAccounts(): AccountModel[] {
    const plates = [...this.shownAccounts.slice(0, this._drawnCount), ...this._drawnHidden];
    return plates.flatMap(({ Model }) => (Model instanceof AccountModel ? Model : []));
  }

  private get _drawnHidden(): ProductPlateItemViewModel[] {
    return this.showHiddenProducts ? this.HiddenByClientAccounts.slice(0, this._drawnHiddenCount) : [];
  }

  /** Called when the user comes to the page. */
  enter(): void {
    this.showDetails();
    this._counting.resume();
  }

  leave(): void {
    this._counting.end();
  }

  /** Called again when the user refreshes the page. */
  ngOnInit(): void {
    this._listening?.unsubscribe();
    this._listening = merge(this._productService.onProductChange(), this._history.onDocumentListChange())
      .pipe(debounceTime(changePause))
      .subscribe(() => this.initialize());
    this.initialize();
    void this._pages.has(pageAddresses.newAccount).then((has) => (this.canOpenAccount = has));
  }

  override ngOnDestroy(): void {
    this._listening?.unsubscribe();
    super.ngOnDestroy();
  }

  /** Reads the products and the bank's offers. Each kind stays visible until its new answer comes. */
  initialize(): void {
    this.showDetails();
    this._reading?.unsubscribe();
    this._reading = new Subscription();
    const kinds = readByKind(this._productService)
      .pipe(takeUntil(this._destroyed))
      .subscribe(({ kind, products }) => {
        this.failedKinds[products ? 'delete' : 'add'](kind);
        const isFirst = !this._products[kind];
        if (products) this._products = { ...this._products, [kind]: products };
        if (kind === 'accounts' && this._growth.isMissing(kind)) this._limitWait();
        this._growth.come(kind);
        this._between.come(kind);
        this._show();
        if (isFirst && products)
          this.followSwitch(this.groupedAccounts.filter((product) => (products as ProductBaseModel[]).includes(product)));
      });
    this._reading.add(kinds);
    this._reading.add(this.getPreApprovedCreditsData());
  }

  /** Shows the details that came too late, when the user leaves the accounts or changes their list. */
  showDetails(): void {
    if (!this.isGathering) this._letIn();
  }

  /** Reads again and waits for the kinds that have failed. */
  protected retry(): void {
    this.failedKinds.clear();
    this.initialize();
  }

  /** An offer disappears once the company has accepted it. */
  getPreApprovedCreditsData(): Subscription {
    return this._approvedCredits
      .getApprovedCreditInfo()
      .pipe(takeUntil(this._destroyed))
      .subscribe({
        next: (records) => {
          const offers = ApprovedCreditCreateCorporateModel.prepareData(records);
          this.preApprovedCreditsData = offers.map((offer) => this._approvedCredits.mapBannerData(offer));
          this._between.come('offers');
        },
        error: () => this._between.come('offers'),
      });
  }

  selectCurrency(money: Money): void {
    this.selectedCurrencyMoney = money;
    this.isAllAccountsVisible = false;
    this._showAccounts();
    this._loadPaymentsOf(this.shownAccounts);
  }

  countAccountsWithSelectedCurrency(): void {
    const selected = this.selectedCurrencyMoney;
    const isSelected = ({ Balance }: ProductPlateItemViewModel) => Boolean(selected?.isSameCurrency(Balance.Currency));
    this.accountsWithSelectedCurrency = this.Accounts.Products.filter(isSelected);
  }

  /** The position of the last account that the collapsed list shows, counted in the list of all accounts. */
  indexOfAccountsWithSelectedCurrency(): number {
    const last = this.accountsWithSelectedCurrency[1] ?? this.accountsWithSelectedCurrency[0];
    return last ? this.Accounts.Products.findIndex(({ Id }) => Id === last.Id) + 1 : 0;
  }

  hasCreditOutstanding(products: ProductPlateItemViewModel[]): boolean {
    return products.some(({ Model }) => isOverdue(Model));
  }

  switchAccountsList(): void {
    this.isAllAccountsVisible = !this.isAllAccountsVisible;
    this.showDetails();
    this._showAccounts();
    this._loadPaymentsOf(this.shownAccounts);
  }

  switchOtherProductsList(): void {
    this.isAllOtherProductsVisible = !this.isAllOtherProductsVisible;
    this._showOthers();
    this._loadPaymentsOfOthers();
  }

  /** Draws the first category at once and the others afterwards, so that the tap is answered quickly. */
  toggleOtherProducts(): void {
    this.showOtherProducts = !this.showOtherProducts;
    if (!this.showOtherProducts) return;
    this.shownOthers = this.shownOthers.slice(0, 1);
    whenDrawn(this._zone).subscribe(() => {
      this._showOthers();
      this._loadPaymentsOfOthers();
    });
  }

  toggleHiddenProducts(): void {
    this.showHiddenProducts = !this.showHiddenProducts;
    this.completeHidden(platesAtOnce);
  }

  showCurrencyItems(): void {
    this.isShowCurrencyItemsModal = !this.isShowCurrencyItemsModal;
  }

  openNewAccount(): void {
    void this._router.navigateByUrl(pageAddresses.newAccount);
  }

  applyForCredit(offer: PreApprovedCredit): void {
    this._approvedCredits.present(offer);
  }

  /** Asks for the accounts whose plates are new among the first ones, which are drawn. */
  protected countForSign(drawnCount: number): void {
    this._drawnCount = drawnCount;
    const added = this._drawnAccounts.filter(({ Id }) => !this._documentsForSign.has(Id));
    // The history shows its own error when it can't be read.
    if (added.length) runNow(this._countForSign(added).pipe(takeUntil(this._destroyed)));
  }

  /** Reads the details of the first hidden products, which are drawn. */
  protected completeHidden(drawnCount: number): void {
    this._drawnHiddenCount = drawnCount;
    this.countForSign(this._drawnCount);
    this._loadPaymentsOf(this._drawnHidden);
  }

  private _countForSign(accounts: AccountModel[]): Observable<ReadonlyMap<string, number>> {
    const set = (counts: ReadonlyMap<string, number>) => {
      for (const { Id } of accounts) this._documentsForSign.set(Id, counts.get(Id) ?? 0);
    };
    // Known from now on, so that they aren't asked for twice.
    set(this._documentsForSign);
    return this._historyList.countForSignByAccount(accounts).pipe(
      tap((counts) => {
        set(counts);
        this._markDocumentsForSign();
      }),
    );
  }

  private _markDocumentsForSign(): void {
    for (const plate of [...this.Accounts.Products, ...this.HiddenByClientAccounts])
      plate.NotSignedCount = this._documentsForSign.get(plate.Id) ?? 0;
  }

  protected override _show(): void {
    const { accounts, others, hidden } = buildPlates(this._products, this.constants);
    this.Accounts = accounts;
    this._holdBackLate();
    this.OtherProducts = others;
    this.HiddenByClientAccounts = hidden;
    this._markDocumentsForSign();
    this.otherProductsTotal = others.Products.length;
    this.overdueCredits = others.Products.flatMap(({ Model }) => (isOverdue(Model) ? new CreditListItemViewModel(Model) : []));
    this.groupedAccounts = [...accounts.Products, ...others.Products, ...hidden].map(({ Model }) => Model);
    if (!this.hiddingLoader) this.checkHiddenAccounts();

    const totals = accounts.BalanceAmountSums;
    const chosen = totals.find(({ Currency: code }) => code === this.selectedCurrencyMoney?.Currency);
    const listed = totals.filter((total) => accounts.Products.some(({ Balance }) => total.isSameCurrency(Balance.Currency)));
    const findRubles = (sums: Money[]) => sums.find(({ Currency: code }) => code === Currency.RUB);
    this.selectedCurrencyMoney = chosen ?? findRubles(listed) ?? listed[0] ?? findRubles(totals) ?? totals[0];
    this._showAccounts();
    this._showOthers();
    this._loadNextPayments();
  }

  private _showOthers(): void {
    this.shownOthers = this.OtherProducts.AssortedProducts.map(({ Products }) =>
      this.isAllOtherProductsVisible ? Products : Products.slice(0, collapsedCount),
    );
  }

  private _showAccounts(): void {
    this.countAccountsWithSelectedCurrency();
    this.countOfAccountsWithSelectedCurrency = this.indexOfAccountsWithSelectedCurrency();
    const open = this.accountsWithSelectedCurrency.slice(0, collapsedCount);
    this.shownAccounts = this.isAllAccountsVisible ? this.accountsWithSelectedCurrency : open;
    this.countForSign(this.isAllAccountsVisible ? this._drawnCount : platesAtOnce);

    // Details are only read for the accounts that are shown: two requests for each of hundreds would block the page. The others get their
    // marks from the list.
    const accounts = { AssortedProducts: [{ Caption: '', Products: open }] };
    merge(this.getAccountsCardIndex(accounts), this.getAccountStays(accounts)).subscribe({
      complete: () => this._growth.isMissing('accounts') || this._growth.come('marks'),
    });
  }

  private _limitWait(): void {
    timer(longestWait)
      .pipe(
        filter(() => this.isGathering),
        takeUntil(this._destroyed),
      )
      .subscribe(() => this._letIn());
  }

  private _letIn(): void {
    this._growth.letIn();
    this._holdBackLate();
  }

  private _holdBackLate(): void {
    for (const plate of this.Accounts.Products) plate.HeldBack = this._growth.late;
  }

  private _loadNextPayments(): void {
    const isLast = !this._growth.isMissing('accounts') && !this._growth.isMissing('credits');
    this.loadCreditPayments(getOverdrafts(this.shownAccounts)).subscribe(() => isLast && this._growth.come('payments'));
    this._loadPaymentsOf(this._drawnHidden);
    this._loadPaymentsOfOthers();
  }

  private _loadPaymentsOfOthers(): void {
    if (this.showOtherProducts) this._loadPaymentsOf(this.shownOthers.flat());
  }

  private _loadPaymentsOf(plates: ProductPlateItemViewModel[]): void {
    this.loadCreditPayments(getOverdrafts(plates)).subscribe();
    for (const { Model } of plates) if (Model instanceof CreditModel && !Model.NextPayment) this.loadCreditOperations(Model);
  }
}

function getOverdrafts(plates: ProductPlateItemViewModel[]): CreditModel[] {
  return plates.flatMap(({ Overdrafts }) => Overdrafts.map(({ Model }) => Model as CreditModel));
}

function isOverdue(product: ProductBaseModel): product is CreditModel {
  return product instanceof CreditModel && product.IsOutstanding;
}

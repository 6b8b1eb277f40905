import { ChangeDetectionStrategy, Component, forwardRef, NgZone, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, filter, merge, Subscription, takeUntil, timer } from 'rxjs';

import { ApprovedCreditCreateCorporateModel } from 'corvane/approved-credit/data/approved-credit-create-corporate.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { Currency, Money } from 'corvane/core/models/money';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryService } from 'corvane/history/history.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditService } from 'corvane/products/credits/credit.service';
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
import { buildPlates } from './build-plates';
import { CompanyProducts, ProductKind, readByKind } from './company-products';
import { PlateActions } from './plate-actions';
import { PlatesListComponent } from './plates-list.component';
import { ProductGroupSet } from './product-group-set';
import { PlateDetail, plateDetails, ProductPlateItemViewModel } from './product-plate-item.view-model';

/** A burst of changes is one reason to read again. */
const changePause = 100;
/** So many products of a list stand open. */
const collapsedCount = 2;
const standBelow = ['credits', 'creditLines', 'deposits', 'offers'] as const;
/** So long the accounts wait for what makes their plates grow. */
const longestWait = 2500;

/** The company's money and products: the heart of the main page. */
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

  /** The accounts that stand open. */
  protected shownAccounts: ProductPlateItemViewModel[] = [];
  /** What stands open of each category. */
  protected shownOthers: ProductPlateItemViewModel[][] = [];
  /** What the bank could not tell. */
  protected readonly failedKinds = new Set<ProductKind>();
  protected canOpenAccount = false;

  /** What decides how high the lists are and hasn't been answered yet. */
  private readonly _awaited = new Set<ProductKind | PlateDetail | 'offers'>([
    'accounts',
    'deposits',
    'creditLines',
    'offers',
    ...plateDetails,
  ]);
  private _hasPlace = false;
  private _heldBack?: ReadonlySet<PlateDetail>;
  private _products: CompanyProducts = {};
  private _documentsForSign: ReadonlyMap<string, number> = new Map();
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

  /** A place that has been taken is kept, and a company that turns out to have none is offered its first: it may have other products. */
  get hasAccounts(): boolean {
    return (this._hasPlace ||= localStorage.getItem('hasAccounts') === 'true' || this.isWithoutAccounts);
  }

  get loading(): boolean {
    return !this._products.accounts && !this.failedKinds.has('accounts');
  }

  /** The accounts show once their plates have stopped growing: nothing moves under a finger. */
  get isGathering(): boolean {
    return this._awaited.has('accounts') || (!this._heldBack && this._awaitedDetails.length > 0);
  }

  /** What stands below the accounts waits until nothing can come between them any more. */
  get isReading(): boolean {
    return this.isGathering || standBelow.some((kind) => this._awaited.has(kind));
  }

  private get _awaitedDetails(): PlateDetail[] {
    return plateDetails.filter((detail) => this._awaited.has(detail));
  }

  /** The bank has said that the company has none. */
  get isWithoutAccounts(): boolean {
    return this._products.accounts?.length === 0;
  }

  /** Nobody can say whether the company has accounts. */
  protected get hasNoAnswer(): boolean {
    return !this._products.accounts && this.failedKinds.has('accounts');
  }

  /** Runs again when the page is refreshed. */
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

  /** Reads the products, and what the bank offers beside them. What is shown stays until its kind has answered. */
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
        if (this._awaited.delete(kind) && kind === 'accounts') this._limitWait();
        this._show();
        if (isFirst && products)
          this.followSwitch(this.groupedAccounts.filter((product) => (products as ProductBaseModel[]).includes(product)));
      });
    this._reading.add(kinds);
    this._reading.add(this._readDocumentsForSign());
    this._reading.add(this.getPreApprovedCreditsData());
  }

  /** What has come too late shows when the user has left the accounts, or changes their list anyway. */
  showDetails(): void {
    if (this._heldBack) this._holdBack(new Set(this._awaitedDetails));
  }

  /** What has failed is waited for again. */
  protected retry(): void {
    this.failedKinds.clear();
    this.initialize();
  }

  /** An offer goes away once the company has taken it up. */
  getPreApprovedCreditsData(): Subscription {
    return this._approvedCredits
      .getApprovedCreditInfo()
      .pipe(takeUntil(this._destroyed))
      .subscribe({
        next: (records) => {
          const offers = ApprovedCreditCreateCorporateModel.prepareData(records);
          this.preApprovedCreditsData = offers.map((offer) => this._approvedCredits.mapBannerData(offer));
          this._awaited.delete('offers');
        },
        error: () => this._awaited.delete('offers'),
      });
  }

  selectCurrency(money: Money): void {
    this.selectedCurrencyMoney = money;
    this.isAllAccountsVisible = false;
    this._showAccounts();
  }

  countAccountsWithSelectedCurrency(): void {
    const selected = this.selectedCurrencyMoney;
    const isSelected = ({ Balance }: ProductPlateItemViewModel) => Boolean(selected?.isSameCurrency(Balance.Currency));
    this.accountsWithSelectedCurrency = this.Accounts.Products.filter(isSelected);
  }

  /** How many of all accounts the collapsed list reaches over. */
  indexOfAccountsWithSelectedCurrency(): number {
    const last = this.accountsWithSelectedCurrency[1] ?? this.accountsWithSelectedCurrency[0];
    return last ? this.Accounts.Products.findIndex(({ Id }) => Id === last.Id) + 1 : 0;
  }

  hasCreditOutstanding(products: ProductPlateItemViewModel[]): boolean {
    return products.some(({ Model }) => Model instanceof CreditModel && Model.IsOutstanding);
  }

  switchAccountsList(): void {
    this.isAllAccountsVisible = !this.isAllAccountsVisible;
    this.showDetails();
    this._showAccounts();
  }

  switchOtherProductsList(): void {
    this.isAllOtherProductsVisible = !this.isAllOtherProductsVisible;
    this._showOthers();
    this._loadPaymentsOfOthers();
  }

  /** The tap waits for the first category alone; the others are drawn once it is on the screen. */
  toggleOtherProducts(): void {
    this.showOtherProducts = !this.showOtherProducts;
    if (!this.showOtherProducts) return;
    this.shownOthers = this.shownOthers.slice(0, 1);
    const showRest = () => {
      this._showOthers();
      this._loadPaymentsOfOthers();
    };
    this._zone.runOutsideAngular(() => requestAnimationFrame(() => setTimeout(() => this._zone.run(showRest))));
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

  private _readDocumentsForSign(): Subscription {
    return this._historyList
      .countForSignByAccount()
      .pipe(takeUntil(this._destroyed))
      .subscribe({
        next: ({ byAccount, total }) => {
          this._documentsForSign = byAccount;
          this._productService.notSignedCount.next(total);
          this._markDocumentsForSign();
        },
        // The history says itself when it can't be read.
        error: () => this._awaited.delete('documents'),
        complete: () => this._awaited.delete('documents'),
      });
  }

  private _markDocumentsForSign(): void {
    for (const plate of this.Accounts.Products) plate.NotSignedCount = this._documentsForSign.get(plate.Id) ?? 0;
  }

  protected override _show(): void {
    const { accounts, others, hidden } = buildPlates(this._products, this.constants);
    this.Accounts = accounts;
    if (this._heldBack) this._holdBack(this._heldBack);
    this._markDocumentsForSign();
    this.OtherProducts = others;
    this.HiddenByClientAccounts = hidden;
    this.otherProductsTotal = others.Products.length;
    this.groupedAccounts = [...accounts.Products, ...others.Products, ...hidden].map(({ Model }) => Model);
    if (!this.hiddingLoader) this.checkHiddenAccounts();

    const totals = accounts.BalanceAmountSums;
    const chosen = totals.find(({ Currency: code }) => code === this.selectedCurrencyMoney?.Currency);
    this.selectedCurrencyMoney = chosen ?? totals.find(({ Currency: code }) => code === Currency.RUB) ?? totals[0];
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

    // The others are marked by what the list says of them: two requests for each of hundreds would hold up the page.
    const accounts = { AssortedProducts: [{ Caption: '', Products: open }] };
    merge(this.getAccountsCardIndex(accounts), this.getAccountStays(accounts)).subscribe({
      complete: () => this._awaited.has('accounts') || this._awaited.delete('marks'),
    });
  }

  private _limitWait(): void {
    timer(longestWait)
      .pipe(
        filter(() => this.isGathering),
        takeUntil(this._destroyed),
      )
      .subscribe(() => this._holdBack(new Set(this._awaitedDetails)));
  }

  private _holdBack(details: ReadonlySet<PlateDetail>): void {
    this._heldBack = details;
    for (const plate of this.Accounts.Products) plate.HeldBack = details;
  }

  private _loadNextPayments(): void {
    const overdrafts = this.shownAccounts.flatMap(({ Overdrafts }) => Overdrafts.map(({ Model }) => Model as CreditModel));
    const isLast = !this._awaited.has('accounts') && !this._awaited.has('credits');
    this.loadCreditPayments(overdrafts).subscribe(() => isLast && this._awaited.delete('payments'));
    this._loadPaymentsOfOthers();
  }

  private _loadPaymentsOfOthers(): void {
    if (!this.showOtherProducts) return;
    for (const { Model } of this.shownOthers.flat())
      if (Model instanceof CreditModel && !Model.NextPayment) this.loadCreditOperations(Model);
  }
}

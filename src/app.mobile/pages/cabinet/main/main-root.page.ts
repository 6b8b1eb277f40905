/*
 * Puts together the start page of the cabinet and decides in which order its data are read.
 * `ngOnInit` asks for the menu, the payments and the fast actions, and each answer is reported to
 * `start`. `ngDoCheck` waits until `start` is over and the plates no longer read, then asks for
 * the greeting and the unread notices. The totals are not stored here but taken from the plates on
 * each access. A pull on the page runs `doRefresh`, and Ionic's enter and leave hooks are passed
 * on to the blocks.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, DoCheck, ElementRef, OnInit, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonContent, IonRefresher, IonRefresherContent, PopoverController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, defer, filter, finalize, map, Observable, of, switchMap, takeWhile, timer } from 'rxjs';

import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { GlobalRefreshService } from 'corvane/core/application/global-refresh.service';
import { RefreshComponentsList } from 'corvane/core/application/refresh-components-list';
import { RefreshEventService } from 'corvane/core/application/refresh-event.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { Currency, Money } from 'corvane/core/models/money';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryListSettings } from 'corvane/history/view-models/history-list-options';
import { runNow } from 'corvane/core/utils/run-now';
import { MailService } from 'corvane/mail/mail.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ProductService } from 'corvane/products/core/product.service';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { MenuService } from 'corvane/user/menu.service';
import { NotificationService } from 'corvane/user/notification.service';
import { TargetNotificationsComponent } from 'corvane/user/target-notifications/target-notifications.component';
import { UserMobileModule } from 'corvane/user/user-mobile.module';
import { CurrencyExchangeRateMobileComponent } from 'src/app.mobile/custom.module/currency-exchange/currency-exchange-rate-mobile.component';
import { ExistingPagesService } from '../existing-pages.service';
import { pageAddresses } from '../page-addresses';
import { PossibleStartsService } from '../payments/possible-starts.service';
import { Arrivals } from './arrivals';
import { MainCashbackComponent } from './cashback/main-cashback.component';
import { FastActionsComponent } from './fast-payments/fast-actions.component';
import { FastActionsService } from './fast-payments/fast-actions.service';
import { FastPaymentComponent } from './fast-payments/fast-payment.component';
import { CreatePaymentModalComponent } from './header/create-payment-modal.component';
import { GreetingService } from './header/greeting.service';
import { PaymentKind, paymentKinds } from './header/payment-kinds';
import { PopoverComponent } from './header/popover.component';
import { LastOperationsComponent } from './last-operations/last-operations.component';
import { LumerantComponent } from './lumerant/lumerant.component';
import { MainModalReloadService } from './main-modal-reload.service';
import { ConsultingBlockComponent } from './new-products/consulting-block.component';
import { NewProductModalComponent } from './new-products/new-product-modal.component';
import { NewProductsPlatesComponent } from './new-products/new-products-plates.component';
import { NewProduct, newProducts } from './new-products/new-products';
import { ProductPlatesItemsComponent } from './plates/product-plates-items.component';
import { PushOfferComponent } from './push/push-offer.component';
import { DboSearchComponent } from './search/dbo-search.component';

const searchSwitch = 'SEARCH_APP/VIEW';
/** In milliseconds: after this time the blocks of the page no longer wait for those above them. */
const longestWait = 5000;
/** The usual currencies; the others are shown in the list of all totals. */
const mainCurrencies: string[] = [Currency.RUB, Currency.EUR, Currency.USD];
/** A general payment: its form first asks for the payee. */
const paymentForm = { routeParams: pageAddresses.newPayment };

/** The first page of the cabinet: the company's money and the most common actions. */
@Component({
  selector: 'main-root',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    ConsultingBlockComponent,
    CurrencyExchangeRateMobileComponent,
    CustomButtonComponent,
    CustomIconComponent,
    DboSearchComponent,
    FastActionsComponent,
    FastPaymentComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    LastOperationsComponent,
    LumerantComponent,
    MainCashbackComponent,
    MoneyComponent,
    NewProductModalComponent,
    NewProductsPlatesComponent,
    ProductPlatesItemsComponent,
    PushOfferComponent,
    TargetNotificationsComponent,
    TranslatePipe,
    UserMobileModule,
  ],
  providers: [MainModalReloadService],
  templateUrl: './main-root.page.html',
  styleUrl: './main-root.page.scss',
})
export class MainRootPage implements DoCheck, OnInit {
  /**
   * Stays undefined if the greeting can't be read; `awaitsGreeting` tells whether an answer is
   * still to come.
   */
  greeting?: string;

  showFastActions = false;
  showProductsModal = false;
  disableRefresher = false;
  menuLoaded?: Observable<boolean>;
  /** For the operations at the end of the page. */
  readonly options: HistoryListSettings = { numberEntries: 10, filterTabsOnly: true, withoutGroups: true };
  readonly showSearch$: Observable<boolean>;
  readonly mailCounter$: Observable<number>;
  readonly noticeCounter$: Observable<number>;

  /** What stands above the accounts and depends on the menu. It keeps its place until it is known. */
  protected readonly start = new Arrivals('payments', 'actions', 'letters');
  /** The accounts and the actions are shown. Other data are only read then, as a browser sends few requests at the same time. */
  protected isFirstScreenRead = false;
  /**
   * Only the kinds of payment that this company can start; `openCreatePayment` hands the same list
   * to the modal.
   */
  protected payments: PaymentKind[] = [];
  protected products: NewProduct[] = [];
  protected hasLetters = false;
  protected awaitsGreeting = true;
  protected hasPaymentForm = false;

  /**
   * A static query is resolved before `ngOnInit`, so the plates are there for the first
   * `ngDoCheck`. For that they must stand in the template outside any condition or deferred block.
   */
  @ViewChild(ProductPlatesItemsComponent, { static: true }) private readonly _plates?: ProductPlatesItemsComponent;
  /**
   * The container in which `_letLateBlocksGoLast` looks for blocks that are still waiting.
   */
  @ViewChild('below', { static: true }) private readonly _below?: ElementRef<HTMLElement>;
  /** Found by name, as the component's class is loaded only when the user scrolls near it. */
  @ViewChild('operations') private readonly _operations?: LastOperationsComponent;
  /**
   * This query and the following ones are not static: they are undefined until their block is
   * rendered, so each use has to allow for that.
   */
  @ViewChild('offers') private readonly _offers?: NewProductsPlatesComponent;
  @ViewChild('rating') private readonly _rating?: LumerantComponent;
  @ViewChild(CurrencyExchangeRateMobileComponent) private readonly _rates?: CurrencyExchangeRateMobileComponent;
  @ViewChild(PushOfferComponent) private readonly _pushOffer?: PushOfferComponent;

  constructor(
    private readonly _modal: IModalService,
    private readonly _router: Router,
    private readonly _modalReload: MainModalReloadService,
    private readonly _productService: ProductService,
    private readonly _refreshEvents: RefreshEventService,
    private readonly _greetingService: GreetingService,
    private readonly _popovers: PopoverController,
    private readonly _menu: MenuService,
    private readonly _mail: MailService,
    private readonly _globalRefresh: GlobalRefreshService,
    private readonly _fastActions: FastActionsService,
    features: FeatureToggleService,
    private readonly _notifications: NotificationService,
    private readonly _destroy: DestroyRef,
    private readonly _pages: ExistingPagesService,
    private readonly _starts: PossibleStartsService,
    private readonly _history: HistoryListService,
  ) {
    // defer puts off `hasAccounts` until the template subscribes, so creating the page sends no
    // request for it. Without accounts the switch is not asked at all, and a failed question about
    // it counts as no.
    this.showSearch$ = defer(() => _productService.hasAccounts()).pipe(
      switchMap((has) => (has ? features.isAvailableMobileService(searchSwitch).pipe(catchError(() => of(false))) : of(false))),
    );
    // No mail data yet counts as 0 unread letters.
    this.mailCounter$ = _mail.unreadMail$.pipe(map((unread) => unread?.Count ?? 0));
    this.noticeCounter$ = _notifications.unreadCount$;
    _modalReload.reload();
  }

  /** The company's money by currency, the same totals as above its accounts. */
  get CalculatedMoney(): Money[] {
    // Empty until the plates exist. Callers get the plates' own array when there is one, so they
    // must not change it; the getters below filter it into new arrays.
    return this._plates?.Accounts.BalanceAmountSums ?? [];
  }

  get CalculatedMoneyLight(): Money[] {
    // From totals in RUB, USD and CNY this keeps RUB and USD.
    return this.CalculatedMoney.filter(({ Currency: code }) => mainCurrencies.includes(code));
  }

  get RubleAccounts(): Money[] {
    return this.CalculatedMoney.filter(({ Currency: code }) => code === Currency.RUB);
  }

  get CurrencyAccounts(): Money[] {
    // Together with `RubleAccounts` this covers each total exactly once.
    return this.CalculatedMoney.filter(({ Currency: code }) => code !== Currency.RUB);
  }

  ngOnInit(): void {
    // Makes the products part of the refresh that `doRefresh` starts. The returned function takes
    // the registration back, and without it the shared service would go on calling a destroyed
    // page.
    const unregister = this._refreshEvents.register(
      () => this._refreshProducts(),
      [{ component: RefreshComponentsList.ProductPlates, isSame: true }],
    );
    this._destroy.onDestroy(unregister);

    this.menuLoaded = this._menu.isLoaded;
    this._fastActions.fastActionsAvailability$.pipe(takeUntilDestroyed(this._destroy)).subscribe((isAvailable) => {
      // Either source is enough: the stream's latest value or the list that the service remembers.
      this.showFastActions = isAvailable || this._fastActions.getAvailability();
      // Reported after the flag is set, so that the place is not released before the page knows
      // what to put there.
      this.start.come('actions');
    });
    // First runs after 5 seconds, then every 5 seconds. If the check at 5 seconds finds two
    // waiting blocks, it marks them and goes on; if the one at 10 seconds finds none and the first
    // screen has been read, takeWhile ends the timer.
    timer(longestWait, longestWait)
      .pipe(
        takeWhile(() => this._letLateBlocksGoLast()),
        takeUntilDestroyed(this._destroy),
      )
      .subscribe();
    // Looks for the letters only after the menu is loaded, and again if the stream reports a
    // loaded menu once more.
    this.menuLoaded
      .pipe(
        filter(Boolean),
        switchMap(() => this._findLetters()),
        takeUntilDestroyed(this._destroy),
      )
      .subscribe();
    // The general form goes through the same check as the kinds of payment, so one answer settles
    // both the button and the list.
    this._starts
      .choose([paymentForm, ...paymentKinds], ({ routeParams }) => routeParams)
      .pipe(takeUntilDestroyed(this._destroy))
      .subscribe((starts) => {
        // `paymentForm` is recognised by identity, so this relies on `choose` giving back the same
        // objects that it received. The next line takes it out again, since it has no title or
        // icon for a row.
        this.hasPaymentForm = starts.includes(paymentForm);
        this.payments = starts.filter((start): start is PaymentKind => start !== paymentForm);
        // Comes last, when both `hasPaymentForm` and `payments` are set.
        this.start.come('payments');
      });
    // Not reported to `start`, so the first screen does not wait for the new products.
    this._starts
      .choose(newProducts, ({ routeParams }) => routeParams)
      .pipe(takeUntilDestroyed(this._destroy))
      .subscribe((products) => (this.products = products));
  }

  ngDoCheck(): void {
    // Runs on every change detection, so it must stay cheap. The flag comes first and makes the
    // rest happen once in the page's life.
    if (this.isFirstScreenRead || !this.start.isOver || this._plates?.isReading) return;
    // Set before the requests, as a change detection that they cause would otherwise send them
    // again.
    this.isFirstScreenRead = true;
    this.getGreeting();
    this._notifications.checkUnread();
  }

  /** Other pages that are kept alive may have registered their own services for modals meanwhile. */
  ionViewWillEnter(): void {
    // Blocks that are not rendered yet are skipped.
    this._plates?.enter();
    this._operations?.enter();
    this._modalReload.reload();
    // Before the first screen has been read, `ngDoCheck` is the one to ask for this count, so
    // asking here too would double the request.
    if (this.isFirstScreenRead) this._notifications.checkUnread();
    // `hasLetters` is false until `_findLetters` has answered, and that method reads the letters
    // itself the first time. This line serves the later visits.
    if (this.hasLetters) runNow(this._mail.getUnreadMessages());
    this._pushOffer?.enter();
    this._rates?.load();
  }

  ionViewWillLeave(): void {
    // Mirrors `ionViewWillEnter` for the blocks that go on working while they are shown. The
    // exchange rates are loaded once per visit and have nothing to stop here.
    this._plates?.leave();
    this._operations?.leave();
    this._pushOffer?.leave();
  }

  /** Reads the products and with them the totals. */
  initialize(): void {
    this._plates?.initialize();
  }

  getGreeting(): void {
    // finalize runs on success, on failure and when the page is destroyed, so the place for the
    // greeting is released in each case. A failure is ignored without a message, and a greeting
    // read earlier stays.
    this._greetingService
      .getGreetingMessage()
      .pipe(
        finalize(() => (this.awaitsGreeting = false)),
        takeUntilDestroyed(this._destroy),
      )
      .subscribe({ next: (greeting) => (this.greeting = greeting), error: () => undefined });
  }

  doRefresh(refresher: Pick<IonRefresher, 'cancel' | 'complete'>, components: Partial<OnInit>[]): void {
    // Runs in three steps: the app-wide refresh, then the given blocks, then the registered
    // readings, among them `_refreshProducts`. Only the last step decides how the refresher ends.
    this._globalRefresh.refresh();
    // Calls the hook by hand as a way to read again, so the `ngOnInit` of each block in
    // `refreshed` must bear repetition, as that of LumerantComponent does.
    for (const component of components) component.ngOnInit?.();
    this._refreshEvents
      .start()
      .pipe(takeUntilDestroyed(this._destroy))
      .subscribe({
        next: () => void refresher.complete(),
        // Reached because `_refreshProducts` lets errors of the accounts through. The refresher
        // has to be released here too, or its spinner would stay.
        error: () => {
          void refresher.cancel();
          this._modal.showError('Попробуйте позже');
        },
      });
  }

  async openGreeting(event: Event): Promise<void> {
    // The text is handed over at creation, so a popover that is already open keeps the greeting it
    // started with. Passing the event lets Ionic place it beside the tapped control.
    const popover = await this._popovers.create({
      component: PopoverComponent,
      componentProps: { popoverContent: this.greeting },
      event,
      translucent: false,
      showBackdrop: true,
    });
    await popover.present();
  }

  openCreatePayment(): void {
    // The modal is prepared before it opens: it gets its kinds, and its `cancel` is tied to
    // closing the container. Without that subscription a choice would open the form but leave the
    // modal on top of it.
    const container = this._modal.showModal(CreatePaymentModalComponent);
    const { instance } = container.InnerComponent;
    instance.initialize(this.payments);
    instance.cancel.subscribe(() => container.close());
    void container.open();
  }

  openLetters(): void {
    void this._router.navigateByUrl(pageAddresses.letters);
  }

  openNotices(): void {
    void this._router.navigateByUrl(pageAddresses.notifications);
  }

  /** The blocks that are read again when the user pulls the page down. */
  protected get refreshed(): Partial<OnInit>[] {
    // Leaves out blocks that are not rendered: with the offers and the rates on the page but no
    // rating, the list has two entries. The operations are not in it, as `_refreshProducts` renews
    // their history service.
    return [this._offers, this._rating, this._rates].filter((block) => block !== undefined);
  }

  /** The totals in the currencies other than the selected one. */
  protected getOtherMoney(selected?: Money): Money[] {
    // With nothing selected the condition holds for each total, so all of them are returned.
    return this.CalculatedMoney.filter((money) => !selected?.isSameCurrency(money.Currency));
  }

  /** The refresh ends when the accounts are there; the other products and the documents to be signed follow by themselves. */
  private _refreshProducts(): Observable<unknown> {
    // Renewing the history and restarting the plates are only set going here; neither is waited
    // for.
    this._history.renew();
    this.initialize();
    // `catchErrors: false` lets a failure reach `doRefresh`, which then cancels the refresher and
    // shows the message. A caught error would look like a successful refresh.
    return this._productService.getAccounts({ catchErrors: false });
  }

  /** Returns true if further blocks may turn out to be late. */
  private _letLateBlocksGoLast(): boolean {
    // Finds the blocks by the class `awaited`, which they carry while reading, as
    // LumerantComponent does through its host binding. A block that drops the class in time is not
    // marked.
    const blocks = this._below?.nativeElement.querySelectorAll('.awaited') ?? [];
    blocks.forEach((block) => block.classList.add('late'));
    // Even with no waiting block the check goes on until the first screen is read, since other
    // data are requested only after that.
    return blocks.length > 0 || !this.isFirstScreenRead;
  }

  private async _findLetters(): Promise<void> {
    // The order matters: `hasLetters` must be known before the arrival is reported, so that the
    // place is kept or given up correctly.
    this.hasLetters = await this._pages.has(pageAddresses.letters);
    this.start.come('letters');
    // Subscribes only to set the request going; the number on the page comes from the mail
    // service's `unreadMail$` through `mailCounter$`.
    if (this.hasLetters) this._mail.getUnreadMessages().pipe(takeUntilDestroyed(this._destroy)).subscribe();
  }
}

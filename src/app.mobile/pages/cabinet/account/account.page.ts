/*
 * Gathers what the company can see and do about one account. On entry it refreshes claims and menu
 * rights; show then builds the view model from the account and starts several reads that don't
 * wait for one another, each filling its own part of the page when it answers. Getters derive from
 * the account, the view model and these answers what may be offered. Actions either switch a part
 * of this page or navigate elsewhere, and those that lead to the history leave their filter in a
 * shared service first.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, finalize, firstValueFrom, of, switchMap, take } from 'rxjs';

import { BankInternationalDetails } from 'corvane/contragent/bank-details.dto';
import { isTrouble } from 'corvane/core/http-requests/until-answered';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { isRuble } from 'corvane/core/models/money';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import type { TransitPayDocModel } from 'corvane/currency-control/transit/transit-pay-doc.model';
import { isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryListService } from 'corvane/history/history-list.service';
import { AccountModalReloadService } from 'corvane/mobile/modals/account-modal-reload.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { SharingService } from 'corvane/mobile/file-share/native/sharing.service';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { AccountCloseService } from 'corvane/products/accounts/account-close.service';
import { getAccountRequisites } from 'corvane/products/accounts/account-requisites';
import { AccountInfoBadgeComponent } from 'corvane/products/accounts/components/account-info-badge.component';
import { AccountInfoComponent } from 'corvane/products/accounts/components/account-info.component';
import { AccountLimitModalComponent } from 'corvane/products/accounts/components/account-limit-modal.component';
import { findTransitAccount } from 'corvane/products/accounts/find-transit-account';
import { AccountCloseModel } from 'corvane/products/accounts/models/account-close.model';
import { AccountDetailsViewModel } from 'corvane/products/accounts/view-models/account-details.view-model';
import { AccountUserInfoViewModel } from 'corvane/products/accounts/view-models/account-user-info.view-model';
import { NsoDetailsViewModel } from 'corvane/products/accounts/view-models/nso-details.view-model';
import { ProductRenameAlertComponent } from 'corvane/products/actions/product-rename-alert.component';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { AccountCardIndexModel } from 'corvane/products/core/models/account-card-index.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { RkoPackageAccountModel } from 'corvane/rko/rko-package-account.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { AccountCheckbookComponent } from 'src/app.mobile/custom.module/cash-order/account-checkbook.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { AskAgainComponent } from 'src/app.mobile/shared/ask-again/ask-again.component';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { PictureButtonsComponent } from 'src/app.mobile/shared/picture-buttons/picture-buttons.component';
import { OperationTabName } from '../documents/operation-tabs';
import { ExistingPagesService } from '../existing-pages.service';
import { pageAddresses } from '../page-addresses';
import { IfOfferedDirective } from '../payments/if-offered.directive';
import { PossibleStartsService } from '../payments/possible-starts.service';
import { AccountAreaPage } from './account-area.page';
import { AccountCashFlowComponent } from './account-cash-flow.component';
import { AccountCardTileComponent } from './account-card-tile.component';
import { AccountQrComponent } from './account-qr.component';
import { sortCards } from './sort-cards';

/**
 * The length of the short card list: of five cards two are visible until the user opens the full
 * list.
 */
const shownCards = 2;
const statementAction = 'account-statement';

/**
 * The position in this list becomes the third argument of the view model, from 0 for "requisites"
 * to 3 for "rename". All instances of the page share the result, so _offerButtons filters it into
 * a new array and leaves this one unchanged.
 */
const buttons = [
  ['requisites', 'Реквизиты'],
  ['share', 'Поделиться'],
  [statementAction, 'Выписка'],
  ['rename', 'Название'],
].map(([action, title], order) => new ButtonViewModel(action, title, order));
/** Actions that make no sense for a closed account, as nobody can pay to it. */
const openAccountActions = ['requisites', 'share'];

/** An account of the company: balance, restrictions, cards and requisites. */
@Component({
  selector: 'account-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AccountCheckbookComponent,
    AccountCardTileComponent,
    AccountCashFlowComponent,
    AccountInfoBadgeComponent,
    AccountInfoComponent,
    AccountQrComponent,
    AskAgainComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomIconComponent,
    CustomModalComponent,
    DatePipe,
    IfOfferedDirective,
    MoneyComponent,
    MoreRowsComponent,
    PageComponent,
    PictureButtonsComponent,
    ProductRenameAlertComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './account.page.html',
  styleUrl: './account.page.scss',
})
export class AccountPage extends AccountAreaPage {
  /**
   * Built anew by each call of show. Details that are read separately are stored in it too, so
   * whoever replaces it has to carry them over.
   */
  Product?: AccountDetailsViewModel;
  isAccountHidden = false;
  transitAccount?: AccountModel;
  /** An order about the money on the transit account that still needs signatures. */
  transitOrder?: TransitPayDocModel;
  accountRKOPackages: RkoPackageAccountModel[] = [];
  cards: CardListItemViewModel[] = [];
  closures: AccountCloseModel[] = [];
  isAllCardsVisible = false;
  user?: AccountUserInfoViewModel;
  isShowRequisites = false;
  isShowCashFlow = false;
  showEditAccountNameAlert = false;
  /**
   * Only the reference is readonly: checkMenuAvailability changes newCard inside the object.
   */
  readonly menuItems = { newCard: false };

  protected readonly types = DocumentTypes;
  protected readonly shownCards = shownCards;
  protected buttons: ButtonViewModel[] = [];
  protected readonly icons = { requisites: 'documents', share: 'share', [statementAction]: 'list', rename: 'edit' };
  /** Whether the app has pages for cards and credits. */
  protected canOpenCards = false;
  protected canOpenCredits = false;
  private _organization?: OrganizationInfoModel;
  /**
   * True while a change of visibility is under way, so that a second tap on hide doesn't send the
   * opposite request.
   */
  private _isHiding = false;
  /** The number of the account's documents that wait for a signature. */
  protected notSignedCount = 0;
  /** The bank may have hidden statements from the company. */
  private _hasStatements = true;
  /** The bank offers service packages for this account. */
  private _hasPackages = false;

  constructor(
    private readonly _user: UserCorporateBaseService,
    private readonly _modals: IModalService,
    private readonly _products: ProductService,
    private readonly _sharing: SharingService,
    private readonly _pages: ExistingPagesService,
    private readonly _modalReload: AccountModalReloadService,
    private readonly _closures: AccountCloseService,
    private readonly _control: CurrencyControlService,
    private readonly _history: HistoryListService,
    private readonly _starts: PossibleStartsService,
  ) {
    super();
  }

  get title(): string {
    // Without a product Number gives NaN, which equals no type, so the title falls back to
    // "Расчётный счёт".
    return Number(this.Product?.Type) === AccountTypes.SPECIAL_CARD ? 'Карточный счёт' : 'Расчётный счёт';
  }

  /** Payments by QR code are in roubles. */
  get canShowQr(): boolean {
    // The three digits must directly follow the first five: a number that starts with 12345810
    // passes, one that starts with 81012345 doesn't. A missing number becomes an empty string and
    // fails the test.
    return !this.account?.IsClosed && /^\d{5}810/.test(this.Product?.Number ?? '');
  }

  get visibleCards(): CardListItemViewModel[] {
    return this.isAllCardsVisible ? this.cards : this.cards.slice(0, shownCards);
  }

  /** True when there are unpaid documents. Before the list is read, the account itself tells whether there are any. */
  get hasCardFile(): boolean {
    const { CardIndex, Model } = this.Product ?? {};
    // A list that has been read wins over the account's own values: an empty one gives false even
    // if Card1 is set. With null or undefined in CardIndex the answer comes from Card1 and Card2.
    return CardIndex ? CardIndex.CardIndexDocument.length > 0 : Boolean(Model?.Card1 || Model?.Card2);
  }

  get hasLimits(): boolean {
    return Boolean(this.account?.limitSFM || this.account?.IsLimited || this.hasCardFile);
  }

  /** A closed account or a transit account can't have cards. */
  protected get canHaveCards(): boolean {
    // Before the account is known, Type is undefined and turns into NaN, which isn't in the list,
    // so the answer is false.
    const { IsClosed, Type } = this.account ?? {};
    return !IsClosed && [AccountTypes.PAYMENT, AccountTypes.SPECIAL_CARD].includes(Number(Type));
  }

  protected get canAddCard(): boolean {
    return this.menuItems.newCard && this.canHaveCards;
  }

  protected get lacksCards(): boolean {
    // Tells cards that couldn't be read from cards that don't exist. Accounts that can't have
    // cards are left out, and isTrouble decides which failures count.
    const failure = this.account?.cardsFailure;
    return this.canHaveCards && !!failure && isTrouble(failure);
  }

  /** Packages are only for settlement accounts in roubles. */
  protected get canHavePackage(): boolean {
    // False until the packages have been read, because _hasPackages starts as false and is set
    // only by that answer.
    const { Currency, IsClosed, Type } = this.account ?? {};
    return this._hasPackages && !IsClosed && isRuble(Currency) && Number(Type) === AccountTypes.PAYMENT;
  }

  override ionViewWillEnter(): void {
    this._modalReload.reload();
    // A claim may have been taken back or carried out meanwhile.
    this._closures.setAccountCloureListChange();
    // Not awaited, so the page opens without waiting for the rights. Until the answers come, the
    // flags keep their values from the previous entry, or false on the first one.
    void this.checkMenuAvailability();
    super.ionViewWillEnter();
  }

  async checkMenuAvailability(): Promise<void> {
    // The three questions are asked in turn and each flag is set as soon as its own answer is
    // there. Only the first answer about new cards is taken; a later change is noticed at the next
    // entry. If one question fails, the flags after it keep their values.
    this.menuItems.newCard = await firstValueFrom(this._starts.has(pageAddresses.newCard));
    this.canOpenCards = await this._pages.has('/cabinet/account/id/card/id');
    this.canOpenCredits = await this._pages.has('/cabinet/credit/id');
  }

  setCardIndex(cardIndex: AccountCardIndexModel | null): void {
    // Stored in the view model because hasCardFile and toLimits read it from there. Without a
    // product there is nothing to update and the value is dropped.
    if (this.Product) this.Product.CardIndex = cardIndex;
  }

  switchCardsList(): void {
    this.isAllCardsVisible = !this.isAllCardsVisible;
  }

  toggleCashFlow(): void {
    this.isShowCashFlow = !this.isShowCashFlow;
  }

  toggleRequisites(): void {
    this.isShowRequisites = !this.isShowRequisites;
  }

  /**
   * An arrow function in a field keeps its this when it is passed on as a callback, which an
   * ordinary method wouldn't.
   */
  readonly share = (bank?: BankInternationalDetails | null): void => {
    const requisites = this.getRequisites(bank);
    // getRequisites returns an empty string while there is no account, and the user then gets a
    // message instead of an empty text to share.
    if (!requisites) return this._modals.showError('Не удалось получить данные организации');
    this._sharing.shareText(requisites).subscribe({ error: () => this._modals.showError('Не удалось') });
  };

  getRequisites(bank?: BankInternationalDetails | null): string {
    return this.account ? getAccountRequisites(this.account, this._organization, bank) : '';
  }

  /** Changes the page only after the bank has confirmed the change. */
  hide(): void {
    const { account } = this;
    if (!account || this._isHiding) return;
    // The wanted state is fixed before the request, so the success handler applies what was asked
    // for and not the opposite of whatever the page shows by then. For a visible account hidden is
    // true and the message is "Счёт скрыт".
    const hidden = !this.isAccountHidden;
    this._isHiding = true;
    this._products
      .changeAccountVisibility(account.Number, hidden)
      .pipe(
        finalize(() => {
          // finalize runs after success, failure and cancellation alike, so a failed request
          // doesn't block the next attempt.
          this._isHiding = false;
          // Reads the account even after a failure: the bank may have done it and only its answer was lost.
          this._products.updateProduct(account.ProductType);
        }),
      )
      .subscribe({
        next: () => {
          this.isAccountHidden = hidden;
          this._modals.showSuccess(hidden ? 'Счёт скрыт' : 'Счёт снова виден');
        },
        error: (failure) => this._modals.showError(failure),
      });
  }

  goToTariffDetails(): void {
    void this._router.navigate(['/cabinet/tariffs/with-accounts', this.accountId]);
  }

  toLimits(): void {
    if (!this.account) return;
    const { Id, IsLimited } = this.account;
    const container = this._modals.showModal(AccountLimitModalComponent);
    // The inner component has to exist before the window opens, because it gets its data first and
    // only then is shown.
    const modal = container.InnerComponent!.instance;
    const canOrder = this._starts.has(pageAddresses.enquiry);
    // Passes the card file as far as this page has read it, possibly undefined. canOrder is still
    // an observable here, so the window opens without waiting for that answer.
    modal.initialize({ Id, IsLimited, CardIndex: this.Product?.CardIndex, Model: this.account }, canOrder);
    modal.submit.subscribe(() => container.close());
    void container.open();
  }

  /** Sharing and renaming happen on this page; the other actions have pages of their own. */
  protected choose(action: string): void {
    // Sharing only unfolds the requisites at first; the text itself is sent by share.
    if (action === 'share') this.toggleRequisites();
    else if (action === 'rename') this.showEditAccountNameAlert = true;
    else this.open(action);
  }

  protected openLimits(segment: 'limits' | 'files'): void {
    void this._router.navigate(['/cabinet/account', this.accountId, 'limits'], { queryParams: { segment } });
  }

  protected choosePackage(): void {
    void this._router.navigate([pageAddresses.tariffs], { queryParams: { accountId: this.accountId } });
  }

  /** Opens the history, filtered by this account. */
  protected openOperations(tab: OperationTabName): void {
    // The account and the tab go into the shared service before the navigation, so that the
    // history finds both when it opens.
    this._history.wantedAccount = this.account ?? undefined;
    this._history.selectedTab$.next(tab);
    void this._router.navigate([pageAddresses.history]);
  }

  protected createCard(): void {
    void this._router.navigate([pageAddresses.newCard]);
  }

  protected openCredit(id: string): void {
    void this._router.navigate(['/cabinet/credit', id]);
  }

  /** Opens the notice about money that waits for an order; without one, or without currency control, the transit account itself. */
  protected goToTransit({ Id, Number: accountNumber }: AccountModel): void {
    // take(1) limits this to one decision; otherwise a later change of the availability could
    // navigate a second time. A failure of the check or of the notices turns into an empty list,
    // which leads to the transit account.
    const notices$ = this._starts.has(pageAddresses.currencyControl).pipe(
      take(1),
      switchMap((isOffered) => (isOffered ? this._control.getTransferToTransit() : of([]))),
      catchError(() => of([])),
    );
    this._add(notices$, (notices) => {
      // Taking the first two matches is enough to tell the cases apart: two or more open notices
      // lead to the list of receipts, a single one to that notice, none to the account. With open
      // notices for A, A and B, account A leads to the list and account B to its notice.
      const [notice, other] = notices.filter(({ AccNumber, IsOpen }) => IsOpen && AccNumber === accountNumber);
      if (other) void this._router.navigate(['/cabinet/currency-control/receipts']);
      else void this._router.navigate(notice ? ['/cabinet/currency-control/transit', notice.Id] : ['/cabinet/account', Id]);
    });
  }

  protected override show(account: AccountModel): void {
    // Details that are read separately stay until their new answer comes, so that the page doesn't jump.
    const { CardIndex, NsoDetailsModel } = this.Product ?? {};
    // Only these two values survive from the previous view model; the rest comes from the account.
    // On the first call both are undefined, which leaves the new model without them.
    this.Product = Object.assign(new AccountDetailsViewModel(account), { CardIndex, NsoDetailsModel });
    // The value is compared as text: anything but the string "true", a missing value included,
    // counts as visible.
    this.isAccountHidden = account.hiddenByClient === 'true';
    // Uses the last known answer about statements, which is true at first, so the buttons are
    // there at once. The statement button disappears only if the read below denies it.
    this._offerButtons(account);
    // Shows the cards that the account already holds; the same call is repeated once the product
    // list has been read.
    this._listCards(account);
    this._add(this._starts.has(pageAddresses.statement), (hasStatements) => {
      this._hasStatements = hasStatements;
      this._offerButtons(account);
    });
    this._add(this._products.getList(), ({ Accounts }) => {
      // It has filled the same account anew.
      this._listCards(account);
      this.transitAccount = findTransitAccount(Accounts, account.Number);
      // The order can be looked up only now, since the search needs the id of the transit account.
      if (this.transitAccount) this._findTransitOrder(this.transitAccount);
    });
    // Replaces the value carried over above, also when the answer is null.
    this._add(this._products.readAccountCardIndex(account.Id), (cardIndex) => this.setCardIndex(cardIndex));
    // The inner assignment returns the count, so the page's field and the shared subject get the
    // same number from one answer.
    this._add(this._history.countDocumentsForSign(account), (count) => this._products.notSignedCount.next((this.notSignedCount = count)));
    this._add(this._products.getRkoPackages(account.Id), (records) => {
      // A record without a PackageId shows that packages are available but isn't one that the
      // account has. A single record of this kind therefore gives _hasPackages true and an empty
      // accountRKOPackages.
      this._hasPackages = records.length > 0;
      this.accountRKOPackages = records.filter(({ PackageId }) => PackageId);
    });
    this._add(this._accounts.getNsoContracts(), (contracts) => {
      // The request isn't limited to one account, so the contracts are filtered by its number. If
      // none remain, undefined removes the details that were carried over from the previous view
      // model.
      const own = contracts.filter(({ AccountNumber }) => AccountNumber === account.Number);
      if (this.Product) this.Product.NsoDetailsModel = own.length ? new NsoDetailsViewModel(own, account) : undefined;
    });
    this._add(this._closures.getAccClosureDocumentsList(), (claims) => (this.closures = claims));
    this._add(this._user.getOrganization(), (organization) => {
      // The text to share is built from the organization itself, so it is kept beside its view
      // model.
      this._organization = organization;
      this.user = new AccountUserInfoViewModel(organization);
    });
  }

  private _listCards(account: AccountModel): void {
    // Works on a copy, so that the order of account.Cards stays untouched even if sorting happens
    // in place.
    this.cards = sortCards([...account.Cards]).map((card) => new CardListItemViewModel(card));
  }

  private _offerButtons({ IsClosed }: AccountModel): void {
    // Collects what must not be offered. For a closed account without statements these are
    // requisites, share and the statement, so only "rename" remains; for an open account with
    // statements the list is empty and all buttons stay.
    const missing = [...(IsClosed ? openAccountActions : []), ...(this._hasStatements ? [] : [statementAction])];
    this.buttons = buttons.filter(({ Action }) => !missing.includes(Action));
  }

  private _findTransitOrder({ Id }: AccountModel): void {
    this._add(this._control.getWrittenClaims<TransitPayDocModel>(DocumentTypes.doc_transit_pay_doc), (orders) => {
      // TransAccId is turned into a string because Id is one, and a strict comparison of a number
      // with a string is always false. If no order fits, find gives undefined, which also clears
      // an order found earlier.
      this.transitOrder = orders.find(({ Status, TransAccId }) => isWithAuthor(Status.Status) && String(TransAccId) === Id);
    });
  }
}

/*
 * Shows one corporate card, offers its actions and sends the claims that need no form page. When
 * the card is known, show() builds the view model, rows and actions, then lets slower answers fill
 * in the rest; answers about payments and statements, like new awaited claims, rebuild the actions
 * through _offerActions(). A click goes through toAction() or selectMenu() to another page, to
 * ProductActionService or to _send(), which prepares one claim at a time. After a claim is
 * reported by CardClaimEndingService, the page scrolls to its top as soon as it is in view.
 */
import { ChangeDetectionStrategy, Component, ElementRef, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, finalize, map, Observable, of, timeout } from 'rxjs';

import { AwaitedClaim, isAbout } from 'corvane/document/awaited-claims.service';
import { ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { isRuble } from 'corvane/core/models/money';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { getNowDateOnlyString } from 'corvane/core/utils/date-format.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { sendClaim } from 'corvane/document/form/send-claim';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { AccountLimitsService } from 'corvane/products/accounts/account-limits.service';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { CardDiscounts, CardFreeCondition, CardService } from 'corvane/products/cards/card.service';
import { cardClaimTypes, getCardThings } from 'corvane/products/cards/claims/card-claim-types';
import { CorporateCardChangeFormManagerService } from 'corvane/products/cards/claims/corporate-card-change-form-manager.service';
import { CardChangeConfig, CorporateCardChangeFormViewModel } from 'corvane/products/cards/claims/corporate-card-change-form.view-model';
import { CardInfoBadgeComponent } from 'corvane/products/cards/components/card-info-badge.component';
import { CardProcStatus } from 'corvane/products/cards/enums/card-proc-status.enum';
import { PaymentSystem } from 'corvane/products/cards/enums/payment-system.enum';
import { ProductAction } from 'corvane/products/cards/enums/product-action.enum';
import { CardListItemViewModel } from 'corvane/products/cards/view-models/card-list-item.view-model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { getBankRequisites, getRequisitesText } from 'corvane/products/core/requisites-text';
import { ProductContextMenuItemViewModel } from 'corvane/products/products-list/components/product-context-menu-item.view-model';
import { ProductContextMenuMobileComponent } from 'corvane/products/products-list/components/product-context-menu-mobile.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { OfferPurchaseDetailMobileComponent } from 'corvane/shared/components/detail-rows/offer-purchase-detail-mobile.component';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { ContentMenuComponent } from 'corvane/shared/components/menu/content-menu.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { CardAreaPage } from 'src/app.mobile/custom.module/cards/card-area-page';
import { CardClaimEndingService } from 'src/app.mobile/custom.module/cards/card-claim-ending.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { PictureButtonsComponent } from 'src/app.mobile/shared/picture-buttons/picture-buttons.component';
import { pageAddresses } from '../../page-addresses';
import { PossibleStartsService } from '../../payments/possible-starts.service';
import { ActionsListComponent, InfoAction } from './actions-list.component';
import { createDetailsTable } from './card-details-rows';

/** Actions that aren't in the menu, as the page offers them at other places or not at all. */
const notInMenu: string[] = [
  ProductAction.RestoreLimitsCard,
  ProductAction.ChangeDistributionCard,
  ProductAction.RecreateCard,
  ProductAction.Rename,
  ProductAction.UnblockCard,
];

/**
 * Titles by CardTypeClass, for cards without an alias. A class that isn't listed leaves the header
 * as it was, at first 'Карта'.
 */
const titles: Record<string, string> = {
  business: 'Бизнес-карта',
  virtual: 'Виртуальная карта',
  preferred: 'Премиальная карта',
  'supreme-business': 'Премиальная карта',
};

/**
 * Both a piece of the route and the mark by which _offerActions() tells links about limits from
 * the others.
 */
const limitsPath = 'limits';
/** In milliseconds. A slower answer about the user doesn't hold the card back. */
const userPatience = 3000;

/** A corporate card with its actions. */
@Component({
  selector: 'card-details-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ActionsListComponent,
    CardInfoBadgeComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    ContentMenuComponent,
    CustomButtonComponent,
    CustomHintComponent,
    CustomIconComponent,
    ExpandableBlockComponent,
    MoneyComponent,
    OfferPurchaseDetailMobileComponent,
    PageComponent,
    PictureButtonsComponent,
    ProductContextMenuMobileComponent,
    RouterLink,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './card-details.page.html',
  styleUrl: './card-details.page.scss',
})
export class CardDetailsPage extends CardAreaPage {
  /**
   * Undefined until show() has run. Code that reads it with "!" may therefore run only after that.
   */
  Model?: CardListItemViewModel;
  headerTitle = 'Карта';
  ContextActions: ProductContextMenuItemViewModel[] = [];
  infoActions: InfoAction[] = [];
  /**
   * Taken from the same list as infoActions; a link is in one of the two, never in both.
   */
  limitActions: InfoAction[] = [];
  fastActions: ButtonViewModel[] = [];
  details: OfferPurchaseDetailViewModel[] = [];
  /**
   * This and CardDiscounts stay undefined until their answers come, so whatever reads them must
   * allow for that.
   */
  CardFreeConditions?: CardFreeCondition;
  CardDiscounts?: CardDiscounts;
  /** Claims that haven't changed the card yet: they wait for signatures, for the bank or for their date. */
  awaitedClaims: AwaitedClaim[] = [];
  /** A claim is being prepared. */
  loadingProduct = false;

  protected readonly actions = ProductAction;
  protected readonly claimTypes = cardClaimTypes;
  protected things: DocumentId[] = [];
  /**
   * The keys are the action names that _prepareFastActions() gives its buttons. A new button there
   * needs an icon here under the same name.
   */
  protected readonly icons = {
    [ProductAction.CARD_B2C_TRANSFER]: Icons.between,
    pin: Icons.shield,
    details: Icons.phone,
    [ProductAction.BlockCard]: Icons.lock,
  };
  /** How many days before its end the page tells when the card expires. */
  protected readonly noticeDays = 60;
  protected readonly hint = 'Считаются покупки по карте с начала месяца. Снятие наличных и переводы не считаются.';
  /**
   * Blocks a second request for requisites while the first one is running.
   */
  protected isAskingRequisites = false;
  /** The bank may have hidden all payments or statements from the company. */
  private _canPay = true;
  /**
   * Like _canPay it starts as true, so the link is offered until an answer says otherwise.
   */
  private _hasStatements = true;
  /** A claim has been made since the page last scrolled to its top. */
  private _isChanged = false;

  /**
   * Undefined whenever the template shows no badge, hence the optional call on leaving.
   */
  @ViewChild(CardInfoBadgeComponent) private readonly _badge?: CardInfoBadgeComponent;

  constructor(
    private readonly _productAction: ProductActionService,
    private readonly _modals: IModalService,
    private readonly _formManager: CorporateCardChangeFormManagerService,
    private readonly _user: UserCorporateBaseService,
    private readonly _clipboard: ClipboardService,
    private readonly _cards: CardService,
    private readonly _accountLimits: AccountLimitsService,
    private readonly _ending: CardClaimEndingService,
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _documents: DocumentEndingService,
    private readonly _starts: PossibleStartsService,
  ) {
    super();
    // Without an argument takeUntilDestroyed() needs an injection context, so this subscription
    // has to be made in the constructor.
    this._ending.told$.pipe(takeUntilDestroyed()).subscribe(() => {
      this._isChanged = true;
      // A hidden page keeps only the mark; ionViewDidEnter() scrolls when the user comes back.
      if (this._page.isHere) this._showTop();
    });
  }

  /**
   * Ionic keeps a page alive under the one opened above it, so a return runs this hook but not the
   * constructor.
   */
  ionViewDidEnter(): void {
    this._showTop();
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    this._badge?.forget();
  }

  /** The account's money has been divided among its cards. */
  protected get hasOwnBalance(): boolean {
    // Compared in lower case, so 'CHECK' and 'Check' count too. Without a card the answer is
    // false.
    return this.card?.MoneyDistribution.toLowerCase() === 'check';
  }

  /**
   * Needs an amount that is known and not yet '0.00'. With '1500.00' the conditions are shown,
   * with '0.00' they count as complete, and before the answer both getters are false.
   */
  get ShowDiscountConditions(): boolean {
    return Boolean(this.CardDiscounts?.freeAmount) && !this.DiscountConditionsComplete;
  }

  get DiscountConditionsComplete(): boolean {
    // The amount is text and is compared as text, without conversion to a number.
    return this.CardDiscounts?.freeAmount === '0.00';
  }

  /** Decides which icon stands beside the status. */
  get statusKind(): 'blocked' | 'waiting' | 'active' | 'other' {
    // Reads Model without a check, so the template may ask for the kind only when a card is shown.
    const { ProcStatus, Status } = this.Model!;
    const { BLOCK, CLOSE, COMPRBLOCK, NEW, SOFTBLOCK } = ProductStatusType;
    // These statuses win over ProcStatus, and a closed card counts as 'blocked' too. The cast lets
    // includes() take the plain string in Status.
    if (([BLOCK, CLOSE, SOFTBLOCK, COMPRBLOCK] as string[]).includes(Status)) return 'blocked';
    if (Status === NEW && ProcStatus === CardProcStatus.SetPin) return 'waiting';
    // Status NEW alone doesn't make a card active. NEW with Active gives 'active', NEW with SetPin
    // has already given 'waiting', and NEW with anything else gives 'other'.
    return Status === NEW && ProcStatus === CardProcStatus.Active ? 'active' : 'other';
  }

  /**
   * False without a card, and false while a claim for the same action waits, so the user isn't
   * offered the same claim twice.
   */
  can(action: ProductAction): boolean {
    return Boolean(this.card?.AvaibleActions.includes(action)) && !this.isAwaited(action);
  }

  /**
   * An arrow function in a field keeps its "this" when it is handed over as a callback.
   */
  readonly toCardList = (): void => {
    void this._navigation.navigateBack(['/cabinet/account', this.accId]);
  };

  /**
   * 'pin' and 'details' are names of this page's own quick buttons, so they are caught before
   * selectMenu(), which would pass them to ProductActionService.
   */
  toAction(action: string): void {
    if (action === 'pin') this.changePinClick();
    else if (action === 'details') this.getRequisitesForVirtualCard();
    else this.selectMenu(action);
  }

  changePinClick(): void {
    this.open('pin');
  }

  toLimits(): void {
    // 0 opens the limits of the card; the link to the account's limits ends in 1.
    this.open(limitsPath, 0);
  }

  /** Runs an action of the card by its name. */
  selectMenu(action: string): void {
    // Blocking and setting limits open a form page at 'claims/:action', while the other named
    // cases prepare their claim right here.
    switch (action) {
      case ProductAction.BlockCard:
      case ProductAction.SetLimitsCard:
        return this.open('claims', action);
      case ProductAction.CloseCard:
        return this.sendCloseCardClaim();
      case ProductAction.UnblockCard:
        return this.sendUnblockClaim();
      case ProductAction.RestoreLimitsCard:
        return this.sendRestoreLimitsClaim();
      case ProductAction.ChangeDistributionCard:
        return this.sendChangeDistributionClaim();
      default:
        // Whatever has no case above, such as CARD_B2C_TRANSFER, is left to the common service
        // together with the card.
        this._productAction.handleProductAction(this.card, action);
    }
  }

  sendUnblockClaim(): void {
    // The document type is the one used for blocking as well, so the second argument is what makes
    // this a claim to unblock.
    const claim = new CorporateCardChangeFormViewModel(DocumentTypes.card_block_request, ProductAction.UnblockCard);
    this._send(claim, { cardId: this.cardId, sendBtnCaption: 'Отправить' });
  }

  sendRestoreLimitsClaim(): void {
    // Shares its document type with the claim that sets limits; the action RestoreLimitsCard marks
    // the difference.
    const claim = new CorporateCardChangeFormViewModel(DocumentTypes.card_expense_limit, ProductAction.RestoreLimitsCard);
    this._send(claim, { cardId: this.cardId });
  }

  sendChangeDistributionClaim(): void {
    const claim = new CorporateCardChangeFormViewModel(DocumentTypes.card_funds_distrib_request);
    // Names the account and not the card, as the money is divided among all cards of the account.
    this._send(claim, { corpAccId: this.accId });
  }

  /**
   * Closes the card as of today's date from getBankToday(). The callback leaves for the account
   * only if the outcome is 'sent'; with any other outcome the page stays where it is.
   */
  sendCloseCardClaim(): void {
    const claim = new CorporateCardChangeFormViewModel(DocumentTypes.card_close_request);
    this._send(claim, { cardId: this.cardId, cardCloseDate: getBankToday() }, () => {
      // A closed card has nothing left to show.
      if (claim.run.outcome === 'sent') this._documents.goOn(this._page, ['/cabinet/account', this.accId]);
    });
  }

  copyToClipboard(): void {
    // The text is built inside map(), after the organization has answered, because getRequisites()
    // reads it from the user service at that moment. The clipboard gets the stream, not a finished
    // string.
    const text = this._user.getOrganization().pipe(map(() => this.getRequisites()));
    this._clipboard.copyWhenKnown(text).catch((failure) => this._modals.showError(failure));
  }

  /**
   * Doesn't load anything itself: when the organization isn't known, its tax number and name are
   * passed on as undefined. copyToClipboard() therefore waits for the organization first.
   */
  getRequisites(): string {
    const { FullName, INN } = this._user.Organization ?? {};
    return getRequisitesText([
      ...getBankRequisites(this.card?.BankingInformation),
      ['Спец.карт.счет', this.card?.Number], // untranslated
      ['ИНН компании', INN],
      ['Название компании', FullName], // untranslated
    ]);
  }

  /** The bank sends the card's requisites by SMS to the phone that also gets the notices about its operations. */
  getRequisitesForVirtualCard(): void {
    const { Id, Number: accNumber, PhoneSmsInform: phone, SmsInform } = this.card!;
    // Checked before the flag is set, since an early return after that would leave the flag on and
    // block later requests.
    if (!SmsInform) return this._modals.showError('К карте не подключён телефон для SMS. Подключите SMS-сервис');
    // Each request is another SMS with the card's number.
    if (this.isAskingRequisites) return;
    // Set before the request starts, so a quick second tap already meets the guard above.
    this.isAskingRequisites = true;
    const request = { accNumber, cardId: Number(Id), currDate: getNowDateOnlyString(), phone };
    // finalize() clears the flag on success, on failure and on unsubscribing, so one failed
    // request doesn't block the next.
    const answer$ = this._cards.requestVirtualCardDetails(request).pipe(finalize(() => (this.isAskingRequisites = false)));
    answer$.subscribe({
      next: (answer) => {
        // Code 0 alone means success: after an error the user would ask for another SMS with the card's number.
        const hasCode = isErrorBody(answer) && Number(answer.errorCode) !== 0;
        // The bank's own text comes first, even beside code 0. An error body with code 5 and no
        // text gives the general error text; code '0' without a text is no refusal and leads to
        // the success message. An empty answer is no refusal either and falls to the last branch.
        const refusal = answer?.errorText || answer?.errorMessage || (hasCode && ErrorModel.EmptyErrorText);
        if (refusal) this._modals.showError(refusal);
        else if (answer) this._modals.showSuccess('Реквизиты отправлены в SMS');
        else this._modals.showError('Банк не высылает реквизиты этой карты');
      },
      error: (failure) => this._modals.showError(ErrorModel.safeCast(failure)),
    });
  }

  /**
   * Model must be set before the title and the actions are built, as both read it. The actions are
   * built at once with the default permissions and again after each answer. The returned stream
   * gives undefined when the employee isn't known within 3000 ms or the request fails, so neither
   * case turns into an error of the page.
   */
  protected override show(card: CardModel): Observable<unknown> {
    this.Model = new CardListItemViewModel(card);
    this.setHeaderTitle();
    this._offerActions();
    this.details = createDetailsTable(card);
    this.things = getCardThings(card);
    this._loadMore(card);
    this._add(this._starts.has(pageAddresses.cardTransfer), (canPay) => {
      this._canPay = canPay;
      this._offerActions();
    });
    // Answers separately from the check for payments, so each handler rebuilds the actions and
    // neither waits for the other.
    this._add(this._starts.has(pageAddresses.statement), (hasStatements) => {
      this._hasStatements = hasStatements;
      this._offerActions();
    });
    // The buttons for the card's holder would push the others from under the finger when they came late.
    return this._user.getEmployee().pipe(
      timeout(userPatience),
      catchError(() => of(undefined)),
    );
  }

  /** After a claim the page scrolls to its top, where the new state of the card stands. */
  private _showTop(): void {
    // An ordinary return without a new claim leaves the scroll position alone.
    if (!this._isChanged) return;
    // Cleared at once, so one claim causes one scroll and later visits keep their place.
    this._isChanged = false;
    const { nativeElement: page } = this._element;
    page.querySelector('page-content')?.scrollTo({ top: 0 });
    // Ionic gives the focus back to the button that opened the last page, which would scroll the page down again.
    page.querySelector('[ion-last-focus]')?.removeAttribute('ion-last-focus');
  }

  private setHeaderTitle(): void {
    // The first text that isn't empty wins: alias, then class title, then the present header. With
    // an empty alias and the class 'virtual' the result is 'Виртуальная карта'.
    this.headerTitle = this.Model?.Alias || titles[this.Model?.CardTypeClass ?? ''] || this.headerTitle;
  }

  /**
   * The lists are plain fields, not getters, so this must run again after any change of _canPay,
   * _hasStatements or awaitedClaims. It needs both Model and card.
   */
  private _offerActions(): void {
    this.setActionsCtxMenu();
    // Compares whole pieces of the address. A link ending in 'limits', 1 goes to limitActions, one
    // ending in 'history' to infoActions.
    const isAboutLimits = ({ routerLink }: InfoAction) => routerLink.includes(limitsPath);
    const links = this._prepareInfoActions();
    this.infoActions = links.filter((link) => !isAboutLimits(link));
    this.limitActions = links.filter(isAboutLimits);
    this.fastActions = this._prepareFastActions();
  }

  private setActionsCtxMenu(): void {
    const { ProductActions, ProductB2CActions, ProductLimitActions, Status } = this.Model!;
    // An action is named here when the page shows it elsewhere, when the card is already blocked,
    // or when payments aren't available.
    const hidden = [
      ...notInMenu,
      ...(Status === ProductStatusType.BLOCK ? [ProductAction.BlockCard] : []),
      ...(this._canPay ? [] : [ProductAction.CARD_B2C_TRANSFER]),
    ];
    // Limits come first, then B2C, then the rest. The waiting claims are checked apart from the
    // hidden names, as they can change while the page is open.
    this.ContextActions = [...ProductLimitActions, ...ProductB2CActions, ...ProductActions].filter(
      ({ Action }) => !hidden.includes(Action) && !this.isAwaited(Action),
    );
  }

  /**
   * Replaces the whole list, then rebuilds the actions, since those with a waiting claim must go
   * and those whose claim has ended may return. Call it only after a card is shown.
   */
  protected setAwaited(claims: AwaitedClaim[]): void {
    this.awaitedClaims = claims;
    this._offerActions();
  }

  /** A claim for this action is already waiting. */
  protected isAwaited(action: string): boolean {
    return this.awaitedClaims.some(({ document }) => isAbout(document, { act: action }));
  }

  /**
   * For claims looked up by document type and not by an action: connecting B2C and changing the
   * PIN.
   */
  private _awaits(type?: DocumentTypes): boolean {
    return this.awaitedClaims.some(({ document }) => document.DocType === type);
  }

  private _prepareInfoActions(): InfoAction[] {
    // PaymentSystem is renamed because the enum imported under that name is needed on the next
    // line.
    const { Currency, IsActive, IsClosed, PaymentSystem: system, State3Ds, StateB2C } = this.card!;
    // All conditions must hold together: a MasterCard in rubles with 3D-Secure, active and without
    // B2C so far.
    const canConnect = IsActive && !StateB2C && State3Ds && isRuble(Currency) && system === PaymentSystem.MasterCard;
    // Each row holds a condition, a title and the rest of the path. The limits row with 0 becomes
    // the card's address followed by 'limits' and 0.
    const actions: [isPossible: boolean, title: string, ...path: (string | number)[]][] = [
      [true, 'История операций по карте', 'history'],
      [true, 'Реквизиты', 'requisites'],
      [this._hasStatements, 'Выписка по карте', 'statement'],
      [!IsClosed, 'Доверенный номер телефона', 'dnt'],
      [true, 'Лимиты по карте', limitsPath, 0],
      [canConnect && !this._awaits(DocumentTypes.doc_card_b2c), 'Подключение B2C', 'b2c'],
      [this._accountLimits.showAccountLimits, 'Лимиты по счёту', limitsPath, 1],
    ];
    // An empty array vanishes in flatMap(), so filtering and mapping happen in one step.
    return actions.flatMap(([isPossible, title, ...path]) => (isPossible ? { title, routerLink: [...this._address, ...path] } : []));
  }

  /** The most common actions, as far as the card allows them. */
  private _prepareFastActions(): ButtonViewModel[] {
    const { IsActive, IsVirtualCard, ProcStatus } = this.card!;
    // A card still waiting for its first PIN is offered to set one, any other to change it.
    const pin = ProcStatus === CardProcStatus.SetPin ? 'Установить ПИН-код' : 'Сменить ПИН-код';
    // 'pin' and 'details' exclude each other through IsVirtualCard. The PIN row asks _awaits()
    // itself, while can() already covers waiting claims for transfer and blocking.
    const actions: [boolean, string, string][] = [
      [this._canPay && this.can(ProductAction.CARD_B2C_TRANSFER), ProductAction.CARD_B2C_TRANSFER, 'Перевести'],
      [IsActive && !IsVirtualCard && !this._awaits(DocumentTypes.card_pin_request), 'pin', pin],
      [IsActive && IsVirtualCard, 'details', 'Запросить реквизиты'],
      [IsActive && this.can(ProductAction.BlockCard), ProductAction.BlockCard, 'Заблокировать'],
    ];
    // The order is the position in the full list, so it may have gaps. If only 'details' is
    // possible, its order is 2, not 0.
    return actions.flatMap(([isPossible, action, title], order) => (isPossible ? new ButtonViewModel(action, title, order) : []));
  }

  /** Each answer is shown when it comes; if one fails, the others are still shown. */
  private _loadMore(card: CardModel): void {
    // Takes the first condition of the list; an empty list leaves the field undefined.
    this._add(this._cards.cardFreeConditions(), ([first]) => (this.CardFreeConditions = first));
    this._add(this._cards.cardDiscounts(card.Id), (discounts) => (this.CardDiscounts = discounts));
  }

  /** Goes on when the user leaves the page, as a signed claim must still be sent. */
  private _send(claim: CorporateCardChangeFormViewModel, config: CardChangeConfig, whenMade?: () => void): void {
    // One flag serves all claims of the page, so while one is being prepared a click for another
    // is ignored.
    if (this.loadingProduct) return;
    this.loadingProduct = true;
    const isReady = () => (this.loadingProduct = false);
    const tell = () => this._ending.tell(claim);
    // isReady is handed over and also run by finalize(): sendClaim() can release the page early,
    // and an end or a failure releases it in any case. Calling it twice does no harm, as it only
    // sets the flag to false.
    sendClaim(this._formManager, this._modals, claim, config, isReady, tell).pipe(finalize(isReady)).subscribe(whenMade);
  }
}

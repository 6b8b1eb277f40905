/*
 * Shows the terms of the card kind named in the address and starts an order for it. When the page
 * is entered, one combined request gathers accounts, card descriptions, payment systems, the
 * premium permission and claims under way. From the answers _readKind makes the description to
 * show, a small form for the payment system and two flags. openCreateCardPage then leaves the
 * user's choices in the shared container and picks the next page by the account flag, so it may
 * run only after the reading has succeeded.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isAtWork, isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HistoryService } from 'corvane/history/history.service';
import { CustomHintComponent } from 'corvane/mobile/custom-alert/custom-hint.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountService } from 'corvane/products/accounts/account.service';
import { CardService } from 'corvane/products/cards/card.service';
import { CardImgComponent } from 'corvane/products/cards/components/card-img.component';
import { CardCreateContainerService } from 'corvane/products/cards/issue/card-create-container.service';
import { CardKind, findCardKind, isPremium } from 'corvane/products/cards/issue/card-kinds';
import { CorporateCardCreateInitFormViewModel } from 'corvane/products/cards/issue/corporate-card-create-init-form.view-model';
import { IssueTermsService } from 'corvane/products/cards/issue/issue-terms.service';
import { PaymentSystemsService } from 'corvane/products/cards/issue/payment-systems.service';
import { CardDescriptionItem, CardDescriptionModel } from 'corvane/products/cards/models/card-description.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../../page-addresses';
import { IfOfferedDirective } from '../../payments/if-offered.directive';

/** The claim waits for further signatures, or to be sent. */
function isSignedByAuthor({ SignStatus, Status }: DocumentBaseModel['Status']): boolean {
  // Two things must hold together: the status still counts as being with the author, and there is
  // a full or partial signature. A draft that nobody has signed is therefore left out.
  return isWithAuthor(Status) && (SignStatus === DocumentSignStatuses.signed || SignStatus === DocumentSignStatuses.partial_signed);
}

/** The terms of a kind of card, and a button to order one. */
@Component({
  selector: 'cards-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CardImgComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomHintComponent,
    IfOfferedDirective,
    PageComponent,
    RadioButtonFormControlMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './cards-info.component.html',
  styleUrl: './cards-info.component.scss',
})
export class CardsInfoComponent {
  /** The company's service package allows a premium card. */
  prefAllowed = false;
  /**
   * Unset until the reading succeeds, since the control belongs to the form that _readKind builds.
   */
  paymentSystemsControl?: FormControlViewModel;

  /** Read only once per visit: the form below is built from the answer and would lose the user's choices. */
  protected readonly reading = new Reading(() => this._readKind(), { isFixed: true });
  /**
   * Created in _readKind together with the control above, so the two refer to the same form, and a
   * choice made on the page is found here by toModel.
   */
  private _form?: CorporateCardCreateInitFormViewModel;
  /**
   * Also true when the account is only being opened by an earlier claim, not just when it exists.
   */
  private _hasCardAccount = false;

  constructor(
    private readonly _router: Router,
    private readonly _route: ActivatedRoute,
    private readonly _accounts: AccountService,
    private readonly _cards: CardService,
    private readonly _systems: PaymentSystemsService,
    private readonly _container: CardCreateContainerService,
    private readonly _terms: IssueTermsService,
    private readonly _history: HistoryService,
  ) {}

  get mirDescription(): CardDescriptionModel | undefined {
    return this.reading.value;
  }

  get kind(): CardKind {
    return findCardKind(this._route.snapshot.queryParams['type']);
  }

  get needsOtherPackage(): boolean {
    // The description and prefAllowed come from the same answer, so they fit each other. For kinds
    // that are not premium the permission is set to true without asking.
    return isPremium(this.mirDescription?.Code ?? '') && !this.prefAllowed;
  }

  protected get lists(): { title: string; items: CardDescriptionItem[] }[] {
    // The defaults stand in for lists that are undefined, also while nothing has been loaded.
    // Empty lists are then dropped with their titles: if only Tariffs has entries, the result is a
    // single section.
    const { Advantages = [], Limits = [], Tariffs = [] } = this.mirDescription ?? {};
    return [
      { title: 'Преимущества', items: Advantages },
      { title: 'Тарифы', items: Tariffs },
      { title: 'Лимиты', items: Limits },
    ].filter(({ items }) => items.length);
  }

  ionViewWillEnter(): void {
    // Ionic calls this hook whenever the page comes into view, also when the user returns to a
    // page kept in the stack, where ngOnInit would not run again.
    this.reading.readAnew();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  changeTariff(): void {
    void this._router.navigateByUrl(pageAddresses.tariffs);
  }

  /** A company without an account for cards opens one together with the card. */
  openCreateCardPage(): void {
    // The container has to be filled before navigating, because the next page takes the choices
    // out of it as it starts. The assertion relies on _readKind having built the form; before that
    // the call would throw.
    this._container.init(this._form!.toModel());
    // With an account, or one on its way, the address is /cabinet/cards/create; otherwise it is
    // /cabinet/cards/new-card-and-account. Either way the kind goes along in the query.
    const page = this._hasCardAccount ? 'create' : 'new-card-and-account';
    void this._router.navigate(['/cabinet/cards', page], { queryParams: { type: this.kind.Description } });
  }

  /** The account is being opened with another card, and this card can use it, too. */
  private _readOpenings(): Observable<DocumentBaseModel[]> {
    const question = { doc_module: DocumentModules.rozuvoz, doc_type: DocumentTypes.open_acc_card_request };
    // A failure of the history counts as no claims. Without the catch it would fail the whole
    // page, though the terms can be shown without it; the accounts alone then decide whether there
    // is one for cards.
    return this._history.getDocuments(question).pipe(
      map((claims) => claims.filter(({ Status }) => isAtWork(Status.Status) || isSignedByAuthor(Status))),
      catchError(() => of([])),
    );
  }

  private _readKind(): Observable<CardDescriptionModel> {
    const { Code, ViewCard } = this.kind;
    // forkJoin emits once, when the last request has completed, and fails as soon as one of them
    // fails. of(true) fills the premium slot for other kinds, which saves a request and keeps the
    // shape of the answer the same.
    return forkJoin({
      accounts: this._accounts.getAccounts(),
      cards: this._cards.cardsDescription(),
      systems: this._systems.getSystemsOf(ViewCard),
      isPremiumAllowed: isPremium(Code) ? this._terms.isPremiumAllowed() : of(true),
      openings: this._readOpenings(),
    }).pipe(
      map(({ accounts, cards, isPremiumAllowed, openings, systems }) => {
        // The kind comes from the address, but the bank's list decides whether it has terms. If
        // the code isn't found, the error thrown inside map reaches the reading just as a failed
        // request would.
        const description = cards.find((card) => card.Code === Code);
        if (!description) throw new ErrorModel();
        this.prefAllowed = isPremiumAllowed;
        // Type is compared as a string, hence the conversion of the enum member: a strict
        // comparison with a number would not match.
        const isOpen = ({ Status, Type }: AccountModel) => Status === ProductStatusType.NEW && Type === String(AccountTypes.SPECIAL_CARD);
        // One claim under way is enough, even with no accounts at all. Without claims there must
        // be an account of the SPECIAL_CARD type in the status NEW; the same type in another
        // status does not count.
        this._hasCardAccount = openings.length > 0 || accounts.some(isOpen);
        this._form = new CorporateCardCreateInitFormViewModel(systems);
        this.paymentSystemsControl = this._form.ControlsMap.PaymentSystem;
        return description;
      }),
    );
  }
}

/*
 * Shows one document or one statement line and carries out the actions the user picks on it.
 * `find` obtains the item, from the bank or from the list, and has the actions that can't be
 * offered removed; `show` then fills in the requisites and, for a document, starts the requests
 * for files, country and signatures. The item is held by `reading` of the base page, and `Model`,
 * the kind and the buttons are derived from it at each access. Deletion runs from `confirmAction`
 * through `toAction` to `_delete`, which ends in leaving the page or in another reading.
 */
import { ChangeDetectionStrategy, Component, ElementRef, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, defaultIfEmpty, EMPTY, forkJoin, from, map, Observable, of, switchMap, tap } from 'rxjs';

import { RoutingState } from 'corvane/core/application/back/routing-state';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isTrouble } from 'corvane/core/http-requests/until-answered';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentActions, signingActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses, isAtWork } from 'corvane/document/core/document-statuses';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentDetailsKind, getDocumentKind } from 'corvane/document/kinds/document-kind';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { HistoryCorporateService } from 'corvane/history/history-corporate.service';
import { HistoryItemViewModel } from 'corvane/history/view-models/history-item.view-model';
import { TransactionItemModel } from 'corvane/history/view-models/transaction-item.model';
import { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { FileDownloadDirective } from 'corvane/mobile/file-share/file-download.directive';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { LocalizeOnlyTextPipe } from 'corvane/shared/pipes/localize-only-text.pipe';
import { SigningService } from 'corvane/signing/signing.service';
import { AskAgainComponent } from 'src/app.mobile/shared/ask-again/ask-again.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';
import { CardB2cTransferDocInfoComponent } from './card-b2c-transfer-doc-info.component';
import { DocumentActionService } from './document-action.service';
import { DocumentsContainerService, statementLine } from './documents-container.service';
import { HistoryDetailsActionsService } from './history-details-actions.service';
import { getRequisites, hasForeignPayee, Requisite } from './requisites';
import { getTransactionProduct } from './transaction-product';
import { ValidSignaturesComponent } from './valid-signatures.component';
import { AwaitedRevocationComponent } from './awaited-revocation.component';

const { annulled, cancel, decline, error, not_accepted, refused, rejected, to_accept } = DocumentStatuses;
/**
 * The statuses with which the page speaks of a refusal. A document can have one of them and still
 * come without a reason.
 */
const declined = [annulled, cancel, decline, error, not_accepted, refused, rejected, to_accept];

/** One document with its actions, or one line of an account's statement. */
@Component({
  selector: 'document-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AskAgainComponent,
    AwaitedRevocationComponent,
    CardB2cTransferDocInfoComponent,
    ContainerWithShadowComponent,
    ContragentNameFormatDirective,
    CustomIconComponent,
    DetailsActionMobileComponent,
    FileDownloadDirective,
    KeyValueComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    LocalizeOnlyTextPipe,
    MoneyComponent,
    NotificationAlertComponent,
    StatusComponent,
    TranslatePipe,
    ValidSignaturesComponent,
  ],
  templateUrl: './document-info.component.html',
  styleUrl: './document-info.component.scss',
})
export class DocumentInfoComponent extends RecordPage<TransactionListItemViewModel> {
  /**
   * Replaced as a whole by each successful answer. A failed request leaves the former list in
   * place.
   */
  attachments: AttachmentModel[] = [];
  /** The bank hasn't answered what files there are. */
  haveFilesFailed = false;
  /** The payee's country, for currency payments. */
  country = '';
  /**
   * Holds finished rows, so it has to be built again when the country becomes known.
   */
  requisites: Requisite[] = [];

  /**
   * `read: ElementRef` yields the DOM element even if the template variable stands on a component.
   * It is undefined until that part of the template is rendered, hence the optional calls.
   */
  @ViewChild('content', { read: ElementRef }) private readonly _content?: ElementRef<HTMLElement>;
  /** The user has gone from here to the document's form. */
  private _wasInForm = false;

  constructor(
    private readonly _documentActions: DocumentActionService,
    private readonly _signing: SigningService,
    private readonly _routing: RoutingState,
    private readonly _router: Router,
    private readonly _documents: DocumentService,
    private readonly _dictionaries: DictionaryService,
    private readonly _detailsActions: HistoryDetailsActionsService,
    private readonly _modals: IModalService,
    private readonly _history: HistoryCorporateService,
    private readonly _products: ProductService,
    private readonly _container: DocumentsContainerService,
  ) {
    super();
  }

  /**
   * Undefined as long as nothing has been read. The getters below then give an empty kind and no
   * buttons.
   */
  get Model(): TransactionListItemViewModel | undefined {
    return this.reading.value;
  }

  /** The parts of the page that depend on the kind of document. */
  get kind(): DocumentDetailsKind {
    return getDocumentKind(this.Model?.DocType)?.details ?? {};
  }

  /**
   * Together with `otherButtons` this covers each action exactly once, as both test the same list.
   * Both filter at each access, so they follow when `Actions` is replaced.
   */
  get signingButtons(): ButtonViewModel[] {
    return this.Model?.Actions.filter(({ Action }) => signingActions.includes(Action)) ?? [];
  }

  get otherButtons(): ButtonViewModel[] {
    return this.Model?.Actions.filter(({ Action }) => !signingActions.includes(Action)) ?? [];
  }

  /**
   * The state belongs to the action service, which `_delete` asks too before it starts.
   */
  get isActing(): boolean {
    return this._documentActions.isRunning(this.Model);
  }

  get hasDeclineInfo(): boolean {
    return this.Model?.Status !== undefined && declined.includes(this.Model.Status);
  }

  /** True for a line of a statement, whose address has no document type. Such a line never changes. */
  private get _isLine(): boolean {
    return !this._route.snapshot.params['docType'];
  }

  /**
   * Query parameters are strings, so the value is compared with 'true': the text 'false' would
   * count as true by itself.
   */
  private get _comesFromForm(): boolean {
    return this._route.snapshot.queryParams['showSuccess'] === 'true';
  }

  /**
   * Reads once more without leaving the page, for instance when the user tries again after a
   * failure.
   */
  initialize(): void {
    this.reading.read();
  }

  /** After a change the user has to see the new sum and the button that signs it, not the end of the page. */
  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    // The flag isn't reset here, because the next leave computes it anew.
    if (!this._wasInForm) return;
    this._content?.nativeElement.scrollTo(0, 0);
    // Ionic gives the focus back to the button that opened the form, which would scroll the page down again.
    this._content?.nativeElement.querySelector('[ion-last-focus]')?.removeAttribute('ion-last-focus');
  }

  override ionViewWillLeave(): void {
    super.ionViewWillLeave();
    // Relies on the router's address being that of the destination by now, not of this page.
    this._wasInForm = this._router.url.includes('/update/');
  }

  /**
   * Both ways pass the item through `_withPossibleActions`, except for a line that the page
   * already holds, which is returned as it is.
   */
  protected find(): Observable<TransactionListItemViewModel> {
    return this._isLine ? this._readLine() : this._readDocument();
  }

  /** The actions depend on the missing signatures, so nothing is shown before these are known. */
  protected override show(item: TransactionListItemViewModel): Observable<unknown> | void {
    // On the first reading the country is still empty and its row is left out. On a later one the
    // country found before stays visible while the dictionary is asked again.
    this.requisites = getRequisites(item, this.country);
    // For a line the requisites are all there is to fill in: files, signatures and the payee's
    // country are requested for documents only.
    if (this._isLine) return;
    // Each reading creates a new item, so the signatures are carried over from the previous one,
    // which `this.Model` must still be here. If the sign status has changed, say from partially
    // signed to signed, the old ones are out of date and are dropped. This has to precede
    // `loadSigns`, which looks at `Sign` to decide whether to ask.
    item.setSigns(item.SignStatus === this.Model?.SignStatus ? this.Model?.Sign : undefined);
    // These requests aren't part of the returned observable, so a slow list of files doesn't hold
    // back the document. Each stores its own result when it arrives.
    for (const request of [this.getAttachments(item.Id), this.getCountry(item), this.loadSigns(item)]) this._add(request, () => undefined);
    // The check may fail or complete without a value. Both cases are turned into one value, so the
    // document still appears, with the actions it has.
    return this._signing.checkPartialSigns(item).pipe(
      catchError(() => of(item)),
      defaultIfEmpty(item),
    );
  }

  protected override isUnderWay({ Status }: TransactionListItemViewModel): boolean {
    return !this._isLine && isAtWork(Status);
  }

  /**
   * A failure sets the flag and is then passed on to the subscriber. With an error that counts as
   * trouble the flag becomes true, with a refusal false, and the next successful answer clears it.
   */
  getAttachments(id: DocumentId): Observable<void> {
    return this._documents.getAttachFiles(id).pipe(
      // What the bank refuses, it may refuse for good.
      tap({ next: () => (this.haveFilesFailed = false), error: (failure) => (this.haveFilesFailed = isTrouble(failure)) }),
      map((files) => void (this.attachments = AttachmentModel.prepareData(files, id))),
    );
  }

  getCountry(item: HistoryItemViewModel): Observable<void> {
    // Completes without a value and leaves `country` as it is.
    if (!hasForeignPayee(item)) return EMPTY;
    return this._dictionaries.getDictionary(DictionaryTypes.country).pipe(
      map((countries) => {
        // The dictionary's codes are text, so a code 276 stored as a number still matches '276'.
        // Without a match the country becomes empty and `getRequisites` leaves its row out.
        this.country = countries.find(({ Code }) => Code === String(item.Model?.CorrCountryCode))?.IntName ?? '';
        this.requisites = getRequisites(item, this.country);
      }),
    );
  }

  /** Reads the signatures again if the document waits for others, as there may be new ones. */
  loadSigns(item: HistoryItemViewModel): Observable<void> {
    const { Id, Sign, SignStatus } = item;
    // A fully signed document gets no more signatures, so it is asked about only if `show` had
    // none to carry over.
    const isWanted = SignStatus === DocumentSignStatuses.partial_signed || (SignStatus === DocumentSignStatuses.signed && !Sign);
    // The signatures go into the given item itself, so a page that already shows it needs no new
    // reading.
    return isWanted ? this._signing.getSigns(Id).pipe(map((signatures) => item.setSigns(signatures))) : EMPTY;
  }

  /**
   * Only deletion is confirmed. `toAction` asks nothing, so a button that can delete has to come
   * through here.
   */
  confirmAction(item: HistoryItemViewModel, action: string): void {
    if (action !== DocumentActions.delete) {
      this.toAction(item, action);
      return;
    }
    // The name comes from the document's data. Escaping keeps tags in it as text: `Аренда <b>`
    // becomes `Аренда &lt;b&gt;`.
    const text = `Вы действительно хотите удалить документ ${escapeHtml(item.ShortName ?? '')}?`;
    this._modals.ask({ title: 'Удалить документ', text }).subscribe((agrees) => agrees && this.toAction(item, action));
  }

  /**
   * Deletion is handled on this page because the page has to be left afterwards. The action
   * service does the rest.
   */
  toAction(item: HistoryItemViewModel, action: string): void {
    if (action === DocumentActions.delete) this._delete(item);
    else this._documentActions.toAction(item, action);
  }

  /** Opens the history instead of the form that has created the document; otherwise returns to the previous page. */
  readonly backToHistory = (): void => {
    if (this._comesFromForm) void this._router.navigateByUrl('/cabinet/documents');
    else this._routing.toBack();
  };

  /**
   * Asks for the document first and for the products only once it is there, then builds the view
   * model with the product that fits and filters its actions.
   */
  private _readDocument(): Observable<TransactionListItemViewModel> {
    const { docModule, docType, docId } = this._route.snapshot.params;
    const identity = DocumentIdentity.fromDto({ docModule, docType, id: docId });
    // `false` bypasses the cache, so that a return to the page or a retry shows the document's
    // present state.
    return this._history.getDocument(identity, false).pipe(
      switchMap((document) => {
        // Thrown inside `switchMap`, this becomes an error of the observable, so an empty answer
        // ends as a failed reading.
        if (!document) throw ErrorModel.create('Документ не найден');
        return this._products.getProductListSeparately().pipe(map((products) => ({ document, products })));
      }),
      switchMap(({ document, products }) => {
        // The choice can depend on more than the account: a document with the contract number of a
        // credit gets that credit.
        const product = getTransactionProduct(document, products);
        return this._withPossibleActions(new TransactionListItemViewModel(new TransactionItemModel(document, null, product, null)));
      }),
    );
  }

  /** Takes the line from the list. After a reload, or if another line was opened since, it is read from the bank. */
  private _readLine(): Observable<TransactionListItemViewModel> {
    // A line already held is reused at later visits without any request, which is possible only
    // because lines don't change.
    if (this.Model) return of(this.Model);
    const { docId } = this._route.snapshot.params;
    const known = this._container.getModelSync<TransactionListItemViewModel>(statementLine);
    // The container keeps one line under this key, and it may be a different one: Id 6 doesn't fit
    // an address with 7. `String` allows for a numeric Id and turns a missing line into
    // 'undefined', so after a match `known` is certain to exist.
    if (String(known?.Id) === docId) return this._withPossibleActions(known!);
    // Both requests run at the same time. If either fails, the whole reading fails.
    return forkJoin([this._history.getStatementLineById(docId), this._products.getProductListSeparately()]).pipe(
      switchMap(([line, { AllProducts }]) => {
        // Gives the line the id under which the page was opened, before the view models are built
        // from it.
        line.Id = docId;
        // Undefined if the account isn't among the products. The line is then shown without one.
        const product = AllProducts.find(({ Number }) => Number === line.OwnerAccountNumber);
        return this._withPossibleActions(new TransactionListItemViewModel(new TransactionItemModel(null, line, product)));
      }),
    );
  }

  /**
   * `filterActions` replaces the item's `Actions` and returns nothing, so the item itself is
   * passed on afterwards. It is emitted only when filtering is done, and no button appears just to
   * vanish again.
   */
  private _withPossibleActions(item: TransactionListItemViewModel): Observable<TransactionListItemViewModel> {
    return from(this._detailsActions.filterActions(item)).pipe(map(() => item));
  }

  private _delete(item: HistoryItemViewModel): void {
    // Another action may have been started while the question was open.
    if (this._documentActions.isRunning(item)) return;
    // The request goes through the service that the check above and `isActing` ask about running
    // actions.
    this._documentActions.run(item, this._history.deleteDocument(item.Id)).subscribe({
      next: () => {
        NotificationsService.showSuccess('Документ удалён.');
        // A user who has gone to another page stays there.
        if (this._page.isHere) this.backToHistory();
      },
      // A failure doesn't prove that the document is unchanged, since the answer alone may have
      // been lost. Reading it again shows what the bank has now.
      error: (failure) => {
        NotificationsService.showError(ErrorModel.safeCast(failure));
        this.reading.read();
      },
    });
  }
}

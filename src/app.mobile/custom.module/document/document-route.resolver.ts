/*
 * Gives the app a single entry point for document actions and hands nearly all of them to helper
 * objects that the constructor builds and wires together. Signing and sending get extra work here:
 * the helper's pair of outcome and refusal is turned into the values, errors and notices that the
 * different callers expect. Before a plain sending, the class also checks whether the bank would
 * still take the document. The helpers share the dialog, the navigation and the news, so the order
 * in which they are created matters.
 */
import { Injectable, Injector, Optional } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, map, NEVER, Observable, of, switchMap, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readFields } from 'corvane/core/http-requests/read-answer';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { describeAwaitingOthers, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { askTerms } from 'corvane/document/kinds/ask-terms';
import { DocumentReference, DocumentReferences, ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { currencyControlTypes } from 'corvane/history/filter/filter-choices';
import { HistoryService } from 'corvane/history/history.service';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';
import { DocumentCopies } from './actions/document-copies';
import { DocumentDeletion } from './actions/document-deletion';
import { DocumentDialog } from './actions/document-dialog';
import { DocumentNews } from './actions/document-news';
import { DocumentNavigation } from './actions/document-navigation';
import { DocumentRevocation } from './actions/document-revocation';
import { DocumentSignatures } from './actions/document-signatures';
import { DocumentsContainerService } from './details/documents-container.service';

/** Carries out the actions of documents. Each group of actions has its own file in the folder "actions". */
@Injectable()
export abstract class DocumentRouteResolver extends ITemplateRouteResolver {
  /**
   * The same stream as `_signatures.signed$`, so it can be set only after that helper exists.
   */
  readonly actionCallback$: Observable<boolean>;

  /**
   * The dialog and the navigation are open to subclasses; the other helpers are reached only
   * through the methods below.
   */
  protected readonly _dialog: DocumentDialog;
  protected readonly _navigation: DocumentNavigation;
  private readonly _news: DocumentNews;
  private readonly _signatures: DocumentSignatures;
  private readonly _deletion: DocumentDeletion;
  private readonly _revocation: DocumentRevocation;
  private readonly _copies: DocumentCopies;

  constructor(
    _confirmations: ConfirmationManagerBaseService,
    protected readonly _templates: TemplateService,
    documents: DocumentService,
    router: Router,
    signing: SigningFormManagerBaseService,
    protected readonly _history: HistoryService,
    protected readonly _modals: IModalService,
    files: FileShareService,
    translate: TranslateService,
    private readonly _request: AuthorizedRequestService,
    @Optional() pages?: ExistingPagesService,
    @Optional() container?: DocumentsContainerService,
    @Optional() private readonly _injector?: Injector,
  ) {
    super();
    // Comes first because the news, signatures, deletion and revocation all receive this object
    // when they are created.
    this._dialog = new DocumentDialog(_modals, translate);
    // Angular injects null for an optional service that isn't provided, so `pages` and `container`
    // may be empty here.
    this._navigation = new DocumentNavigation(router, documents, _history, pages, container);
    this._news = new DocumentNews(_history, this._dialog, signing);
    // Wrapped in an arrow function to keep `this`, and so that a subclass's override of the method
    // is the one called.
    const ignoreMismatch = (ids: DocumentId[]) => this.ignoreGisGmpMismatch(ids);
    // Needs the navigation and the news as arguments; created any earlier, it would be given
    // undefined in their place.
    this._signatures = new DocumentSignatures(documents, signing, _history, this._dialog, this._navigation, this._news, ignoreMismatch);
    this._deletion = new DocumentDeletion(_history, this._dialog, this._navigation);
    this._revocation = new DocumentRevocation(documents, _history, this._dialog);
    this._copies = new DocumentCopies(documents, _modals, files);
    this.actionCallback$ = this._signatures.signed$;
  }

  toDetailDocument(document: DocumentReference): void {
    this._navigation.toDetails(document);
  }

  toUpdateDocument(document: DocumentReference): void {
    this._navigation.toUpdate(document);
  }

  copyDocument(document: DocumentReference): Observable<void> {
    return this._navigation.copy(document);
  }

  checkCanSign(documents: DocumentReferences): boolean {
    return this._signatures.canSign(documents);
  }

  showConfirmForUpdate(document: DocumentReference): void {
    this._signatures.askToRenew(document);
  }

  signDocument(documents: DocumentReferences): Observable<void> {
    return this._signatures.sign(documents);
  }

  /**
   * Passes on the outcome alone. A caller that must know why the bank refused needs the refusal
   * too, which `signAndSendDocument` gets by asking the helper directly.
   */
  signAndSend(documents: DocumentReferences, deleteWhenCanceled = false): Observable<DocumentOutcome> {
    return this._signatures.signAndSend(documents, deleteWhenCanceled).pipe(map(({ outcome }) => outcome));
  }

  send(documents: DocumentReferences): Observable<DocumentOutcome> {
    return this._signatures.send(documents).pipe(map(({ outcome }) => outcome));
  }

  /**
   * Yields true if the documents were sent, and null if there was nothing to sign or they were
   * signed without being sent. A refusal arrives as an error. Cancelling yields false only when
   * `deleteWhenCanceled` is set.
   */
  signAndSendDocument(documents?: DocumentReferences | null, deleteWhenCanceled = false): Observable<boolean | null> {
    if (!documents || ![documents].flat().length) return of(null);
    return this._signatures.signAndSend(documents, deleteWhenCanceled).pipe(
      switchMap(({ outcome, refusal }) => {
        // Thrown inside `switchMap`, this reaches the subscriber as an error of the stream. It is
        // checked first, so a refusal wins over whatever the outcome says.
        if (refusal) throw refusal;
        // Without deletion, cancelling neither yields nor completes: the subscription stays open
        // until the caller ends it, and no `next` or `complete` handler runs.
        if (outcome === 'cancelled') return deleteWhenCanceled ? of(false) : NEVER;
        // For 'signed' the comparison gives false, and `false || null` gives null, so false is
        // left to mean a cancelled signature.
        return of(outcome === 'sent' || null);
      }),
    );
  }

  sendDocument(document: DocumentReference, successMessage = 'Документ отправлен в обработку.'): void {
    // Passing true silences the general success message, so only `successMessage` is shown. The
    // empty error handler keeps RxJS from reporting a failure as unhandled.
    this.sendDocuments(document, true).subscribe({ next: () => NotificationsService.showSuccess(successMessage), error: () => undefined });
  }

  /**
   * Yields once the documents are sent and fails for every other outcome. If the bank wouldn't
   * take the document, completes without a value, so callers mustn't read completion as success.
   */
  sendDocuments(documents: DocumentReferences, isAfterSigning = false): Observable<void> {
    const { length } = [documents].flat();
    return this._offerCopy(documents).pipe(
      switchMap((isOld) => (isOld ? EMPTY : this._signatures.send(documents))),
      map(({ outcome, refusal }) => {
        // This notice doesn't end the work: 'signed' isn't 'sent', so the next line still throws
        // and the caller doesn't announce a success.
        if (outcome === 'signed') NotificationsService.showMessage(describeAwaitingOthers());
        // The bank's own refusal is preferred; the general error with its `IsTold` mark is made
        // only if there is none.
        if (outcome !== 'sent') throw refusal ?? Object.assign(ErrorModel.create(describeAwaitingOthers()), { IsTold: true });
        // Returning early skips only the message. The stream still yields, which is what
        // `sendDocument` waits for to show its own.
        if (isAfterSigning || !length) return;
        NotificationsService.showSuccess(length > 1 ? 'Документы отправлены в обработку.' : 'Документ отправлен в обработку.');
      }),
    );
  }

  /**
   * A signed document may have waited for so long that the bank won't take it any more. It can't be changed either, so a new one is offered.
   * Yields whether that was necessary.
   */
  private _offerCopy(documents: DocumentReferences): Observable<boolean> {
    // A single document and a list are treated alike. For an empty list the default `{}` leaves
    // `Model` undefined, so the next line answers false.
    const [{ Model = undefined } = {}, ...others] = [documents].flat();
    // The check needs exactly one document with its full model and an injector; otherwise sending
    // goes ahead unchecked.
    if (!(Model instanceof DocumentBaseModel) || others.length || !this._injector) return of(false);
    return askTerms(Model, 'obstacle', undefined, this._injector).pipe(
      tap((obstacle) => {
        if (!obstacle) return;
        const canCopy = Model.Actions.includes(DocumentActions.copy);
        // If copying isn't allowed, the user can only acknowledge the obstacle, and agreeing then
        // does nothing because `canCopy` is false.
        const answers = canCopy ? { yes: 'Создать новый' } : { yes: 'Понятно', no: null };
        const question = { title: 'Банк не примет документ', text: obstacle, ...answers };
        // The question has a subscription of its own, so true is yielded without waiting for the
        // answer, and the sending is already called off while the user decides.
        this._modals.ask(question).subscribe((agrees) => agrees && canCopy && this.copyDocument(Model));
      }),
      map(Boolean),
    );
  }

  /**
   * Handled by the signatures helper, not by the deletion one that serves the two methods further
   * down.
   */
  deleteSignDocument(document: DocumentReference): Observable<void> {
    return this._signatures.remove(document);
  }

  chekSigned(document: DocumentReference, isSigned?: boolean): void {
    this._news.tellNext(document, isSigned);
  }

  deleteDocument(id: DocumentId, name?: string): Observable<void> {
    return this._deletion.deleteOne(id, name);
  }

  deleteDocuments(ids: DocumentId[], names?: string[]): Observable<void> {
    return this._deletion.deleteAll(ids, names);
  }

  cancelDocument(document: DocumentReference): Observable<void> {
    return this._revocation.revoke(document);
  }

  cancelSalaryDocument(document: DocumentReference): Observable<void> {
    return this._revocation.revokeSalary(document);
  }

  /**
   * An empty id is silently ignored, so a caller needn't check it first.
   */
  cancelSatementOrder(id?: DocumentId): void {
    if (id) this._revocation.revokeRegularStatement(id);
  }

  /**
   * One id or a list is accepted: 5 becomes [5], and a list stays as it is.
   */
  printDocument(ids: DocumentId | DocumentId[], format = 'pdf'): void {
    this._copies.print([ids].flat(), format);
  }

  sendDocumentToEmails(id: DocumentId | undefined, emails: string[], comment?: string): Observable<boolean> {
    return this._copies.mail(id, emails, comment);
  }

  isCurrencyControl(type?: DocumentTypes): boolean {
    return currencyControlTypes.includes(type);
  }

  /**
   * Yields the ids that failed, not those that succeeded. The answer may hold a single id or a
   * list, and callers get a list. `_signatures` also calls this through the function given to it
   * in the constructor.
   */
  ignoreGisGmpMismatch(ids: DocumentId[]): Observable<DocumentId[]> {
    return this._request
      .put(DocumentModuleOptions.Instance.EndPoints.IgnoreGisGmpMismatch, { ids })
      .pipe(map((response) => assertArray(readFields<{ failedIds: DocumentId | DocumentId[] }>(response).failedIds)));
  }
}

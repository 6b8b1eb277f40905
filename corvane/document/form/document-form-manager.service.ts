import { Injectable, Optional } from '@angular/core';
import {
  catchError,
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  map,
  Observable,
  of,
  switchMap,
  take,
  takeWhile,
  tap,
  throwError,
  toArray,
} from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { guid } from 'corvane/core/utils/guid';
import { DocumentAction } from 'corvane/document/core/document-action.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentRoad } from 'corvane/document/document-road';
import { DocumentService, SavedDocumentDto } from 'corvane/document/document.service';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { rememberWay } from 'corvane/document/unfinished-documents.service';
import { HistoryService } from 'corvane/history/history.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningDocumentChangedData, SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { DocumentCreateFormViewModel } from './document-create-form.view-model';
import { DocumentFormConfig, DocumentFormManagerBaseService } from './document-form-manager-base.service';
import { describeAwaitingOthers, describeBarred, describeLeftUnsigned, describeOutcome, DocumentOutcome } from './document-outcome';

type Model = DocumentCreateFormViewModel;
export type CheckDocumentChanged<TForm extends Model = Model> = (model: TForm) => Observable<SigningDocumentChangedData | null | undefined>;

/** What a form saves, and where. */
export interface SaveRequest {
  url: string;
  body: object;
}

/**
 * Drives a document's form from its first field to the bank: prepares it, saves, has it signed and sends.
 * The pages of a feature share one: an action's state is that of the action being applied.
 */
@Injectable()
export class DocumentFormManagerService<TForm extends Model = Model> extends DocumentFormManagerBaseService<TForm> {
  activeAction = '';
  /** What has become of the document with the last action. */
  outcome: DocumentOutcome = 'saved';
  /** It stays here until others have signed it, too. */
  isAwaitingOthers = false;
  /** It was saved to be signed, but its user has gone elsewhere: they sign it in the history. */
  isLeftUnsigned = false;
  /** Nobody wants the draft of what they decided not to do: what the form has just saved goes away when its signing is cancelled. */
  UseDeleteOnCancel = true;

  protected _isCancelEvent = false;
  protected applyActionCallbackFunction: (model: TForm, action: string, outcome: DocumentOutcome) => void = () => undefined;

  /** The last document stayed here for want of rights. */
  private _isBarred = false;
  private _isClaim = true;
  private readonly _road: DocumentRoad;
  /** Who has an action applied to a form just now. */
  private readonly _callers = new WeakMap<TForm, unknown>();
  /** For which company that is: the user may go on to another before the bank has answered. */
  private readonly _companies = new WeakMap<TForm, string>();
  /** Where the user was when they wanted it done. */
  private readonly _pages = new WeakMap<TForm, string>();
  /** What the user sees of a form that is part of another. */
  private readonly _shown = new WeakMap<TForm, TForm>();
  /** Asks once more for what the bank may have saved without anybody hearing its answer: it tells the document's id. */
  private readonly _lostSaves = new WeakMap<TForm, () => Observable<SavedDocumentDto>>();

  constructor(
    @Optional() protected readonly _signingFormManager: SigningFormManagerBaseService | null,
    protected readonly _documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
  ) {
    super(confirmationManager, historyService);
    this._road = new DocumentRoad(_documentService, _signingFormManager);
  }

  /** What a notice says of the document after the last action. */
  get successDocumentMessage(): string {
    return this.activeAction === DocumentActions.save_template ? 'Операция прошла успешно.' : this._describe(false);
  }

  /** The same for a claim; a payment remains a document. */
  get successOrderMessage(): string {
    return this._isClaim ? this._describe(true) : this.successDocumentMessage;
  }

  private get _options() {
    return DocumentModuleOptions.Instance.DocumentOptions;
  }

  override initialize<T extends TForm>(model: T, config: DocumentFormConfig = {}): Observable<T> {
    const prepared = super.initialize(model, config);
    const signing = this._signingFormManager;
    if (!signing || !this._options.CheckCertificateList) return prepared;
    return prepared.pipe(
      switchMap((ready) =>
        signing.canSign().pipe(
          take(1),
          map((canSign) => {
            if (!canSign) this.setOnlySaveMode(ready);
            return ready;
          }),
        ),
      ),
    );
  }

  /** Without any means of signing only what needs none remains. */
  setOnlySaveMode(model: TForm): void {
    if (!model.ButtonModels.length) return;
    model.ButtonModels = model.ButtonModels.filter(({ Action }) => !Action.includes('sign'));
    if (model.ButtonModels.length) return;
    model.ButtonModels = this._options.BtnActionsCanNotSign.flatMap(
      (action) => model.NeedButtons.find(({ Action }) => Action === action) ?? [],
    );
  }

  setApplyActionCallback(callback: (model: TForm, action: string, outcome: DocumentOutcome) => void): void {
    this.applyActionCallbackFunction = callback;
  }

  /**
   * Yields the action as it has ended, or "cancel" when the user gave up and the caller wants to know; without that wish
   * the stream then ends without a value. The callback runs after the caller has heard.
   *
   * A second tap on the form ends without a value, too: its signing would take the place of the first one's, and who is
   * thought to have given up has the document deleted.
   */
  applyAction(model: TForm, action: DocumentActions | DocumentAction | string, isCancelEvent = false): Observable<string> {
    return this._run([model], action, isCancelEvent, () => this._apply(model, action));
  }

  handleAction(model: TForm, action: DocumentActions | DocumentAction | string): Observable<string> {
    return this.applyAction(model, action, true);
  }

  /**
   * Saves several forms; unless that is all, has them signed with one signature and sent. What has been saved keeps its id for
   * a second try. The callback runs once, with the first form. `shown` is the one that they are parts of.
   */
  applyActionToAll(
    models: TForm[],
    action: DocumentActions.only_save | DocumentActions.save_and_sign,
    isCancelEvent = false,
    shown = models[0],
  ): Observable<string> {
    for (const model of models) this._shown.set(model, shown);
    return this._run(models, action, isCancelEvent, () =>
      concat(...models.map((model) => this._submit(model, isCancelEvent))).pipe(
        // When the user declines a warning, the remaining forms aren't saved either.
        takeWhile(Boolean),
        toArray(),
        switchMap((saved) => {
          if (saved.length < models.length) return of(null);
          return action === DocumentActions.only_save ? of(saved) : this._signAndSendAll(models);
        }),
      ),
    );
  }

  /** Saves the form's document; null when the user has declined what the server warns of. */
  submit(model: TForm, handleWarnings = true, _options?: unknown, isCancelEvent = false): Observable<DocumentBaseModel | null> {
    const save = (form: TForm) => this._save(form);
    return defer(() => {
      const { IgnoreWarnings } = model;
      const saved = handleWarnings ? this._confirmWarnings(save, model, isCancelEvent) : save(model);
      // What the user has accepted holds for this save: the form may say something else the next time.
      return saved.pipe(finalize(() => (model.IgnoreWarnings = IgnoreWarnings)));
    });
  }

  saveAndSign(
    model: TForm,
    onCancelEvent = false,
    functionCheckChangeDocWhenSign?: CheckDocumentChanged<TForm>,
  ): Observable<DocumentBaseModel | null> {
    return this._submit(model, onCancelEvent).pipe(
      switchMap((saved) =>
        saved ? this.signAndSend(model, functionCheckChangeDocWhenSign).pipe(map((done) => (done ? saved : null))) : of(null),
      ),
    );
  }

  /** False when the user has cancelled the signing. */
  signAndSend(model: TForm, functionCheckChangeDocWhenSign?: CheckDocumentChanged<TForm>): Observable<boolean> {
    return this._sign(model, true, functionCheckChangeDocWhenSign).pipe(
      switchMap((signed) => (signed ? this.sendDocument(this._identify(model)).pipe(map(() => true)) : of(false))),
    );
  }

  /** Never fails: `outcome` tells what has become of the document. */
  sendDocument(identity: DocumentIdentity): Observable<void> {
    return this._send(identity).pipe(
      tap(() => (this.outcome === 'not_sent' || this.outcome === 'unknown' ? this.hideLoader(identity) : this.showLoader(identity))),
    );
  }

  sendDocuments(identities: DocumentIdentity[]): Observable<void> {
    return this._send(identities);
  }

  /** Only a document that this form's own save has made: one that was there before is the user's, whatever they cancel. */
  cancelDocCreating(model?: TForm | null): Observable<void> {
    if (!this.UseDeleteOnCancel || model?.isEditMode) return of(undefined);
    const id = model?.Id;
    if (!model || !id) return EMPTY;
    if (!model.IsCreatedHere) return of(undefined);
    return defer(() => {
      model.Id = undefined;
      return this._documentService.deleteDocumentById(id, this._companies.get(model)).pipe(
        tap(() => {
          model.IsCreatedHere = false;
          model.ClientUuid = guid();
          this.updateHistory({ Id: id, DocType: model.DocType });
        }),
      );
    });
  }

  /** True, or the failure of the first file that did not arrive. */
  mailDocumentAttachment(model: TForm, doc?: { id?: DocumentId; Id?: DocumentId } | null): Observable<true | ErrorModel> {
    return this._attachments.upload(model, doc);
  }

  statementDocumentAttachment(model: TForm, doc?: { id?: DocumentId } | null): Observable<true | ErrorModel> {
    return this._attachments.uploadToFields(model, doc);
  }

  override unsubscribeFromChanges(): void {
    super.unsubscribeFromChanges();
    this.applyActionCallbackFunction = () => undefined;
  }

  /** For a wait indicator of the feature's own. */
  showLoader(_identity: DocumentIdentity): void {}

  hideLoader(_identity: DocumentIdentity): void {}

  /** The balances follow once the bank has booked the money: a claim may cost something, too. */
  protected onConfirmComplete(identity: DocumentIdentity, isSignedWithoutSend: boolean): void {
    this._historyService.updateDocument({ id: identity.Id, docType: identity.DocType });
    if (!isSignedWithoutSend) this._historyService.checkStatusChange({ docIdentity: identity, checkBalance: true });
  }

  /** A feature with templates saves them. */
  protected saveTemplate(_model: TForm): Observable<unknown> {
    return throwError(() => ErrorModel.create('Для этого документа шаблон создать нельзя'));
  }

  /** A feature whose documents go elsewhere, or in another shape, says so here. The answer names the document by its `id`. */
  protected getSaveRequest(model: TForm, document: DocumentBaseModel): SaveRequest {
    return { url: this._documentService.getDocTypeString(model.DocType), body: document.toDto() };
  }

  /** Of a new document: its name in `dto`, the `clientUuid`, has the bank answer for the same one when it is asked again. */
  protected noteLostSave(model: TForm, failure: unknown, url: string, dto: object): void {
    const company = this._companies.get(model);
    const askAgain = () => this._documentService.saveDocumentwhithFullUrl(dto, url, company) as Observable<SavedDocumentDto>;
    if (isLostAnswer(failure)) this._lostSaves.set(model, askAgain);
  }

  private _run(models: TForm[], action: string, isCancelEvent: boolean, work: () => Observable<unknown>): Observable<string> {
    return new Observable((subscriber) => {
      if (models.some((model) => this._callers.has(model))) return subscriber.complete();
      const { companyId } = this._documentService;
      for (const model of models) {
        this._callers.set(model, subscriber);
        this._pages.set(model, location.pathname);
        if (companyId) this._companies.set(model, companyId);
      }
      // Before the callers hear of the end: they may start the next action at once.
      const free = () => {
        for (const model of models) {
          if (this._callers.get(model) !== subscriber) continue;
          this._callers.delete(model);
          this._companies.delete(model);
        }
      };
      subscriber.add(free);
      this._begin(models[0], action, isCancelEvent);
      return work()
        .pipe(switchMap((done) => (done || this.isLeftUnsigned ? of(true) : this._giveUp(models))))
        .subscribe({
          next: (done) => {
            free();
            if (done) {
              // From here on the documents are the user's: a later cancel must not delete them.
              for (const model of models) model.IsCreatedHere = false;
              const result = this.activeAction;
              subscriber.next(result);
              this.applyActionCallbackFunction(models[0], result, this.outcome);
            } else if (isCancelEvent) subscriber.next('cancel');
            subscriber.complete();
          },
          error: (error) => {
            free();
            for (const model of models) this._dropWithForm(model, companyId);
            subscriber.error(error);
          },
          complete: () => subscriber.complete(),
        });
    });
  }

  /** Deletes what a failed action has saved once the form is left: until then the next try goes on with it. */
  private _dropWithForm(model: TForm, companyId?: string): void {
    if (!this.UseDeleteOnCancel) return;
    model.takeUntil$.subscribe({
      complete: () => {
        if (model.isEditMode || this._callers.has(model)) return;
        this._takeSaved(model)
          .pipe(
            switchMap((id) =>
              this._documentService.getDocumentsNow([Object.assign(model.toIdentity(id), { clientId: companyId })]).pipe(
                // Somebody may have signed it meanwhile.
                filter(([found]) => found?.Status.SignStatus === DocumentSignStatuses.not_signed),
                switchMap(() => this._documentService.deleteDocumentById(id, companyId)),
                tap(() => this.updateHistory({ Id: id, DocType: model.DocType })),
              ),
            ),
          )
          .subscribe({ error: () => undefined });
      },
    });
  }

  /** What this form's own saves have made, once. */
  private _takeSaved(model: TForm): Observable<DocumentId> {
    const { Id, IsCreatedHere } = model;
    const askAgain = this._lostSaves.get(model);
    this._lostSaves.delete(model);
    model.IsCreatedHere = false;
    if (Id !== undefined) return IsCreatedHere ? of(Id) : EMPTY;
    return askAgain?.().pipe(map(({ id }) => id)) ?? EMPTY;
  }

  private _begin({ DocType }: TForm, action: string, isCancelEvent: boolean): void {
    const kind = getDocumentKind(DocType);
    this.activeAction = action;
    this.outcome = 'saved';
    this._isCancelEvent = isCancelEvent;
    this._isClaim = !kind || Boolean(kind.isClaim);
    this._isBarred = this.isAwaitingOthers = this.isLeftUnsigned = false;
  }

  /** Yields a truthy value when the action is done, and a falsy one when the user has given up. */
  private _apply(model: TForm, action: string): Observable<unknown> {
    switch (action) {
      case DocumentAction.SaveAndSign:
        return this.saveAndSign(model, this._isCancelEvent);
      case DocumentAction.Sign_on_client:
      case DocumentAction.Only_sign:
        return this._sign(model, false);
      case DocumentAction.Sign_and_send:
        return this.signAndSend(model);
      case DocumentAction.Send:
        return this.sendDocument(this._identify(model)).pipe(map(() => true));
      case DocumentAction.Sign_without_send:
        return this._submit(model, this._isCancelEvent).pipe(switchMap((saved) => (saved ? this._sign(model, false) : of(false))));
      case DocumentAction.Save_template:
        return this.saveTemplate(model).pipe(map(() => true));
      case DocumentAction.Save_template_and_sign:
        return this.saveTemplate(model).pipe(switchMap(() => this.saveAndSign(model, this._isCancelEvent)));
      default:
        return this._submit(model, this._isCancelEvent);
    }
  }

  /** Deletes what this action has saved, and yields once that is gone. */
  private _giveUp(models: TForm[]): Observable<null> {
    this.outcome = 'cancelled';
    if (!this._isCancelEvent) return of(null);
    return forkJoin(models.map((model) => this.cancelDocCreating(model).pipe(defaultIfEmpty(undefined)))).pipe(map(() => null));
  }

  /** A subclass may save in a way of its own; that the document is new must hold all the same, also when a file has failed. */
  private _submit(model: TForm, isCancelEvent: boolean): Observable<DocumentBaseModel | null> {
    return defer(() => {
      this._refuseOtherCompany(model);
      const isNew = model.Id === undefined;
      const note = () => (model.IsCreatedHere ||= isNew && model.Id !== undefined);
      return this.submit(model, true, undefined, isCancelEvent).pipe(
        tap({
          next: (saved) => {
            model.Id ??= saved?.Id;
            note();
          },
          error: note,
        }),
      );
    });
  }

  private _save(model: TForm): Observable<DocumentBaseModel> {
    const document = model.toModel();
    const { url, body } = this.getSaveRequest(model, document);
    const company = this._companies.get(model);
    const dto = {
      ...body,
      // Some models write their record by themselves, without `clientUuid`.
      ...(document.Id === undefined ? { clientUuid: model.ClientUuid } : {}),
      ...(model.IgnoreWarnings ? { ignoreWarnings: true } : {}),
    };
    return this._documentService.saveDocumentwhithFullUrl(dto, url).pipe(
      catchError((failure: unknown) => {
        if (document.Id === undefined) this.noteLostSave(model, failure, url, dto);
        throw this._isAway(model) ? withoutQuestion(failure) : failure;
      }),
      switchMap((saved) => {
        const { id } = saved as SavedDocumentDto;
        model.Id = document.Id = id;
        this._lostSaves.delete(model);
        this.updateHistory(model);
        // A session that ends now would leave it without its files, and nobody would know.
        return rememberWay(company, [model.toIdentity()], this.mailDocumentAttachment(model, { id }));
      }),
      map((uploaded) => {
        if (uploaded !== true) throw uploaded;
        return document;
      }),
    );
  }

  private _sign(model: TForm, isSentNext: boolean, check?: CheckDocumentChanged<TForm>): Observable<boolean> {
    return defer(() => {
      this._refuseOtherCompany(model);
      return this._mayAsk([model]) ? this._openSigning(model, isSentNext, check) : of(false);
    });
  }

  private _openSigning(model: TForm, isSentNext: boolean, check?: CheckDocumentChanged<TForm>): Observable<boolean> {
    const signing = this._signingFormManager;
    return defer(() => check?.(model) ?? of(null)).pipe(
      take(1),
      defaultIfEmpty(null),
      switchMap((changed) => {
        if (signing) signing.signingDocumentChangedData = changed ?? null;
        return this._road.sign(this._identify(model), isSentNext);
      }),
      map(({ length }) => length > 0),
      tap((isSigned) => isSigned && (this.outcome = 'signed')),
      // The notice is about this document alone.
      finalize(() => signing && (signing.signingDocumentChangedData = null)),
    );
  }

  /**
   * Who is elsewhere by now sees no signature's sheet. What they have filled in waits for them, saved; a claim that was made by one tap on
   * a page is given up with the page.
   */
  private _mayAsk(models: TForm[]): boolean {
    this.isLeftUnsigned = models.some((model) => this._isAway(model));
    if (this.isLeftUnsigned) this.activeAction = DocumentActions.only_save;
    const { pathname } = location;
    const isPageLeft = models.some((model) => this._isAway(model) === undefined && (this._pages.get(model) ?? pathname) !== pathname);
    if (isPageLeft) NotificationsService.showMessage(describeOutcome('cancelled', this._isClaim));
    return !this.isLeftUnsigned && !isPageLeft;
  }

  private _isAway(model: TForm): boolean | undefined {
    return (this._shown.get(model) ?? model).isAway;
  }

  private _signAndSendAll(models: TForm[]): Observable<boolean> {
    this._refuseOtherCompany(models[0]);
    if (!this._mayAsk(models)) return of(false);
    const documents = models.map((model) => this._identify(model));
    return this._road
      .sign(documents, true)
      .pipe(switchMap(({ length }) => (length ? this.sendDocuments(documents).pipe(map(() => true)) : of(false))));
  }

  private _identify(model: TForm): DocumentIdentity {
    return Object.assign(model.toIdentity(), { clientId: this._companies.get(model), isOpenInForm: true });
  }

  /** What has been begun for one company is neither saved nor signed for another. */
  private _refuseOtherCompany(model: TForm): void {
    const company = this._companies.get(model);
    if (company && company !== this._documentService.companyId)
      throw ErrorModel.create('Вы перешли в другую компанию. Чтобы закончить с документом, вернитесь в прежнюю');
  }

  private _send(documents: DocumentIdentity | DocumentIdentity[]): Observable<void> {
    return this._road.send(documents).pipe(
      map(({ outcome, isBarred }) => {
        const isHere = outcome !== 'sent';
        this.outcome = outcome;
        this._isBarred = Boolean(isBarred);
        this.isAwaitingOthers = outcome === 'signed';
        for (const identity of [documents].flat()) {
          this.onConfirmComplete(identity, isHere);
          // The lists and balances learn it once the bank answers again.
          if (outcome === 'unknown') this._historyService.checkStatusChange({ docIdentity: identity, checkBalance: true });
        }
        if (isHere) this.activeAction = DocumentActions.sign_without_send;
      }),
    );
  }

  private _describe(isClaim: boolean): string {
    if (this.isAwaitingOthers) return describeAwaitingOthers(isClaim);
    if (this.isLeftUnsigned) return describeLeftUnsigned(isClaim);
    return this._isBarred ? describeBarred(isClaim) : describeOutcome(this.outcome, isClaim);
  }
}

/** The bank warns of something, and nobody is there to say that it may be so. */
function withoutQuestion(failure: unknown): unknown {
  const { ErrorCode, ErrorText, WarningText } = ErrorModel.safeCast(failure);
  if (!WarningText || ErrorText) return failure;
  return ErrorModel.create('Документ не сохранен: у банка есть вопрос. Вернитесь к форме и нажмите кнопку ещё раз', ErrorCode);
}

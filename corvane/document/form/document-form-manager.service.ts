import { Injectable, Optional } from '@angular/core';
import {
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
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
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentRoad } from 'corvane/document/document-road';
import { DocumentService } from 'corvane/document/document.service';
import { requireDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { HistoryService } from 'corvane/history/history.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningDocumentChangedData, SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { ActionRun } from './action-run';
import { DocumentCreateFormViewModel } from './document-create-form.view-model';
import { DocumentFormConfig, DocumentFormManagerBaseService } from './document-form-manager-base.service';
import { describeOutcome, DocumentOutcome } from './document-outcome';
import { DocumentSaving, SaveRequest } from './document-saving';

type Model = DocumentCreateFormViewModel;
export type CheckDocumentChanged<TForm extends Model = Model> = (model: TForm) => Observable<SigningDocumentChangedData | null | undefined>;

/**
 * Drives a document's form: prepares it, saves it, has it signed and sends it.
 *
 * The pages of a feature share one manager, and several forms may be saved or signed at the same time. So what has become of an action
 * stands in the `run` of its form. The manager's own `outcome` and the like are those of the run that has begun or ended last.
 */
@Injectable()
export class DocumentFormManagerService<TForm extends Model = Model> extends DocumentFormManagerBaseService<TForm> {
  /** When the user cancels the signing, the document that the form has just saved is deleted. */
  UseDeleteOnCancel = true;

  protected applyActionCallbackFunction: (model: TForm, action: string, outcome: DocumentOutcome) => void = () => undefined;

  protected readonly _saving: DocumentSaving<TForm>;
  private readonly _road: DocumentRoad;
  /** The run to which a document on its way belongs. */
  private readonly _sent = new WeakMap<DocumentIdentity, ActionRun>();
  private _run = new ActionRun();

  constructor(
    @Optional() protected readonly _signingFormManager: SigningFormManagerBaseService | null,
    protected readonly _documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
  ) {
    super(confirmationManager, historyService);
    this._road = new DocumentRoad(_documentService, _signingFormManager);
    this._saving = new DocumentSaving(_documentService, historyService, {
      getRequest: (model, document) => this.getSaveRequest(model, document),
      upload: (model, saved) => this.mailDocumentAttachment(model, saved),
    });
  }

  get activeAction(): string {
    return this._run.action;
  }
  set activeAction(action: string) {
    this._run.action = action;
  }

  /** What has happened to the document. */
  get outcome(): DocumentOutcome {
    return this._run.outcome;
  }

  get isAwaitingOthers(): boolean {
    return this._run.isAwaitingOthers;
  }

  get isLeftUnsigned(): boolean {
    return this._run.isLeftUnsigned;
  }

  /** The text of the notice about the action. */
  get successDocumentMessage(): string {
    return this._run.documentNotice;
  }

  /** The same text for a claim. Payments are called documents here, too. */
  get successOrderMessage(): string {
    return this._run.notice;
  }

  private get _options() {
    return DocumentModuleOptions.Instance.DocumentOptions;
  }

  override initialize<T extends TForm>(model: T, config: DocumentFormConfig = {}): Observable<T> {
    // Some forms learn their type while they are prepared.
    const prepared = super.initialize(model, config).pipe(tap(({ DocType }) => requireDocumentKind(DocType)));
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

  /** For users without a certificate: leaves only the buttons that need no signature. */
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
   * Yields the action at its end. When the user cancels, it yields "cancel" with `isCancelEvent`, and otherwise completes without a
   * value. The callback runs after the subscriber has got the result.
   *
   * A second tap on the form during an action completes without a value, too: its signing screen would replace the first one, which
   * would count as a cancel and delete the document.
   */
  applyAction(model: TForm, action: string, isCancelEvent = false): Observable<string> {
    return this._start([model], action, isCancelEvent, () => this._apply(model, action, isCancelEvent));
  }

  handleAction(model: TForm, action: string): Observable<string> {
    return this.applyAction(model, action, true);
  }

  /**
   * Saves several forms. Unless `action` is only to save them, they are then signed with one signature and sent. Saved documents
   * keep their ids for a second try. The callback runs once, with the first form. `shown` is the form that they are parts of.
   */
  applyActionToAll(
    models: TForm[],
    action: DocumentActions.only_save | DocumentActions.save_and_sign,
    isCancelEvent = false,
    shown = models[0],
  ): Observable<string> {
    const work = () =>
      concat(...models.map((model) => this._submit(model, isCancelEvent))).pipe(
        // When the user declines a warning, the remaining forms aren't saved either.
        takeWhile(Boolean),
        toArray(),
        switchMap((saved) => {
          if (saved.length < models.length) return of(null);
          return action === DocumentActions.only_save ? of(saved) : this._signAndSendAll(models);
        }),
      );
    return this._start(models, action, isCancelEvent, work, shown);
  }

  /** Saves the form's document; yields null when the user doesn't accept the server's warnings. */
  submit(model: TForm, handleWarnings = true, _options?: unknown, isCancelEvent = false): Observable<DocumentBaseModel | null> {
    const save = (form: TForm) => this._saving.save(form);
    return defer(() => {
      const { IgnoreWarnings } = model;
      const saved = handleWarnings ? this._confirmWarnings(save, model, isCancelEvent) : save(model);
      // The user's consent only counts for this save, as the form may have changed by the next one.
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

  /** Yields false when the user has cancelled the signing. */
  signAndSend(model: TForm, functionCheckChangeDocWhenSign?: CheckDocumentChanged<TForm>): Observable<boolean> {
    return this._sign(model, true, functionCheckChangeDocWhenSign).pipe(
      switchMap((signed) => (signed ? this.sendDocument(this._identify(model)).pipe(map(() => true)) : of(false))),
    );
  }

  /** Never fails: read the result in `outcome`. */
  sendDocument(identity: DocumentIdentity): Observable<void> {
    return this._send(identity).pipe(
      map(({ outcome }) => (outcome === 'not_sent' || outcome === 'unknown' ? this.hideLoader(identity) : this.showLoader(identity))),
    );
  }

  sendDocuments(identities: DocumentIdentity[]): Observable<void> {
    return this._send(identities).pipe(map(() => undefined));
  }

  /** Deletes only a document that this form has just created; one that existed before is kept. */
  cancelDocCreating(model?: TForm | null): Observable<void> {
    if (!this.UseDeleteOnCancel || model?.isEditMode) return of(undefined);
    return model?.Id ? this._saving.delete(model, model.Id, model.run.company) : EMPTY;
  }

  /** Yields true, or the error of the first file that couldn't be uploaded. */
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

  /** Features can show an indicator of their own here. */
  showLoader(_identity: DocumentIdentity): void {}

  hideLoader(_identity: DocumentIdentity): void {}

  /** The balances are read again once the bank has booked the money, also after claims, which may have a fee. */
  protected onConfirmComplete(identity: DocumentIdentity, isSignedWithoutSend: boolean): void {
    this._historyService.updateDocument({ id: identity.Id, docType: identity.DocType });
    if (!isSignedWithoutSend) this._historyService.checkStatusChange({ docIdentity: identity, checkBalance: true });
  }

  /** Features with templates override this. */
  protected saveTemplate(_model: TForm): Observable<unknown> {
    return throwError(() => ErrorModel.create('Для этого документа шаблон создать нельзя'));
  }

  /** Override this for documents with another address or another format. The server's answer must contain the document's `id`. */
  protected getSaveRequest(model: TForm, document: DocumentBaseModel): SaveRequest {
    return { url: this._documentService.getDocTypeString(model.DocType), body: document.toDto() };
  }

  private _start(
    models: TForm[],
    action: string,
    isCancelEvent: boolean,
    work: () => Observable<unknown>,
    shown?: TForm,
  ): Observable<string> {
    return new Observable((subscriber) => {
      if (models.some(({ run }) => run.isRunning)) return subscriber.complete();
      const { companyId: company } = this._documentService;
      const isClaim = Boolean(requireDocumentKind(models[0].DocType).isClaim);
      const run = new ActionRun({ action, company, isCancelEvent, isClaim, shown });
      for (const model of [...models, shown ?? []].flat()) model.run = run;
      this._run = run;
      run.isRunning = true;
      // Runs before the subscribers get the result, as they may start the next action at once.
      const end = () => {
        this._run = run;
        run.isRunning = false;
      };
      subscriber.add(() => (run.isRunning = false));
      return work()
        .pipe(switchMap((done) => (done || run.isLeftUnsigned ? of(true) : this._giveUp(models, run))))
        .subscribe({
          next: (done) => {
            end();
            if (done) {
              // After a success the documents are kept, also when a later action is cancelled.
              for (const model of models) model.IsCreatedHere = false;
              subscriber.next(run.action);
              this.applyActionCallbackFunction(models[0], run.action, run.outcome);
            } else if (isCancelEvent) subscriber.next(DocumentActions.cancel);
            subscriber.complete();
          },
          error: (error) => {
            end();
            if (this.UseDeleteOnCancel) for (const model of models) this._saving.deleteWithForm(model, company);
            subscriber.error(error);
          },
          complete: () => subscriber.complete(),
        });
    });
  }

  /** Yields a truthy value when the action is done, and a falsy one when the user has given up. */
  private _apply(model: TForm, action: string, isCancelEvent: boolean): Observable<unknown> {
    switch (action) {
      case DocumentActions.save_and_sign:
        return this.saveAndSign(model, isCancelEvent);
      case DocumentActions.sign_on_client:
      case DocumentActions.only_sign:
        return this._sign(model, false);
      case DocumentActions.sign_and_send:
        return this.signAndSend(model);
      case DocumentActions.send:
        return this.sendDocument(this._identify(model)).pipe(map(() => true));
      case DocumentActions.sign_without_send:
        return this._submit(model, isCancelEvent).pipe(switchMap((saved) => (saved ? this._sign(model, false) : of(false))));
      case DocumentActions.save_template:
        return this.saveTemplate(model).pipe(map(() => true));
      case DocumentActions.save_template_and_sign:
        return this.saveTemplate(model).pipe(switchMap(() => this.saveAndSign(model, isCancelEvent)));
      default:
        return this._submit(model, isCancelEvent);
    }
  }

  /** Deletes what this action has saved, and yields when that is done. */
  private _giveUp(models: TForm[], run: ActionRun): Observable<null> {
    run.outcome = 'cancelled';
    if (!run.isCancelEvent) return of(null);
    return forkJoin(models.map((model) => this.cancelDocCreating(model).pipe(defaultIfEmpty(undefined)))).pipe(map(() => null));
  }

  private _submit(model: TForm, isCancelEvent: boolean): Observable<DocumentBaseModel | null> {
    return defer(() => {
      this._refuseOtherCompany(model);
      return this._saving.noteNew(model, () => this.submit(model, true, undefined, isCancelEvent));
    });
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
      tap((isSigned) => isSigned && (model.run.outcome = 'signed')),
      // The notice must not apply to the next document.
      finalize(() => signing && (signing.signingDocumentChangedData = null)),
    );
  }

  /**
   * No signing screen opens when the user has left the page. A form's document is kept for them, saved; a claim that was made by a tap,
   * without a form, is given up.
   */
  private _mayAsk(models: TForm[]): boolean {
    const [{ run }] = models;
    run.isLeftUnsigned = models.some((model) => run.isAway(model));
    if (run.isLeftUnsigned) run.action = DocumentActions.only_save;
    const isPageLeft = run.isRunning && location.pathname !== run.page && models.some((model) => run.isAway(model) === undefined);
    if (isPageLeft) NotificationsService.showMessage(describeOutcome('cancelled', run.isClaim));
    return !run.isLeftUnsigned && !isPageLeft;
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
    const { run } = model;
    const identity = Object.assign(model.toIdentity(), { clientId: run.company, isOpenInForm: true });
    this._sent.set(identity, run);
    return identity;
  }

  /** A document that was started for one company must not be saved or signed for another. */
  private _refuseOtherCompany({ run: { company } }: TForm): void {
    if (company && company !== this._documentService.companyId)
      throw ErrorModel.create('Вы перешли в другую компанию. Чтобы закончить с документом, вернитесь в прежнюю');
  }

  private _send(documents: DocumentIdentity | DocumentIdentity[]): Observable<ActionRun> {
    const run = this._sent.get([documents].flat()[0]) ?? new ActionRun();
    return this._road.send(documents).pipe(
      map(({ outcome, isBarred }) => {
        const isHere = outcome !== 'sent';
        this._run = run;
        run.outcome = outcome;
        run.isBarred = Boolean(isBarred);
        run.isAwaitingOthers = outcome === 'signed';
        for (const identity of [documents].flat()) {
          this.onConfirmComplete(identity, isHere);
          // The lists and balances are updated when the bank answers again.
          if (outcome === 'unknown') this._historyService.checkStatusChange({ docIdentity: identity, checkBalance: true });
        }
        if (isHere) run.action = DocumentActions.sign_without_send;
        return run;
      }),
    );
  }
}

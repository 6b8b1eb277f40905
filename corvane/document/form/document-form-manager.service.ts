import { Injectable, Optional } from '@angular/core';
import { defaultIfEmpty, defer, EMPTY, finalize, forkJoin, map, Observable, of, switchMap, take, tap, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { guid } from 'corvane/core/utils/guid';
import { DocumentAction } from 'corvane/document/core/document-action.enum';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { HistoryService } from 'corvane/history/history.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningDocumentChangedData, SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { DocumentAttachments } from './document-attachments';
import { DocumentCreateFormViewModel } from './document-create-form.view-model';
import { DocumentFormConfig, DocumentFormManagerBaseService } from './document-form-manager-base.service';

type Model = DocumentCreateFormViewModel;
export type CheckDocumentChanged = (model: Model) => Observable<SigningDocumentChangedData | null | undefined>;

/** The user may sign the document, but not send it. */
const mayNotSend = 3004;

/**
 * Drives a document's form from its first field to the bank: prepares it, saves, has it signed and sends.
 * The pages of a feature share one: an action's state is that of the action being applied.
 */
@Injectable()
export class DocumentFormManagerService extends DocumentFormManagerBaseService {
  activeAction = '';
  /** Whether a document that the form has just saved goes away when its signing is cancelled. */
  UseDeleteOnCancel = false;

  protected _isCancelEvent = false;
  protected applyActionCallbackFunction: (model: Model, action: string) => void = () => undefined;

  /** A refusal to send came for want of rights. */
  private _mayNotSend = false;
  private _isSigningCancelled = false;
  private readonly _attachments: DocumentAttachments;
  /** Who has an action applied to a form just now. */
  private readonly _callers = new WeakMap<Model, unknown>();

  constructor(
    @Optional() protected readonly _signingFormManager: SigningFormManagerBaseService | null,
    protected readonly _documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
  ) {
    super(confirmationManager, historyService);
    this._attachments = new DocumentAttachments(_documentService);
  }

  get successDocumentMessage(): string | undefined {
    switch (this.activeAction) {
      case DocumentActions.only_save:
        return 'Документ сохранен.';
      case DocumentActions.save_and_sign:
        return 'Документ отправлен в банк.';
      case DocumentActions.sign_on_client:
      case DocumentActions.sign_without_send:
        return 'Документ успешно подписан.';
      case DocumentActions.save_template:
        return 'Операция прошла успешно.';
      default:
        return undefined;
    }
  }

  get successOrderMessage(): string | undefined {
    switch (this.activeAction) {
      case DocumentActions.only_save:
        return 'Заявка сохранена.';
      case DocumentActions.save_and_sign:
        return 'Заявка отправлена в банк.';
      case DocumentActions.sign_on_client:
        return 'Заявка успешно подписана.';
      case DocumentActions.sign_without_send:
        return `Заявка успешно подписана.${this._mayNotSend ? ' Недостаточно прав для отправки документа в Банк.' : ''}`;
      default:
        return undefined;
    }
  }

  private get _options() {
    return DocumentModuleOptions.Instance.DocumentOptions;
  }

  initialize<TModel extends Model>(model: TModel, config: DocumentFormConfig = {}): Observable<TModel> {
    const prepared = config.templateId
      ? this.intializeModelWithTemplate(model, config)
      : config.docId
        ? this.intializeModelWithHistory(model, config)
        : this.intializeModel(model, config);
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

  intializeModel<TModel extends Model>(model: TModel, config: DocumentFormConfig): Observable<TModel> {
    return this._prepare(model, config, of(null));
  }

  intializeModelWithTemplate<TModel extends Model>(model: TModel, config: DocumentFormConfig): Observable<TModel> {
    return this._prepare(model, config, this._documentService.loadDocumentForTemplate({ Id: config.templateId }));
  }

  intializeModelWithHistory<TModel extends Model>(model: TModel, config: DocumentFormConfig): Observable<TModel> {
    const request = new DocumentDetailsRequestModel({ docModule: model.DocModule, docType: model.DocType, ids: config.docId });
    const document = this._documentService.getDocumentByIds(request, false).pipe(
      map(([found]) => {
        if (!found) throw ErrorModel.create('Документ не найден');
        return found;
      }),
    );
    return this._prepare(model, config, document);
  }

  fillModel<TModel extends Model>(model: TModel, config: DocumentFormConfig, _noValidation?: boolean): Observable<TModel> {
    model.initialize(config);
    return of(model);
  }

  loadDefaultValue(_model: Model, _config: DocumentFormConfig): void {}

  afterInitialize(_model: Model): void {}

  /** Without any means of signing only what needs none remains. */
  setOnlySaveMode(model: Model): void {
    if (!model.ButtonModels.length) return;
    model.ButtonModels = model.ButtonModels.filter(({ Action }) => !Action.includes('sign'));
    if (model.ButtonModels.length) return;
    model.ButtonModels = this._options.BtnActionsCanNotSign.flatMap(
      (action) => model.NeedButtons.find(({ Action }) => Action === action) ?? [],
    );
  }

  setApplyActionCallback(callback: (model: Model, action: string) => void): void {
    this.applyActionCallbackFunction = callback;
  }

  /**
   * Yields the action as it has ended, or "cancel" when the user gave up and the caller wants to know; without that wish
   * the stream then ends without a value. The callback runs after the caller has heard.
   *
   * A second tap on the form ends without a value, too: its signing would take the place of the first one's, and who is
   * thought to have given up has the document deleted.
   */
  applyAction(model: Model, action: DocumentActions | DocumentAction | string, isCancelEvent = false): Observable<string> {
    return new Observable((subscriber) => {
      if (this._callers.has(model)) return subscriber.complete();
      this._callers.set(model, subscriber);
      // Who hears of the end may go on with the next action at once.
      const free = () => void (this._callers.get(model) === subscriber && this._callers.delete(model));
      subscriber.add(free);
      this.activeAction = action;
      this._isCancelEvent = isCancelEvent;
      this._mayNotSend = false;
      this._isSigningCancelled = false;
      return this._apply(model, action).subscribe({
        next: (done) => {
          free();
          if (done) {
            // From here on the document is the user's: a later cancel must not delete it.
            model.IsCreatedHere = false;
            const result = this.activeAction;
            subscriber.next(result);
            this.applyActionCallbackFunction(model, result);
          } else if (isCancelEvent) subscriber.next('cancel');
          subscriber.complete();
        },
        error: (error) => subscriber.error(error),
        complete: () => subscriber.complete(),
      });
    });
  }

  handleAction(model: Model, action: DocumentActions | DocumentAction | string): Observable<string> {
    return this.applyAction(model, action, true);
  }

  /** Saves the form's document; null when the user has declined what the server warns of. */
  submit(model: Model, handleWarnings = true, _options?: unknown, isCancelEvent = false): Observable<DocumentBaseModel | null> {
    const save = (form: Model) => this._save(form);
    return defer(() => {
      const { IgnoreWarnings } = model;
      const saved = handleWarnings ? this._confirmWarnings(save, model, isCancelEvent) : save(model);
      // What the user has accepted holds for this save: the form may say something else the next time.
      return saved.pipe(finalize(() => (model.IgnoreWarnings = IgnoreWarnings)));
    });
  }

  saveAndSign(
    model: Model,
    onCancelEvent = false,
    functionCheckChangeDocWhenSign?: CheckDocumentChanged,
  ): Observable<DocumentBaseModel | null> {
    return this.submit(model, true, undefined, onCancelEvent).pipe(
      switchMap((saved) =>
        saved ? this.signAndSend(model, functionCheckChangeDocWhenSign).pipe(map((done) => (done ? saved : null))) : of(null),
      ),
    );
  }

  /** False when the user has cancelled the signing. */
  signAndSend(model: Model, functionCheckChangeDocWhenSign?: CheckDocumentChanged): Observable<boolean> {
    return this._sign(model, true, functionCheckChangeDocWhenSign).pipe(
      switchMap((signed) => (signed ? this.sendDocument(model.toIdentity()).pipe(map(() => true)) : of(false))),
    );
  }

  sendDocument(identity: DocumentIdentity): Observable<void> {
    return this._send([identity], true);
  }

  sendDocuments(identities: DocumentIdentity[]): Observable<void> {
    return this._send(identities, false);
  }

  /** Only a document that this form's own save has made: one that was there before is the user's, whatever they cancel. */
  cancelDocCreating(model?: Model | null): Observable<void> {
    if (!this.UseDeleteOnCancel || model?.isEditMode) return of(undefined);
    const id = model?.Id;
    if (!model || !id) return EMPTY;
    if (!model.IsCreatedHere) return of(undefined);
    return defer(() => {
      model.Id = undefined;
      return this._documentService.deleteDocumentById(id).pipe(
        tap(() => {
          model.IsCreatedHere = false;
          model.ClientUuid = guid();
          this.updateHistory({ Id: id, DocType: model.DocType });
        }),
      );
    });
  }

  /** True, or the failure of the first file that did not arrive. */
  mailDocumentAttachment(model: Model, doc?: { id?: DocumentId; Id?: DocumentId } | null): Observable<true | ErrorModel> {
    return this._attachments.upload(model, doc);
  }

  statementDocumentAttachment(model: Model, doc?: { id?: DocumentId } | null): Observable<true | ErrorModel> {
    return this._attachments.uploadToFields(model, doc);
  }

  subscriberFofDeleteAttach(model: Model, _config?: DocumentFormConfig): void {
    this._attachments.watchDeletions(model);
  }

  unsubscribeFromChanges(): void {
    this._attachments.unsubscribe();
    this.applyActionCallbackFunction = () => undefined;
  }

  /** For a wait indicator of the feature's own. */
  showLoader(_identity: DocumentIdentity): void {}

  hideLoader(_identity: DocumentIdentity): void {}

  protected onConfirmComplete(identity: DocumentIdentity, _isSignedWithoutSend: boolean): void {
    this._historyService.updateDocument({ id: identity.Id, docType: identity.DocType });
  }

  /** A feature with templates saves them. */
  protected saveTemplate(_model: Model): Observable<unknown> {
    return throwError(() => ErrorModel.create('Для этого документа шаблон создать нельзя'));
  }

  /** Something when the action is done, nothing when the user has given up. */
  private _apply(model: Model, action: string): Observable<unknown> {
    switch (action) {
      case DocumentAction.SaveAndSign:
        return this.saveAndSign(model, this._isCancelEvent).pipe(switchMap((done) => this._orCancel(model, done)));
      case DocumentAction.Sign_on_client:
      case DocumentAction.Only_sign:
        return this._sign(model, false).pipe(switchMap((done) => this._orCancel(model, done)));
      case DocumentAction.Sign_and_send:
        return this.signAndSend(model).pipe(switchMap((done) => this._orCancel(model, done)));
      case DocumentAction.Send:
        return this.sendDocument(model.toIdentity()).pipe(map(() => true));
      case DocumentAction.Sign_without_send:
        return this.submit(model, true, undefined, this._isCancelEvent).pipe(
          switchMap((saved) => (saved ? this._sign(model, false) : of(false))),
          switchMap((done) => this._orCancel(model, done)),
        );
      case DocumentAction.Save_template:
        return this.saveTemplate(model).pipe(map(() => true));
      case DocumentAction.Save_template_and_sign:
        return this.saveTemplate(model).pipe(
          switchMap(() => this.saveAndSign(model, this._isCancelEvent)),
          switchMap((done) => this._orCancel(model, done)),
        );
      default:
        return this.submit(model, true, undefined, this._isCancelEvent);
    }
  }

  private _orCancel(model: Model, done: unknown): Observable<unknown> {
    if (done) return of(done);
    if (!this._isCancelEvent) return EMPTY;
    if (!this._isSigningCancelled) return of(null);
    // It may end without a value: the caller hears of the cancel all the same.
    return new Observable((subscriber) =>
      this.cancelDocCreating(model).subscribe({
        error: (error) => subscriber.error(error),
        complete: () => {
          subscriber.next(null);
          subscriber.complete();
        },
      }),
    );
  }

  private _prepare<TModel extends Model>(
    model: TModel,
    config: DocumentFormConfig,
    source: Observable<DocumentBaseModel | null>,
  ): Observable<TModel> {
    return defer(() => {
      model.Loading = true;
      return forkJoin([this.fillModel(model, config), source]);
    }).pipe(
      map(([, document]) => {
        if (document) {
          model.OriginTemplateId = config.templateId;
          model.fromModel(document, config.editMode);
          model.isEditMode = !!config.editMode;
          model.Id = config.editMode ? document.Id : undefined;
        }
        this.loadDefaultValue(model, config);
        this.afterInitialize(model);
        return model;
      }),
      finalize(() => (model.Loading = false)),
    );
  }

  private _save(model: Model): Observable<DocumentBaseModel> {
    const document = model.toModel();
    const isNew = document.Id === undefined;
    const dto = {
      ...document.toDto(),
      // Some models write their own record, without what every document has.
      ...(isNew ? { clientUuid: model.ClientUuid } : {}),
      ...(model.IgnoreWarnings ? { ignoreWarnings: true } : {}),
    };
    return this._documentService.saveDocument(model.DocType, dto).pipe(
      switchMap(({ id }) => {
        model.Id = document.Id = id;
        model.IsCreatedHere ||= isNew;
        this.updateHistory(model);
        return this.mailDocumentAttachment(model, { id });
      }),
      map((uploaded) => {
        if (uploaded !== true) throw uploaded;
        return document;
      }),
    );
  }

  private _sign(model: Model, sendAfterSign: boolean, check?: CheckDocumentChanged): Observable<boolean> {
    const signing = this._signingFormManager;
    if (!signing) return throwError(() => ErrorModel.create('Нет средств подписи'));
    return defer(() => check?.(model) ?? of(null)).pipe(
      take(1),
      defaultIfEmpty(null),
      switchMap((changed) => {
        signing.signingDocumentChangedData = changed ?? null;
        const { ShowSignInfo, SignInfoComponent: component } = model;
        signing.signInfo = ShowSignInfo && component ? { component, data: model.getSignInfoData() } : null;
        return signing.openSigning(model.toIdentity(), false, sendAfterSign);
      }),
      take(1),
      map((signed) => signed !== null),
      tap((signed) => (this._isSigningCancelled = !signed)),
      // The notice is about this document alone.
      finalize(() => (signing.signingDocumentChangedData = null)),
    );
  }

  /** Never fails: a document that did not leave is one that is signed and still here. */
  private _send(identities: DocumentIdentity[], isSingle: boolean): Observable<void> {
    return this._documentService.sendDocuments(isSingle ? identities[0] : identities).pipe(
      defaultIfEmpty([]),
      map((results) => results.filter(({ IsSuccess }) => !IsSuccess)),
      switchMap((refused) => {
        if (!refused.length) {
          if (isSingle) this.showLoader(identities[0]);
          return of(false);
        }
        if (isSingle) this.hideLoader(identities[0]);
        return this._explain(refused, identities).pipe(map(() => true));
      }),
      map((isSignedWithoutSend) => {
        for (const identity of identities) this.onConfirmComplete(identity, isSignedWithoutSend);
        if (isSignedWithoutSend) this.activeAction = DocumentActions.sign_without_send;
      }),
    );
  }

  private _explain(refused: OperationActionResultModel[], identities: DocumentIdentity[]): Observable<void> {
    const isForRights = ({ ErrorModel: error }: OperationActionResultModel) => error?.ErrorCode === mayNotSend;
    const forRights = refused.find(isForRights);
    const other = refused.find((result) => !isForRights(result));
    if (other) this._documentService.showSendError(other.ErrorModel);
    if (!forRights) return of(undefined);
    this._mayNotSend = true;
    const { ShowModalErrrorSend, Hide3004ErrorDocumentTypes } = this._options;
    const isSilent = !ShowModalErrrorSend || identities.some(({ DocType }) => DocType && Hide3004ErrorDocumentTypes.includes(DocType));
    return isSilent ? of(undefined) : this._documentService.showModalErrrorSend(forRights.ErrorModel?.ErrorText);
  }
}

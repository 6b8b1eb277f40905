/*
 * Builds the starting state of a document form's view model. `initialize` picks the source from
 * the config (nothing, a template or an existing document), and all three routes meet in
 * `prepare`. That method reads the form's lists together with the source, copies what it found
 * into the model, loads files where they apply, and then runs the two hooks that subclasses may
 * override. Nothing is requested by `prepare` until its observable is subscribed to.
 */
import { defer, finalize, forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { HistoryService } from 'corvane/history/history.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { DocumentAttachments } from './document-attachments';
import { DocumentCreateFormViewModel } from './document-create-form.view-model';

/** What a form starts from. Features add keys of their own. */
export interface DocumentFormConfig {
  templateId?: DocumentId;
  docId?: DocumentId;
  /** The form changes the document instead of copying it. */
  editMode?: boolean;
  [key: string]: unknown;
}

/** Prepares the form of a document, and asks the user to confirm the server's warnings. */
export abstract class DocumentFormManagerBaseService<TForm extends DocumentCreateFormViewModel = DocumentCreateFormViewModel> {
  private _files?: DocumentAttachments;

  constructor(
    protected readonly _confirmationManager: ConfirmationManagerBaseService,
    protected readonly _historyService: HistoryService,
  ) {}

  protected abstract readonly _documentService: DocumentService;

  /**
   * Created on first use, because a subclass may assign `_documentService` only after this
   * constructor has returned.
   */
  protected get _attachments(): DocumentAttachments {
    return (this._files ??= new DocumentAttachments(this._documentService));
  }

  initialize<T extends TForm>(model: T, config: DocumentFormConfig = {}): Observable<T> {
    // A template takes precedence: with both `templateId` and `docId` set, `docId` doesn't choose
    // the source.
    if (config.templateId) return this.intializeModelWithTemplate(model, config);
    return config.docId ? this.intializeModelWithHistory(model, config) : this.intializeModel(model, config);
  }

  intializeModel<T extends TForm>(model: T, config: DocumentFormConfig): Observable<T> {
    return this.prepare(model, config, of(null));
  }

  intializeModelWithTemplate<T extends TForm>(model: T, config: DocumentFormConfig): Observable<T> {
    return this.prepare(model, config, this._documentService.loadDocumentForTemplate({ Id: config.templateId }));
  }

  intializeModelWithHistory<T extends TForm>(model: T, config: DocumentFormConfig): Observable<T> {
    const request = new DocumentDetailsRequestModel({ docModule: model.DocModule, docType: model.DocType, ids: config.docId });
    const document = this._documentService.getDocumentByIds(request, false).pipe(
      map(([found]) => {
        // `prepare` treats a missing source as an empty new form, so without this error a document
        // that wasn't found would open as a blank one.
        if (!found) throw ErrorModel.create('Документ не найден');
        return found;
      }),
    );
    return this.prepare(model, config, document);
  }

  /**
   * An override must emit a value and complete. `prepare` joins it with the source through
   * `forkJoin`, which yields nothing if either side is empty and waits forever if one stays open.
   */
  fillModel<T extends TForm>(model: T, config: DocumentFormConfig, _noValidation?: boolean): Observable<T> {
    model.initialize(config);
    return of(model);
  }

  /**
   * Runs after the source has been copied in, so an override sees the copied values and can
   * overwrite them.
   */
  loadDefaultValue(_model: TForm, _config: DocumentFormConfig): void {}

  afterInitialize(_model: TForm): void {}

  subscriberFofDeleteAttach(model: TForm, _config?: DocumentFormConfig): void {
    this._attachments.watchDeletions(model);
  }

  unsubscribeFromChanges(): void {
    this._attachments.unsubscribe();
  }

  /** Makes every list that shows the document read it again. */
  updateHistory(model: Pick<DocumentCreateFormViewModel, 'Id' | 'DocType'>): void {
    this._historyService.updateDocument({ id: model.Id, docType: model.DocType });
  }

  /** Reads the lists for the form and its source, such as a document, which `fill` puts into the form. A copy gets no files. */
  protected prepare<T extends TForm, TSource = DocumentBaseModel>(
    model: T,
    config: DocumentFormConfig,
    source: Observable<TSource | null | undefined>,
    fill: (found: TSource) => void = (document) => model.fromModel(document as DocumentBaseModel, config.editMode, true),
  ): Observable<T> {
    // Deferred so that `Loading` turns on at subscription. The `finalize` below turns it off on
    // success, failure and unsubscription alike.
    return defer(() => {
      model.Loading = true;
      return forkJoin([this.fillModel(model, config), source]);
    }).pipe(
      switchMap(([, found]) => {
        if (found) {
          model.OriginTemplateId = config.templateId;
          fill(found);
          model.isEditMode = !!config.editMode;
          // Set after `fill`, which may have copied an id. Document 15 keeps 15 in edit mode,
          // while its copy gets undefined and is saved as a new document.
          model.Id = config.editMode ? (found as { Id?: DocumentId }).Id : undefined;
        }
        return model.HasAttachments && model.isEditMode && config.docId ? this._attachments.load(model) : of(undefined);
      }),
      map(() => {
        this.loadDefaultValue(model, config);
        this.afterInitialize(model);
        return model;
      }),
      finalize(() => (model.Loading = false)),
    );
  }

  protected _confirmWarnings(
    save: (model: TForm) => Observable<DocumentBaseModel>,
    model: TForm,
    isCancelEvent: boolean,
  ): Observable<DocumentBaseModel | null> {
    // Passes `save` as a function, not a running request, so that it can be called again after
    // consent.
    return isCancelEvent
      ? this._confirmationManager.handleWarnings(save, model, true)
      : this._confirmationManager.handleWarnings(save, model);
  }
}

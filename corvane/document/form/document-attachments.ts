/*
 * Keeps the files of a form in step with those stored for its document. Saving goes through
 * `upload`, which first deletes what the user has taken out and then sends what this document
 * doesn't have yet, or through `uploadToFields` for files that sit in a field of a group.
 * Deletions from the list of stored files take another path: the form emits them, and a
 * subscription made by `watchDeletions` passes them on until the form ends or `unsubscribe` is
 * called. Both upload paths share the record of which file went to which document, so a repeated
 * save sends just the rest.
 */
import { catchError, EMPTY, forkJoin, map, merge, mergeMap, Observable, of, Subject, switchMap, takeUntil, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { DocumentAttachmentUploadEndpointEnum } from 'corvane/document/core/document-attachment-upload-endpoint.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocumentCreateFormViewModel, PickedFile } from './document-create-form.view-model';
import { SentFiles } from './sent-files';

type Model = DocumentCreateFormViewModel;

/** Uploads a form's files, each only once, and deletes those that the user removes. */
export class DocumentAttachments {
  /**
   * Forms that already have a subscription; a second one would send each deletion twice.
   */
  private _watched = new WeakSet<Model>();
  private readonly _ended = new Subject<void>();
  /** The document to which each file was uploaded. */
  private readonly _uploaded = new WeakMap<File, DocumentId>();
  private readonly _sent = new SentFiles();

  constructor(private readonly _documentService: DocumentService) {}

  /** Reads the stored files of a document that is edited, so that the user can remove them. */
  load(model: Model): Observable<void> {
    const id = model.Id as DocumentId;
    return this._documentService.getAttachFiles(id).pipe(
      map((files) => {
        // An empty list becomes undefined, as it does after the last deletion below.
        model.setAttachments(files.length ? AttachmentModel.prepareData(files, id) : undefined);
        this.watchDeletions(model);
      }),
    );
  }

  /**
   * Without an id there is nothing to attach to, and the step counts as done. A refused upload
   * arrives as an `ErrorModel` value, but a failed deletion as an error of the stream, and then
   * nothing is uploaded.
   */
  upload(model: Model, doc?: { id?: DocumentId; Id?: DocumentId } | null): Observable<true | ErrorModel> {
    const id = doc?.id ?? doc?.Id;
    if (!id) return of(true);
    return this._deleteRemoved(model, id).pipe(switchMap(() => this._uploadNew(model, id)));
  }

  uploadToFields(model: Model, doc?: { id?: DocumentId } | null): Observable<true | ErrorModel> {
    const { AttachGroupCode, AttachFieldName, FieldGroups } = model;
    const group = FieldGroups.find(({ Name }) => Name === AttachGroupCode);
    const files = group?.Fields.find(({ Name }) => Name === AttachFieldName)?.Value as File[] | undefined;
    if (!doc?.id || !AttachGroupCode || !AttachFieldName || !group || !files?.length) return of(true);
    const id = doc.id;
    // A file sent to document 7 is skipped for 7, but sent again for document 8.
    const left = files.filter((file) => this._uploaded.get(file) !== id);
    if (!left.length) return of(true);
    // An error of any request fails the whole step.
    const send = (file: File) =>
      this._documentService.addStatementFile(id, group.Name, group.Index, AttachFieldName, file).pipe(
        map((answer) => OperationFunctionResultModel.handleResponse(answer)),
        tap(({ IsSuccess }) => IsSuccess && this._uploaded.set(file, id)),
      );
    return forkJoin(left.map(send)).pipe(map(firstFailure));
  }

  /** Deletes removed files on the server as long as the form exists. */
  watchDeletions(model: Model): void {
    if (this._watched.has(model)) return;
    this._watched.add(model);
    // The error is caught inside `mergeMap`, so one failed request doesn't end the subscription,
    // and the attachment stays in the list.
    model.OnDeleteAttach.pipe(
      mergeMap((attachment) =>
        this._documentService.deleteAttachFile(attachment.DocumentId as DocumentId, attachment.Id as DocumentId).pipe(
          catchError(() => EMPTY),
          map(({ IsSuccess }) => (IsSuccess ? attachment : undefined)),
        ),
      ),
      takeUntil(merge(model.takeUntil$, this._ended)),
    ).subscribe((deleted) => {
      if (!deleted) return;
      // The list is read when the answer comes, so deletions that overlap don't bring back each
      // other's files.
      const left = model.Attachments?.filter((other) => other !== deleted);
      model.setAttachments(left?.length ? left : undefined);
    });
  }

  unsubscribe(): void {
    // A `WeakSet` can't be emptied, so a new one lets the same forms be watched again.
    this._watched = new WeakSet();
    this._ended.next();
  }

  /** Deletes the files that the user has taken out after they were sent. */
  private _deleteRemoved(model: Model, id: DocumentId): Observable<unknown> {
    // With stored file 1 and three picked files saved as 2, 3 and 4, a second save with just the
    // file of 3 deletes 2 and 4.
    const files = model.Files ?? [];
    const readStored = () => this._documentService.getAttachFiles(id).pipe(map((stored) => AttachmentModel.prepareData(stored, id)));
    // `forkJoin` of an empty array completes without a value, and the upload after it would never
    // start; `of(undefined)` guarantees one.
    return this._sent.findRemoved(model, files, readStored).pipe(
      switchMap((removed) => forkJoin([of(undefined), ...removed.map((file) => this._documentService.deleteAttachFile(id, file.Id!))])),
      tap((answers) => {
        const refused = answers.find((answer) => answer && !answer.IsSuccess);
        if (refused) throw refused.ErrorModel ?? new ErrorModel();
        // Reached only when no deletion was refused, and before the upload starts.
        this._sent.note(model, files);
      }),
    );
  }

  private _uploadNew(model: Model, id: DocumentId): Observable<true | ErrorModel> {
    const files = model.Files?.filter((file) => this._uploaded.get(file) !== id);
    if (!files?.length) return of(true);
    const kind =
      model.DocType === DocumentTypes.equity_construction_request
        ? DocumentAttachmentUploadEndpointEnum.Developer
        : model.IsDeveloperPayment
          ? DocumentAttachmentUploadEndpointEnum.DeveloperPlatPor
          : DocumentAttachmentUploadEndpointEnum.Main;
    // `_upload` turns errors into results, so one failed file doesn't cancel the others. Failed
    // files aren't recorded and go out again with the next save.
    return forkJoin(files.map((file) => this._upload(file, id, this._documentService.addAttachFile(file, id, kind, file.KindCode)))).pipe(
      map(firstFailure),
    );
  }

  private _upload(file: PickedFile, id: DocumentId, request: Observable<ResponseModel>): Observable<OperationActionResultModel> {
    return request.pipe(
      map((answer) => OperationFunctionResultModel.handleResponse(answer) as OperationActionResultModel),
      catchError((failure) => of(new OperationActionResultModel().error(ErrorModel.safeCast(failure)))),
      tap(({ IsSuccess, ErrorModel: error }) => {
        // A successful retry clears the earlier error.
        file.Error = IsSuccess ? undefined : error?.ErrorText || 'Файл не загружен';
        if (IsSuccess) this._uploaded.set(file, id);
      }),
    );
  }
}

/**
 * `forkJoin` keeps the order of the requests, so the first failure is that of the earliest file in
 * the list, not the earliest answer.
 */
function firstFailure(results: OperationActionResultModel[]): true | ErrorModel {
  return results.find(({ IsSuccess }) => !IsSuccess)?.ErrorModel ?? true;
}

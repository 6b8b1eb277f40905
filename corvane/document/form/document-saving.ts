import { catchError, EMPTY, map, Observable, of, switchMap, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { guid } from 'corvane/core/utils/guid';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isWithAuthor } from 'corvane/document/core/document-statuses';
import type { DocumentService, SavedDocumentDto } from 'corvane/document/document.service';
import { requireDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { rememberWay } from 'corvane/document/unfinished-documents.service';
import type { HistoryService } from 'corvane/history/history.service';
import type { DocumentCreateFormViewModel } from './document-create-form.view-model';
import { describeOutcome } from './document-outcome';

/** The address and the data with which a form is saved. */
export interface SaveRequest {
  url: string;
  body: object;
}

/** What differs from feature to feature. */
interface SavingWays<TForm> {
  getRequest(form: TForm, document: DocumentBaseModel): SaveRequest;
  /** Yields true, or the error of a file. */
  upload(form: TForm, saved: { id: DocumentId }): Observable<true | ErrorModel>;
}

/**
 * Saves the documents of forms, and deletes those that their users give up.
 *
 * When the answer to a new document's save is lost, the bank may have the document, but the form doesn't know its id. The next try bears the
 * same `ClientUuid`, so that the bank creates no second one. Without a next try, the save is repeated when the form is left: its answer names
 * the document, which is then deleted.
 */
export class DocumentSaving<TForm extends DocumentCreateFormViewModel> {
  /** Repeat the saves whose answers were lost. */
  private readonly _lost = new WeakMap<TForm, (company?: string) => Observable<SavedDocumentDto>>();

  constructor(
    private readonly _documents: DocumentService,
    private readonly _history: HistoryService,
    private readonly _ways: SavingWays<TForm>,
  ) {}

  /** Yields the document when its files have arrived, too. After a failed file the form knows its document, and the next try changes that. */
  save(form: TForm): Observable<DocumentBaseModel> {
    const { run } = form;
    const document = form.toModel();
    const { body, url } = this._ways.getRequest(form, document);
    const isNew = document.Id === undefined;
    const dto = {
      ...body,
      // Added here, as some models leave it out of `toDto`.
      ...(isNew ? { clientUuid: form.ClientUuid } : {}),
      ...(form.IgnoreWarnings ? { ignoreWarnings: true } : {}),
    };
    return this._documents.saveDocumentwhithFullUrl(dto, url).pipe(
      catchError((failure: unknown) => {
        if (isNew) this.noteLost(form, failure, url, dto);
        throw run.isAway(form) ? withoutQuestion(failure) : failure;
      }),
      switchMap((saved) => {
        const { id } = saved as SavedDocumentDto;
        form.Id = document.Id = id;
        this._lost.delete(form);
        this._updateLists(form, id);
        // Remembered until the files are uploaded: if the session ends before that, the user is told at the next log-in.
        return rememberWay(run.company, [form.toIdentity()], this._ways.upload(form, { id }), { isUploading: true });
      }),
      map((uploaded) => {
        if (uploaded !== true) throw uploaded;
        return document;
      }),
    );
  }

  /** Notes a save whose answer was lost. The bank recognises the new document by the `clientUuid` in `dto`. */
  noteLost(form: TForm, failure: unknown, url: string, dto: object): void {
    const askAgain = (company?: string) => this._documents.saveDocumentwhithFullUrl(dto, url, company) as Observable<SavedDocumentDto>;
    if (isLostAnswer(failure)) this._lost.set(form, askAgain);
  }

  /** Repeats the save whose answer was lost. */
  getLost(form: TForm): (() => Observable<SavedDocumentDto>) | undefined {
    return this._lost.get(form);
  }

  /** Notes whether `save` creates the form's document, also if a feature saves it in its own way or a file fails. */
  noteNew(form: TForm, save: () => Observable<DocumentBaseModel | null>): Observable<DocumentBaseModel | null> {
    const isNew = form.Id === undefined;
    const note = () => (form.IsCreatedHere ||= isNew && form.Id !== undefined);
    return save().pipe(
      tap({
        next: (saved) => {
          form.Id ??= saved?.Id;
          note();
        },
        error: note,
      }),
    );
  }

  /** The user has given up the signature: deletes what the form has just created. A document that existed before is kept. */
  delete(form: TForm, id: DocumentId, company?: string): Observable<void> {
    if (!form.IsCreatedHere) return of(undefined);
    return this._find(form, id, company).pipe(
      switchMap((found) => {
        // An earlier signature may have reached the bank although its answer was lost, or a colleague has signed meanwhile.
        const { partial_signed, signed } = DocumentSignStatuses;
        if ([partial_signed, signed].some((status) => status === found?.Status.SignStatus)) return of(this._tellKept(form, found));
        form.Id = undefined;
        return this._delete(form, id, company).pipe(
          tap(() => {
            form.IsCreatedHere = false;
            form.ClientUuid = guid();
          }),
        );
      }),
    );
  }

  /** After a failed action the saved document is kept for the next try, and deleted when the form is left, unless it is at work then. */
  deleteWithForm(form: TForm, company: string | undefined): void {
    form.takeUntil$.subscribe({
      complete: () => {
        if (form.isEditMode || form.run.isRunning) return;
        this._takeCreated(form, company)
          .pipe(
            switchMap((id) =>
              this._find(form, id, company).pipe(
                switchMap((found) => {
                  // Somebody may have signed the document meanwhile, or the user has, and the bank's answer was lost; then it is kept.
                  if (found?.Status.SignStatus !== DocumentSignStatuses.not_signed) return of(this._tellKept(form, found));
                  return this._delete(form, id, company);
                }),
              ),
            ),
          )
          .subscribe({ error: () => undefined });
      },
    });
  }

  /** The id of the document that this form has created. Yields it only once. */
  private _takeCreated(form: TForm, company?: string): Observable<DocumentId> {
    const { Id, IsCreatedHere } = form;
    const askAgain = this._lost.get(form);
    this._lost.delete(form);
    form.IsCreatedHere = false;
    if (Id !== undefined) return IsCreatedHere ? of(Id) : EMPTY;
    return askAgain?.(company).pipe(map(({ id }) => id)) ?? EMPTY;
  }

  private _find(form: TForm, id: DocumentId, clientId?: string): Observable<DocumentBaseModel | undefined> {
    return this._documents.getDocumentsNow([Object.assign(form.toIdentity(id), { clientId })]).pipe(map(([found]) => found));
  }

  private _delete(form: TForm, id: DocumentId, company?: string): Observable<void> {
    return this._documents.deleteDocumentById(id, company).pipe(tap(() => this._updateLists(form, id)));
  }

  private _updateLists({ DocType: docType }: TForm, id: DocumentId): void {
    this._history.updateDocument({ id, docType });
  }

  /** The user thinks that the document is gone with its form, but it can still be sent. */
  private _tellKept({ DocType }: TForm, document?: DocumentBaseModel): void {
    if (document && isWithAuthor(document.Status.Status))
      NotificationsService.showMessage(describeOutcome('not_sent', requireDocumentKind(DocType).isClaim));
  }
}

/** The user has left the form and can't answer the bank's warning, so it becomes an error. */
function withoutQuestion(failure: unknown): unknown {
  const { ErrorCode, ErrorText, WarningText } = ErrorModel.safeCast(failure);
  if (!WarningText || ErrorText) return failure;
  return ErrorModel.create('Документ не сохранен: у банка есть вопрос. Вернитесь к форме и нажмите кнопку ещё раз', ErrorCode);
}

import { Injectable, Optional, Type } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import {
  AsyncSubject,
  catchError,
  EMPTY,
  filter,
  forkJoin,
  from,
  map,
  NEVER,
  Observable,
  of,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { ActionButton } from 'corvane/core/modals/action-button';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentId, DocumentIdentity, DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CancelDocumentCreateMobileComponent } from 'corvane/document/cancel-document/cancel-document-create-mobile.component';
import { CancelSalaryDocumentCreateMobileComponent } from 'corvane/document/cancel-document/cancel-salary-document-create-mobile.component';
import { DocumentRoad, Sending } from 'corvane/document/document-road';
import { DocumentService } from 'corvane/document/document.service';
import { describeAwaitingOthers, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentReference, DocumentReferences, ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { HistoryService } from 'corvane/history/history.service';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { TemplateService } from 'corvane/template/template.service';
import { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';
import { DocumentsContainerService, statementLine } from './details/documents-container.service';
import { getRouteToDocument } from './get-route-to-document';

export const documentsPage = '/cabinet/documents';

/** All ids stand in the address of the file, and servers take no longer one. */
const mostPrinted = 500;
/** More names than that are no help in a question. */
const mostNames = 7;

const currencyControl = [
  DocumentTypes.dealpass_change_181,
  DocumentTypes.dealpass_contr_181,
  DocumentTypes.dealpass_cred_181,
  DocumentTypes.dealpass_renew_181,
  DocumentTypes.dealpass_close_181,
  DocumentTypes.inq_curr_181,
  DocumentTypes.inq_conf_181,
  DocumentTypes.request_fill_spd,
  DocumentTypes.inq_statement_181,
];

interface Ending {
  outcome: DocumentOutcome;
  refusal?: ErrorModel;
}

interface Question {
  title: string;
  message: string;
  ok?: string;
  css?: string;
  /** Otherwise who declines is heard of no more. */
  endsOnCancel?: boolean;
}

/** Carries out what the user has chosen for a document. */
@Injectable()
export abstract class DocumentRouteResolver extends ITemplateRouteResolver {
  readonly actionCallback$ = new Subject<boolean>();

  private readonly _road: DocumentRoad;

  constructor(
    _confirmations: ConfirmationManagerBaseService,
    protected readonly _templates: TemplateService,
    protected readonly _documents: DocumentService,
    protected readonly _router: Router,
    protected readonly _signing: SigningFormManagerBaseService,
    protected readonly _history: HistoryService,
    protected readonly _modals: IModalService,
    protected readonly _files: FileShareService,
    protected readonly _translate: TranslateService,
    protected readonly _request: AuthorizedRequestService,
    @Optional() private readonly _pages?: ExistingPagesService,
    @Optional() private readonly _container?: DocumentsContainerService,
  ) {
    super();
    this._road = new DocumentRoad(_documents, _signing);
  }

  toDetailDocument(document: DocumentReference): void {
    const { DocModule, DocType, Id } = document;
    const kind = getDocumentKind(DocType);
    const page = kind?.details?.page ?? (kind?.isClaim ? 'claim' : 'document-info');
    const segments = DocModule && DocType ? [page, DocModule, DocType, Id] : ['statement-info', Id];
    // The page of a statement's line shows what it finds there.
    if (!DocModule || !DocType) this._container?.setModel(statementLine, document);
    void this._router.navigate([documentsPage, ...segments, ...(kind?.details?.withOperation ? ['withDetails'] : [])]);
  }

  toUpdateDocument(document: DocumentReference): void {
    this._history.getDocument(document, true).subscribe({
      next: (found) => this._open(getRouteToDocument(found, false, 'update', found?.Id)),
      error: () => undefined,
    });
  }

  copyDocument(document: DocumentReference): Observable<void> {
    const form = getRouteToDocument(document.Model ?? document, false, 'repeat', document.Id);
    const hasForm = form && this._pages ? from(this._pages.has(form.join('/'))) : of(false);
    return runNow(hasForm.pipe(switchMap((isThere) => (isThere ? of(this._open(form)) : this._makeCopy(document)))));
  }

  checkCanSign(documents: DocumentReferences): boolean {
    if (Array.isArray(documents) || !documents.Model?.CheckCanSign || documents.Model.CanSignWhithoutEdit) return true;
    this.showConfirmForUpdate(documents);
    return false;
  }

  showConfirmForUpdate(document: DocumentReference): void {
    const question = { title: 'Время действия курса истекло', message: 'Обновите, пожалуйста, документ', ok: 'Продолжить' };
    this._ask(question).subscribe(() => this.toUpdateDocument(document));
  }

  signDocument(documents: DocumentReferences): Observable<void> {
    if (!this.checkCanSign(documents)) return EMPTY;
    return runNow(
      this._sign(documents).pipe(
        filter(Boolean),
        map(() => undefined),
        tap(() => {
          NotificationsService.showSuccess(Array.isArray(documents) ? 'Документы успешно подписаны.' : 'Документ успешно подписан.');
          this.actionCallback$.next(true);
          if (!Array.isArray(documents)) return this.chekSigned(documents, true);
          // One notice tells of all of them.
          for (const docIdentity of documents) this._watchSigning(docIdentity, true);
        }),
      ),
    );
  }

  signAndSend(documents: DocumentReferences, deleteWhenCanceled = false): Observable<DocumentOutcome> {
    if (!this.checkCanSign(documents)) return of('cancelled');
    return this._signAndSend(documents, deleteWhenCanceled).pipe(
      map(({ outcome }) => outcome),
      // The user has been told, and can begin anew.
      catchError(() => (deleteWhenCanceled ? this._deleteAll(documents) : of(undefined)).pipe(map((): DocumentOutcome => 'cancelled'))),
      catchError(() => of<DocumentOutcome>('cancelled')),
    );
  }

  signAndSendDocument(documents?: DocumentReferences | null, deleteWhenCanceled = false): Observable<boolean | null> {
    if (!documents || ![documents].flat().length || !this.checkCanSign(documents)) return of(null);
    return this._signAndSend(documents, deleteWhenCanceled).pipe(
      switchMap(({ outcome, refusal }) => {
        if (outcome === 'not_sent') throw refusal;
        if (outcome === 'cancelled') return deleteWhenCanceled ? of(false) : NEVER;
        if (outcome === 'signed') NotificationsService.showSuccess(describeAwaitingOthers(this._isClaim(documents)));
        return of(outcome === 'sent' || null);
      }),
    );
  }

  sendDocument(document: DocumentReference, successMessage = 'Документ отправлен в обработку.'): void {
    this.sendDocuments(document, true).subscribe({ next: () => NotificationsService.showSuccess(successMessage), error: () => undefined });
  }

  sendDocuments(documents: DocumentReferences, isAfterSigning = false): Observable<void> {
    const { length } = [documents].flat();
    return this._send(documents).pipe(
      map(({ outcome, refusal }) => {
        if (outcome === 'not_sent') throw refusal;
        if (outcome === 'signed') throw ErrorModel.create(describeAwaitingOthers(this._isClaim(documents)));
        if (isAfterSigning || !length) return;
        NotificationsService.showSuccess(length > 1 ? 'Документы отправлены в обработку.' : 'Документ отправлен в обработку.');
      }),
    );
  }

  deleteSignDocument(document: DocumentReference): Observable<void> {
    return runNow(
      this._signing.openSigning(document, true, true).pipe(
        take(1),
        filter((removed) => removed !== null),
        map(() => {
          this.chekSigned(document, false);
          NotificationsService.showSuccess('Подпись успешно удалена.');
        }),
        this._tellFailure(),
      ),
    );
  }

  chekSigned(document: DocumentReference, isSigned?: boolean): void {
    this._watchSigning(document, isSigned).subscribe((changed) => {
      if (isSigned === undefined) this._tellStatus(changed);
      else this._tellSignStatus(changed);
    });
  }

  deleteDocument(id: DocumentId, name = ''): Observable<void> {
    const quoted = quote(name);
    const question = { title: 'Удаление документа', message: `${this._text('Вы действительно хотите удалить документ')}${quoted}?` };
    return this._delete(
      question,
      () => this._history.deleteDocument(id),
      `${this._text('Документ')}${quoted} ${this._text('удален.')}`,
      () => this._open([documentsPage]),
    );
  }

  deleteDocuments(ids: DocumentId[], names: string[] = []): Observable<void> {
    if (ids.length === 1) return this.deleteDocument(ids[0], names[0]);
    const quoted = names.length > mostNames ? undefined : names.map(quote).join(',');
    const message =
      quoted === undefined
        ? 'Вы действительно хотите удалить выбранные документы?'
        : `${this._text('Вы действительно хотите удалить документы')}${quoted}?`;
    const done = quoted === undefined ? 'Выбранные документы удалены' : `${this._text('Документы')}${quoted} ${this._text('удалены.')}`;
    return this._delete({ title: 'Удаление документов', message }, () => this._history.deleteDocuments(ids), done);
  }

  cancelDocument(document: DocumentReference): Observable<void> {
    return this._revoke(CancelDocumentCreateMobileComponent, document);
  }

  cancelSalaryDocument(document: DocumentReference): Observable<void> {
    return this._revoke(CancelSalaryDocumentCreateMobileComponent, document, () =>
      NotificationsService.showSuccess('Запрос успешно отправлен'),
    );
  }

  cancelSatementOrder(id?: DocumentId): void {
    if (!id) return;
    const message = `${this._text('Вы действительно хотите отклонить заявление на регулярную выписку')}?`;
    this._ask({ title: 'Отклонить заявление', message, ok: 'Да' })
      .pipe(switchMap(() => this._documents.cancelSatementOrder(id)))
      .subscribe({
        next: () => {
          this._history.toDocumentListChange();
          this._modals.showSuccess('Заявление на регулярную выписку успешно отклонено');
        },
        error: (failure) => this._modals.showError(failure),
      });
  }

  printDocument(ids: DocumentId | DocumentId[], format = 'pdf'): void {
    if ([ids].flat().length > mostPrinted) {
      return this._modals.showError(`За один раз можно скачать не больше ${mostPrinted} документов. Выберите меньше`);
    }
    const list = [ids].flat().join(',');
    const { PrintDocument } = DocumentModuleOptions.Instance.EndPoints;
    this._files.exportUrlFile(`${PrintDocument}${format}?doc_ids=${list}`, `doc_ids_${list}.${format}`);
  }

  sendDocumentToEmails(id: DocumentId | undefined, emails: string[], comment?: string): Observable<boolean> {
    const request = id && emails.length ? this._documents.sendDocumentToEmails(id, emails, comment) : undefined;
    if (!request) return of(false);
    return request.pipe(
      map((response) => {
        readAnswer(response);
        this._modals.showSuccess('Invoices.DocumentWasSended');
        return true;
      }),
      catchError((failure) => {
        this._modals.showError(failure);
        return of(false);
      }),
    );
  }

  isCurrencyControl(type?: DocumentTypes): boolean {
    return type !== undefined && currencyControl.includes(type);
  }

  ignoreGisGmpMismatch(ids: DocumentId[]): Observable<DocumentId[]> {
    return this._request
      .put(DocumentModuleOptions.Instance.EndPoints.IgnoreGisGmpMismatch, { ids })
      .pipe(map(({ Data }) => (Data as { failedIds?: DocumentId[] } | null)?.failedIds ?? []));
  }

  /** Yields when the user agrees. */
  protected _ask({ title, message, ok = 'Да, удалить', css, endsOnCancel }: Question): Observable<void> {
    return new Observable<void>((answer) => {
      const agree = new ActionButton(ok);
      const decline = new ActionButton('Отмена');
      agree.onClick = () => answer.next();
      if (endsOnCancel) decline.onClick = () => answer.complete();
      this._modals.showConfirm(title, agree, decline, message, css, false, Boolean(css));
    }).pipe(take(1));
  }

  protected _open(route?: string[], queryParams?: Record<string, unknown>): void {
    if (route) void this._router.navigate(route, { queryParams });
  }

  protected _text(key: string): string {
    return this._translate.instant(key) as string;
  }

  protected _tellFailure<T>(): (stream: Observable<T>) => Observable<T> {
    return tap<T>({ error: (failure: unknown) => NotificationsService.showError(ErrorModel.safeCast(failure)) });
  }

  private _sign(documents: DocumentReferences, isSentNext = false): Observable<boolean> {
    return this._road.sign(documents, isSentNext).pipe(tap({ error: (failure) => this._modals.showError(failure) }));
  }

  private _signAndSend(references: DocumentReferences, deleteWhenCanceled: boolean): Observable<Ending> {
    // The user may go on to another company before the bank has answered.
    const { companyId } = this._documents;
    const documents = [references].flat().map(({ DocModule, DocType, Id, Model, clientId = companyId }) => {
      return { DocModule, DocType, Id, Model, clientId };
    });
    return this._sign(documents, true).pipe(
      switchMap((isSigned): Observable<Ending> => {
        if (isSigned) return this._send(documents).pipe(tap(() => this.actionCallback$.next(true)));
        return (deleteWhenCanceled ? this._deleteAll(documents) : of(undefined)).pipe(map(() => ({ outcome: 'cancelled' })));
      }),
    );
  }

  private _deleteAll(documents: DocumentReferences): Observable<unknown> {
    return forkJoin([documents].flat().map(({ clientId, Id = '' }) => this._history.deleteDocument(Id, clientId)));
  }

  /** Whatever has become of the documents, the lists are out of date. */
  private _send(documents: DocumentReferences): Observable<Sending> {
    return this._road.send(documents).pipe(
      tap(({ outcome }) => {
        for (const docIdentity of [documents].flat()) {
          this._history.updateDocument({ id: docIdentity.Id, docType: docIdentity.DocType });
          if (outcome === 'sent') this._history.checkStatusChange({ docIdentity, checkBalance: true });
        }
      }),
    );
  }

  /** The lists follow, whether anybody listens or not. */
  private _watchSigning(docIdentity: DocumentReference, isSigned?: boolean): Observable<DocumentBaseModel> {
    const { not_signed, partial_signed, signed } = DocumentSignStatuses;
    const endSignStatus = isSigned === undefined ? undefined : isSigned ? [signed, partial_signed] : [not_signed];
    return this._history.checkStatusChange({ docIdentity, checkBalance: true, endSignStatus });
  }

  private _isClaim(documents: DocumentReferences): boolean {
    return [documents].flat().every(({ DocType }) => getDocumentKind(DocType)?.isClaim);
  }

  private _makeCopy({ Id = '' }: DocumentReference): Observable<void> {
    const page = this._router.url;
    return this._documents.copyDocument(Id).pipe(
      tap((copy) => {
        const identity = DocumentIdentity.fromDto(copy as DocumentIdentityDto);
        this._history.updateDocument({ id: identity.Id, docType: identity.DocType });
        // Who has gone on meanwhile finds the copy in the list.
        if (this._router.url !== page) return;
        this.toDetailDocument(identity);
        NotificationsService.showMessage('Создана копия документа');
      }),
      map(() => undefined),
      this._tellFailure(),
    );
  }

  /** After a failure the user may try again: the result stays open. */
  private _delete(question: Question, deletion: () => Observable<void>, done: string, next?: () => void): Observable<void> {
    return runNow(
      this._ask(question).pipe(
        switchMap(deletion),
        tap(() => {
          NotificationsService.showSuccess(done);
          next?.();
        }),
        map(() => undefined),
        this._tellFailure(),
        catchError(() => NEVER),
      ),
    );
  }

  private _revoke(
    component: Type<CancelDocumentCreateMobileComponent>,
    document: DocumentReference,
    onSent?: () => void,
  ): Observable<void> {
    const result = new AsyncSubject<void>();
    const container = this._modals.showModal(component);
    const { instance, onDestroy } = container.InnerComponent;
    const replaced = new Subject<void>();
    onDestroy?.call(container.InnerComponent, () => replaced.next());
    const close = () => {
      container.close();
      result.complete();
    };
    instance.initialize(document);
    instance.cancel.subscribe(close);
    // The signing takes the modal's place: from then on a closed container says nothing of the revocation.
    container.onClose.pipe(takeUntil(replaced)).subscribe(() => result.complete());
    instance.onComplete.subscribe({
      next: () => {
        onSent?.();
        this._history.checkStatusChange({ docIdentity: document, checkBalance: true });
        result.next();
        close();
      },
      error: (failure) => {
        NotificationsService.showError(ErrorModel.safeCast(failure));
        result.complete();
      },
      complete: () => result.complete(),
    });
    void container.open();
    return result.asObservable();
  }

  private _tellSignStatus({ Status }: DocumentBaseModel): void {
    const caption = this._text(Status.SignStatusCaption || ' ').trim();
    NotificationsService.showSuccess(`${this._text('Статус подписи обновлен: документ')} ${escapeHtml(caption.toLowerCase())}`);
  }

  private _tellStatus({ DocType, Status, DeclineInfo }: DocumentBaseModel): void {
    const isPhone = DocType === DocumentTypes.change_number;
    if (isPhone && Status.Status === DocumentStatuses.end) {
      NotificationsService.showSuccess('Номер телефона успешно изменён. Изменения вступят в силу после следующего входа в систему.');
    } else if (isPhone && Status.Status === DocumentStatuses.decline && DeclineInfo) {
      NotificationsService.showError(escapeHtml(DeclineInfo));
    } else {
      NotificationsService.showSuccess(`${this._text('Документ')} ${escapeHtml(this._text(Status.StatusCaption || ' ').trim())}`);
    }
  }
}

/** A name comes from a user, and questions may hold markup. */
function quote(name: string): string {
  return name.trim() && ` "${escapeHtml(name.trim())}"`;
}

import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, defer, forkJoin, map, mergeMap, Observable, of, Subject, switchMap, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { nameFile, NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer, readFields } from 'corvane/core/http-requests/read-answer';
import { refuseErrorBody } from 'corvane/core/http-requests/refuse-error';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { companySubject } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { filterCondition, filterText, joinConditions } from 'corvane/core/utils/filter-expression';
import type { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { loadAttachment } from 'corvane/document/load-attachment';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocSettingDto, DocSettings } from 'corvane/document/models/doc-settings';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { readAsBase64 } from 'corvane/document/read-as-base64';
import { rememberWay } from 'corvane/document/unfinished-documents.service';
import type { PageDto, PageableRequestDto, PageResultDto } from 'corvane/history/data/history-list-pageable-request.model';
import { BankSectionModel, DictionaryMailTypeModel, DictionaryMailTypeNewModel, MailTypeDto, MailTypeNewDto } from './mail-dictionaries';
import { MailMessagesRequestModel } from './mail-messages-request.model';
import { CreditAttachmentModel, MailToBankDto, MailToBankModel } from './mail-to-bank.model';
import { MailTypeCodes } from './mail-type-codes.enum';
import { MailActions, MailTypeDirectory, MessagesTypes } from './mail.enums';
import { getDocumentIdentity } from './mail.kinds';
import { MailModuleOptions } from './mail.options';
import { MessageDto, MessageModel } from './message.model';
import { UnreadMailDto, UnreadMailModel } from './unread-mail.model';

/** The filter of a list of letters; missing parts don't restrict it. */
export interface LettersFilter {
  /** Without a box, the list holds all letters to the bank. */
  box?: MessagesTypes;
  period?: DateRangeModel | null;
  /** Part of the subject or the text. */
  search?: string | null;
  /** The code of the type. */
  mailType?: string | null;
}

export interface LettersPage {
  message: MessageModel[];
  /** Pages count from 0; `total` is their number. Missing in an empty answer. */
  page?: PageResultDto;
}

const boxConditions: Partial<Record<MessagesTypes, string>> = {
  // A letter has the status "sent" until it has been read.
  [MessagesTypes.unread]: "status = 'send'",
  [MessagesTypes.outbox]: "status <> 'new' and status <> 'draft'",
  [MessagesTypes.drafts]: "status in ('new', 'draft')",
};

/** The letters between the company and the bank. */
@Injectable({ providedIn: 'root' })
export class MailService {
  /** `null` until the number has been read. */
  readonly unreadMail$ = companySubject<UnreadMailModel | null>(null);

  /** Emits when one of the company's own letters was written, changed or deleted. */
  readonly lettersChange$ = new Subject<void>();

  /** The letter to which each file was uploaded: when a save is repeated, only the missing files are sent. */
  private readonly _uploaded = new WeakMap<File, DocumentId>();
  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _documentService: DocumentService,
    private readonly _dataService: DataService,
  ) {}

  private get _endPoints() {
    return MailModuleOptions.Instance.EndPoints;
  }

  /** A page of one box. Each letter comes with its possible actions. */
  getFilteredMail({ box, mailType, period, search }: LettersFilter, page: PageDto): Observable<LettersPage> {
    const isFromBank = box === MessagesTypes.inbox || box === MessagesTypes.unread;
    const { DocModule: docModule, DocType: docType } = getDocumentIdentity(isFromBank);
    const text = search?.trim();
    const additional = joinConditions([
      box && boxConditions[box],
      mailType && filterCondition`mailType = ${mailType}`,
      text && `(${filterText('caption', text)} or ${filterText('description', text)})`,
    ]);
    const days = { dateFrom: formatDateWithoutSpaces(period?.From), dateTo: formatDateWithoutSpaces(period?.To) };
    return this.getPaginationMessages({
      docModule,
      docType,
      filter: { ...days, ...(additional && { additional }) },
      page,
      sorting: [
        { field: 'dateForFilter', order: 'DESC' },
        { field: 'id', order: 'DESC' },
      ],
    });
  }

  getPaginationMessages(params: PageableRequestDto): Observable<LettersPage> {
    return defer(() => this._request.queryLocked(this._endPoints.Page, params)).pipe(
      switchMap((response) => {
        const { list, page } = readFields<{ list: MessageDto | MessageDto[]; page: PageResultDto }>(response);
        const letters = assertArray<MessageDto>(list).map(
          (dto) => new MessageModel(getDocumentIdentity(dto.docType === DocumentTypes.mail2client), dto),
        );
        return this.getMessagesWithType(letters).pipe(map((message) => ({ message, page })));
      }),
    );
  }

  /** The letters of one direction in one period. */
  getMessagesList(identity: DocumentIdentity, period: DateRangeModel): Observable<MessageModel[]> {
    const params = new MailMessagesRequestModel(identity, period).getRequestDto();
    return defer(() => this._request.getLocked(this._endPoints.GetMailsDocs, { params })).pipe(
      map(({ Data }) => unwrapResponse<MessageDto>(Data).map((dto) => new MessageModel(identity, dto))),
    );
  }

  /** The bank's letters, and which of them the user has read. */
  getInboxMessages(period: DateRangeModel): Observable<MessageModel[]> {
    return this.getMessagesList(getDocumentIdentity(true), period).pipe(
      switchMap((letters) =>
        this.getUnreadMessages().pipe(
          map(({ Ids }) => {
            if (Ids.length) for (const letter of letters) letter.IsReaded = !Ids.includes(String(letter.Id));
            return letters;
          }),
        ),
      ),
    );
  }

  /** Letters from the bank that require an answer. */
  getNeedAnswerMessages(period: DateRangeModel): Observable<MessageModel[]> {
    return this.getInboxMessages(period).pipe(
      switchMap((letters) => this.getMessagesWithType(letters)),
      map((letters) => letters.filter(({ MailType }) => MailType === MailTypeCodes.KBO)),
    );
  }

  /** Reads the letter anew from the bank. */
  getMessage(id: DocumentId, isFromBank = true): Observable<MessageModel> {
    const { DocModule: docModule, DocType: docType } = getDocumentIdentity(isFromBank);
    return this._documentService.getDocumentByIds(new DocumentDetailsRequestModel({ docModule, docType, ids: id }), false).pipe(
      switchMap((letters) => {
        if (!letters.length) throw ErrorModel.create('Письмо не найдено');
        return this.getMessagesWithType(letters as MessageModel[]);
      }),
      map(([letter]) => letter),
    );
  }

  /** Adds the names of the letters' types, and removes the answer action where the bank accepts no answers. */
  getMessagesWithType(letters: MessageModel[]): Observable<MessageModel[]> {
    return this.getMailTypes().pipe(
      map((types) => {
        for (const letter of letters.filter(({ MailType }) => MailType)) {
          const direction = letter.IsSource ? MailTypeDirectory.MailToBank : MailTypeDirectory.MailFromBank;
          const type = types.find(({ Code, VelmoraMailType }) => Code === letter.MailType && VelmoraMailType === direction);
          letter.Type = type?.Caption ?? '';
          if (type?.ProhibitionReplay) letter.Actions = letter.Actions.filter((action) => action !== MailActions.answer);
        }
        return letters;
      }),
    );
  }

  /** Yields an empty list after a failure, as letters can be read and written without it. */
  getMailTypes(): Observable<DictionaryMailTypeModel[]> {
    return this._readDictionary('MAIL_TYPE', this._endPoints.GetMailTypes, (dto: MailTypeDto) => new DictionaryMailTypeModel(dto));
  }

  getMailTypesNew(): Observable<DictionaryMailTypeNewModel[]> {
    return this._readDictionary(
      'MAIL_TYPE_NEW',
      this._endPoints.GetMailTypesNew,
      (dto: MailTypeNewDto) => new DictionaryMailTypeNewModel(dto),
    );
  }

  getBankSection(): Observable<BankSectionModel[]> {
    return this._readDictionary('BANK_SECTION', this._endPoints.GetBankSection, (dto: object) => new BankSectionModel(dto));
  }

  /** The bank's rules for attachments, and whether the user has to give a consent. */
  getInvestmentsOption(): Observable<DocSettingDto[]> {
    return this._readSettings(this._endPoints.GetInvestmentsOption);
  }

  getMailDocSettings(): Observable<DocSettings> {
    return this._readSettings(this._endPoints.GetMailDocSettings).pipe(map((settings) => new DocSettings(settings)));
  }

  /**
   * Creates or changes a letter and uploads its files. A failed result with an id means that the letter was saved, but not all of
   * its files. The bank creates only one letter for a `clientUuid`, also when the request is repeated.
   */
  mailToBank(letter: MailToBankModel, clientUuid?: string): Observable<OperationFunctionResultModel<{ id: DocumentId }>> {
    const files = this.createListFilesByCreditAttachments(letter.AttachmentsFiles);
    return this.createSourceMessage({ ...letter.toDto(), ...(letter.Id ? {} : { clientUuid }) }, files, letter.MailType);
  }

  createSourceMessage(
    letter: MailToBankDto & { clientUuid?: string },
    files: CreditAttachmentModel[] = [],
    mailType?: string,
  ): Observable<OperationFunctionResultModel<{ id: DocumentId }>> {
    const { companyId } = this._documentService;
    return defer(() => this._request.post(this._endPoints.GetSourceMessage, letter)).pipe(
      switchMap((response) => {
        const saved = OperationFunctionResultModel.handleResponse<{ id: DocumentId }>(response);
        const { Result } = saved;
        if (!Result) return of(saved);
        const uploads = files.map((file) =>
          this.attachFile(file, Result.id, mailType).pipe(
            map((answer) => answer.IsSuccess),
            catchError(() => of(false)),
          ),
        );
        const identity = Object.assign(getDocumentIdentity(false), { Id: Result.id });
        // Remembers the letter until its files have arrived: if the session ends before that, the user is told at the next log-in.
        return rememberWay(companyId, [identity], forkJoin(uploads).pipe(defaultIfEmpty([])), { isUploading: true }).pipe(
          map((arrived) =>
            arrived.every(Boolean)
              ? saved
              : Object.assign(saved, { IsSuccess: false, ErrorModel: ErrorModel.create('Ошибка загрузки файла') }),
          ),
        );
      }),
      tap(() => this.dataChange()),
    );
  }

  /** Uploads one file, unless this letter already has it. */
  attachFile(
    { file, fileTypeCode: docTypeCode }: CreditAttachmentModel,
    mail2BankId: DocumentId,
    mailType?: string,
  ): Observable<OperationActionResultModel> {
    const [content] = [file ?? []].flat();
    if (!content || this._uploaded.get(content) === mail2BankId) return of(new OperationActionResultModel().success());
    const url = this._endPoints.AttachFile;
    const mailTypeCode = mailType === MailTypeCodes.RegisterTransfersForNominalAccounts40823 ? mailType : undefined;
    const fields = { mail2BankId, ...(docTypeCode && { docTypeCode }) };
    const upload = (headers: HttpHeaders) =>
      MailModuleOptions.Instance.MailOptions.AttachmentInBase64
        ? readAsBase64(content).pipe(
            switchMap((text) => {
              const body = { ...fields, fileName: content.name, fileType: content.name.split('.').at(-1), file: text };
              return this._request.post(url, body, { headers });
            }),
          )
        : this._request.post(
            url,
            { file: content, ...fields, ...(mailTypeCode && { mailTypeCode }) },
            { contentType: ContentType.MultipartFormData, headers },
          );
    return this._writes.run(`attach ${mail2BankId} ${nameFile(content)}`, upload).pipe(
      map((response) => OperationActionResultModel.handleResponse(response)),
      tap(({ IsSuccess }) => IsSuccess && this._uploaded.set(content, mail2BankId)),
    );
  }

  /** Splits entries with several files, so that each file has an entry of its own. */
  createListFilesByCreditAttachments(entries: CreditAttachmentModel[]): CreditAttachmentModel[] {
    return entries.flatMap(({ file, fileTypeCode }) => [file ?? []].flat().map((single) => ({ file: single, fileTypeCode })));
  }

  deleteAttachFile(letterId: DocumentId, attachmentId?: DocumentId): Observable<OperationActionResultModel> {
    return this._request
      .delete(this._endPoints.DeleteAttachment(letterId, attachmentId))
      .pipe(map((response) => OperationActionResultModel.handleResponse(response)));
  }

  /** Loads a stored file, so that a form can send it again. */
  loadAttachment({ FileName = '', Type, URI = '' }: AttachmentModel): Observable<File> {
    return this._request.getLocked(URI, { responseType: 'blob' }).pipe(
      mergeMap(refuseErrorBody),
      map(({ Data }) => new File([Data as Blob], FileName, { type: Type, lastModified: Date.now() })),
    );
  }

  /** The file has the type that the bank's answer names. */
  loadFile(url: string, fileName: string): Observable<File> {
    return loadAttachment(this._request, { URI: url, FileName: fileName });
  }

  deleteMessage(id: DocumentId): Observable<void> {
    return this._documentService.deleteDocumentById(id).pipe(tap(() => this.dataChange()));
  }

  getUnreadMessages(): Observable<UnreadMailModel> {
    return this._publishUnread(this._readUnread(this._endPoints.GetUnreadMessageCorporate));
  }

  /** Counts only letters with these codes of types, also for the badges. */
  getUnreadMessagesWithTypes(types: string | string[]): Observable<UnreadMailModel> {
    return this._publishUnread(this._readUnread(this._endPoints.GetUnreadMessageWithType, { params: { types } }));
  }

  /** This doesn't update the badges. */
  getUnreadNeedAnswerMessages(): Observable<UnreadMailModel> {
    return defer(() => this._request.putLocked(this._endPoints.GetNeedAnswerMessage, {})).pipe(
      map((response) => new UnreadMailModel(readAnswer<UnreadMailDto>(response))),
      catchError(() => of(new UnreadMailModel())),
    );
  }

  /** Also tells which letters must be read. This doesn't update the badges. */
  getUnreadMessagesV2(): Observable<UnreadMailModel> {
    return this._readUnread(this._endPoints.GetUnreadMessageCorporateV2).pipe(catchError(() => of(new UnreadMailModel())));
  }

  getRequiredIds(): Observable<string[]> {
    return this.getUnreadMessagesV2().pipe(
      map(({ UnreadMails }) => UnreadMails.filter(({ requiredReading }) => isSet(requiredReading)).map(({ id }) => id)),
    );
  }

  /** The letters that the user must read before anything else. After a failure there are none. */
  getRequiredMessages(): Observable<MessageModel[]> {
    const { DocModule: docModule, DocType: docType } = getDocumentIdentity(true);
    return this.getRequiredIds().pipe(
      switchMap((ids) => this._documentService.getDocumentByIds(new DocumentDetailsRequestModel({ docModule, docType, ids }), false)),
      map((letters) => letters as MessageModel[]),
      defaultIfEmpty([]),
      catchError(() => of([])),
    );
  }

  /**
   * Tells the bank that the user has read a letter. The badges change at once and are read anew only after the bank has answered:
   * a number read earlier would still include the letter.
   */
  notifyReadMessage(id: DocumentId): Observable<UnreadMailModel> {
    return defer(() => {
      const unread = this.unreadMail$.value;
      if (unread?.Ids.includes(String(id))) this.unreadMail$.next(unread.without(String(id)));
      return this._request.post(this._endPoints.Read(id), {});
    }).pipe(
      catchError(() => of(undefined)),
      switchMap(() => this.getUnreadMessages()),
    );
  }

  /** Makes every list with the company's letters read them anew. */
  dataChange(): void {
    this._dataService.dataChangeTag(DataService.DOCUMENT_TAG);
    this.lettersChange$.next();
  }

  private _readUnread(url: string, options?: { params: object }): Observable<UnreadMailModel> {
    return defer(() => this._request.getLocked(url, options)).pipe(
      map((response) => new UnreadMailModel(readAnswer<UnreadMailDto>(response))),
    );
  }

  private _publishUnread(read: Observable<UnreadMailModel>): Observable<UnreadMailModel> {
    return read.pipe(
      tap((unread) => this.unreadMail$.next(unread)),
      catchError(() => of(new UnreadMailModel())),
    );
  }

  private _readSettings(url: string): Observable<DocSettingDto[]> {
    return this._request
      .getLocked(url)
      .pipe(map((response) => assertArray<DocSettingDto>(readAnswer<{ docSettings?: DocSettingDto[] } | null>(response)?.docSettings)));
  }

  private _readDictionary<TDto, T>(key: string, url: string, create: (dto: TDto) => T): Observable<T[]> {
    const read = () => this._request.getLocked(url).pipe(map(({ Data }) => unwrapResponse<TDto>(Data).map(create)));
    return this._dataService.runCached({ type: CacheTypes.Personal, key }, read).pipe(catchError(() => of([])));
  }
}

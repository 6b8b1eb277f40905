import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { catchError, defaultIfEmpty, defer, forkJoin, map, Observable, of, Subject, switchMap, tap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { nameFile, NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { companySubject } from 'corvane/core/storage/company-holder';
import { DataService } from 'corvane/core/storage/data.service';
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateWithoutSpaces } from 'corvane/core/utils/date-format.utils';
import { containing, filterCondition, joinConditions } from 'corvane/core/utils/filter-expression';
import type { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocSettingDto } from 'corvane/document/models/doc-settings';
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

/** What a list of letters is asked for; what is left out doesn't matter. */
export interface LettersFilter {
  /** Without one these are all letters to the bank. */
  box?: MessagesTypes;
  period?: DateRangeModel | null;
  /** Of the subject or the text. */
  search?: string | null;
  /** The code of the type. */
  mailType?: string | null;
}

export interface LettersPage {
  message: MessageModel[];
  /** The pages count from 0; `total` is how many there are. */
  page: PageResultDto;
}

const boxConditions: Partial<Record<MessagesTypes, string>> = {
  // A letter stays "sent" until its reader has read it.
  [MessagesTypes.unread]: "status = 'send'",
  [MessagesTypes.outbox]: "status <> 'new' and status <> 'draft'",
  [MessagesTypes.drafts]: "status in ('new', 'draft')",
};

/** The letters between the company and the bank. */
@Injectable({ providedIn: 'root' })
export class MailService {
  /** Nothing until the bank has counted. */
  readonly unreadMail$ = companySubject<UnreadMailModel | null>(null);

  /** A letter of the company's own has been written, changed or deleted. */
  readonly lettersChange$ = new Subject<void>();

  /** To which letter a file has gone: a save that is tried again sends only the rest. */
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

  /** A page of one box, with what may be done with each letter. */
  getFilteredMail({ box, mailType, period, search }: LettersFilter, page: PageDto): Observable<LettersPage> {
    const isFromBank = box === MessagesTypes.inbox || box === MessagesTypes.unread;
    const { DocModule: docModule, DocType: docType } = getDocumentIdentity(isFromBank);
    const text = search?.trim() && containing(search.trim());
    const additional = joinConditions([
      box && boxConditions[box],
      mailType && filterCondition`mailType = ${mailType}`,
      text && `(${filterCondition`caption like ${text}`} or ${filterCondition`description like ${text}`})`,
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
        const { list, page } = readAnswer<{ list?: MessageDto | MessageDto[]; page: PageResultDto }>(response);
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

  /** Those to which the bank waits for an answer. */
  getNeedAnswerMessages(period: DateRangeModel): Observable<MessageModel[]> {
    return this.getInboxMessages(period).pipe(
      switchMap((letters) => this.getMessagesWithType(letters)),
      map((letters) => letters.filter(({ MailType }) => MailType === MailTypeCodes.KBO)),
    );
  }

  /** As the bank has it now. */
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

  /** Names the letters' types; to some of them the bank takes no answer. */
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

  /** An empty list when it can't be read: a letter can be read and written without. */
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

  /** What may be attached, and whether the bank wants a consent. */
  getInvestmentsOption(): Observable<DocSettingDto[]> {
    return this._request
      .getLocked(this._endPoints.GetInvestmentsOption)
      .pipe(map((response) => assertArray<DocSettingDto>(readAnswer<{ docSettings?: DocSettingDto[] } | null>(response)?.docSettings)));
  }

  /**
   * Makes or changes a letter and brings its files up. A failed result may name a letter: it is there, but not all of its files.
   * `clientUuid` names a new one, so that it is made once.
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
        // A session that ends now would leave it without its files, and nobody would know.
        return rememberWay(companyId, [identity], forkJoin(uploads).pipe(defaultIfEmpty([]))).pipe(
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

  /** One file; it goes to a letter once. */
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

  /** One entry for each file. */
  createListFilesByCreditAttachments(entries: CreditAttachmentModel[]): CreditAttachmentModel[] {
    return entries.flatMap(({ file, fileTypeCode }) => [file ?? []].flat().map((single) => ({ file: single, fileTypeCode })));
  }

  deleteAttachFile(letterId: DocumentId, attachmentId?: DocumentId): Observable<OperationActionResultModel> {
    return this._request
      .delete(this._endPoints.DeleteAttachment(letterId, attachmentId))
      .pipe(map((response) => OperationActionResultModel.handleResponse(response)));
  }

  /** The stored file itself, for a form that sends it again. */
  loadAttachment({ FileName = '', Type, URI = '' }: AttachmentModel): Observable<File> {
    return this._request
      .getLocked(URI, { responseType: 'blob' })
      .pipe(map(({ Data }) => new File([Data as Blob], FileName, { type: Type, lastModified: Date.now() })));
  }

  deleteMessage(id: DocumentId): Observable<void> {
    return this._documentService.deleteDocumentById(id).pipe(tap(() => this.dataChange()));
  }

  getUnreadMessages(): Observable<UnreadMailModel> {
    return this._readUnread(this._endPoints.GetUnreadMessageCorporate).pipe(
      tap((unread) => this.unreadMail$.next(unread)),
      catchError(() => of(new UnreadMailModel())),
    );
  }

  /** Also says which of them must be read. The badges don't follow it. */
  getUnreadMessagesV2(): Observable<UnreadMailModel> {
    return this._readUnread(this._endPoints.GetUnreadMessageCorporateV2).pipe(catchError(() => of(new UnreadMailModel())));
  }

  getRequiredIds(): Observable<string[]> {
    return this.getUnreadMessagesV2().pipe(
      map(({ UnreadMails }) => UnreadMails.filter(({ requiredReading }) => requiredReading).map(({ id }) => id)),
    );
  }

  /** The letters that the user has to read before anything else; none when nobody can tell. */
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
   * Tells the bank that the user has read a letter. The badges change at once, and ask anew when the bank has heard of it: a
   * counter that came earlier would bring the old number back.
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

  /** Every list that shows the company's letters is out of date. */
  dataChange(): void {
    this._dataService.dataChangeTag(DataService.DOCUMENT_TAG);
    this.lettersChange$.next();
  }

  private _readUnread(url: string): Observable<UnreadMailModel> {
    return defer(() => this._request.getLocked(url)).pipe(map((response) => new UnreadMailModel(readAnswer<UnreadMailDto>(response))));
  }

  private _readDictionary<TDto, T>(key: string, url: string, create: (dto: TDto) => T): Observable<T[]> {
    const read = () => this._request.getLocked(url).pipe(map(({ Data }) => unwrapResponse<TDto>(Data).map(create)));
    return this._dataService.runCached({ type: CacheTypes.Personal, key }, read).pipe(catchError(() => of([])));
  }
}

/*
 * Translates calls about documents into requests to the server and turns the answers into models.
 * Most methods follow one path: pick an address from the module's options or build it from the
 * document type, add a company header if a company is given, send, then unwrap the answer.
 * Documents read from the server pass through `createDocumentFromDto`, which chooses a factory by
 * type and completes the list of actions. The factory list is the state that grows while the
 * application runs, as modules loaded later add theirs. Nothing is requested until the returned
 * observable is subscribed to.
 */
import { HttpHeaders } from '@angular/common/http';
import { Inject, Injectable, Optional } from '@angular/core';
import { catchError, delay, EMPTY, forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { nameFile, NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DataService } from 'corvane/core/storage/data.service';
import { groupBy } from 'corvane/core/utils/array.utils';
import { StatementHistoryEndPoints } from 'corvane/history/statement-history.end-points';
import { ProductImagesService } from 'corvane/products/core/product-images.service';
import type { ConfirmDataDto } from 'corvane/security/confirmation/confirmation-mapping';
import { DocumentConfirmationModel } from 'corvane/security/confirmation/document-confirmation.model';
import { ConfirmationEndPoints } from 'corvane/security/options/confirmation.end-points';
import { TemplateEndPoints } from 'corvane/template/template.end-points';
import { DocumentAttachmentUploadEndpointEnum } from './core/document-attachment-upload-endpoint.enum';
import { DocumentId, DocumentIdentity, DocumentIdentityDto } from './core/document-identity';
import { DocumentModules } from './core/document-modules.enum';
import { DocumentTypes } from './core/document-types.enum';
import { findEnumValue } from './core/find-enum-value';
import { createDocumentFromDto, setImages } from './create-document';
import { DocumentAviableActionsService } from './document-aviable-actions.service';
import { DocumentFactoryService } from './document-factory.service';
import { AffordableProductDto, AffordableProductModel } from './models/affordable-product.model';
import { AttachmentDto } from './models/attachment.model';
import { DocSettingDto, DocSettings } from './models/doc-settings';
import { DocumentBaseDto, DocumentBaseModel } from './models/document-base.model';
import { DocumentCancelRequest } from './models/document-cancel-request';
import { DocumentDetailsRequestModel } from './models/document-details-request.model';
import { DocumentModuleOptions } from './models/document-module.options';
import { DocumentSendModel } from './models/document-send.model';
import type { DocumentTransferBaseModel } from './models/document-transfer-base.model';
import { DocumentsImportDto, DocumentsImportModel } from './models/documents-import.model';
import { P2PTransferInfoDto, P2PTransferInfoModel } from './models/p2p-transfer-info.model';
import {
  ComissionTransferDto,
  ComissionTransferResponse,
  ConversionTransferDto,
  ConversionTransferResponse,
  RateTransferDto,
  RateTransferResponse,
} from './models/transfer-responses';
import { readAsBase64 } from './read-as-base64';

/** The server's answer when a document has been saved. */
export interface SavedDocumentDto extends DocumentIdentityDto {
  id: DocumentId;
}

/**
 * The server's answer when commissions are saved. An amount may arrive as a number or as text, so
 * convert `summa` before calculating with it.
 */
export interface SavedCommissionsDto {
  success: boolean;
  message?: string;
  commissions?: { summa: number | string; title: string }[];
  calculationTime?: string;
  id?: DocumentId;
}

/**
 * Selects what is mailed. If several flags are set, the statement wins over the QR code, and the
 * QR code over the payment link. Set `qrCodeId` together with either of the last two, because it
 * is then sent in place of the document id.
 */
export interface SendToEmailConfig {
  isStatement?: boolean;
  isQrCode?: boolean;
  isPaymentLink?: boolean;
  qrCodeId?: string | number;
}

/**
 * Shared by the uploads that send the file itself as multipart form data.
 */
const form = { contentType: ContentType.MultipartFormData };

/** The requests that are the same for documents of all types. */
@Injectable({ providedIn: 'root' })
export class DocumentService {
  /**
   * Searched from the front, so the order decides which factory serves a type.
   */
  documentFactory: DocumentFactoryService[];

  /**
   * Runs copies and attachments under a name that identifies the write. The callback receives
   * headers that belong to that write and must be passed on with the request.
   */
  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _request: AuthorizedRequestService,
    @Optional() private readonly _images: ProductImagesService | null,
    @Optional() private readonly _actions: DocumentAviableActionsService | null,
    @Optional() @Inject(DocumentFactoryService) factories: DocumentFactoryService[] | null,
    protected readonly _dataService: DataService,
    private readonly _modalService: IModalService,
  ) {
    // A copy, because `concatDocumentFactory` pushes to this list and must not change the injected
    // array.
    this.documentFactory = [...(factories ?? [])];
  }

  /**
   * Read anew on each access, so addresses follow the options instance that is current at the time
   * of the call.
   */
  private get _endPoints() {
    return DocumentModuleOptions.Instance.EndPoints;
  }

  /** The company for which the user acts. It may change during a request: read it before the request if you need it afterwards. */
  get companyId(): string | undefined {
    // An empty key counts as no company, so callers need to check for undefined only.
    return this._dataService.getPersonalKey() || undefined;
  }

  getDocumentByIds(options: DocumentDetailsRequestModel, isUseCache = true): Observable<DocumentBaseModel[]> {
    return this.getDtoByIds(options, isUseCache).pipe(map((documents) => documents.map((dto) => this.createDocumentFromDto(dto))));
  }

  /** The present state of documents of any kinds, read with one request for each kind. */
  getDocumentsNow(documents: Pick<DocumentIdentity, 'DocModule' | 'DocType' | 'Id' | 'clientId'>[]): Observable<DocumentBaseModel[]> {
    // The company is part of the key, so documents of different companies never share a request.
    // Those without one get the text 'undefined' in the key and form a group of their own.
    const kinds = groupBy(documents, ({ clientId, DocModule, DocType }) => `${DocModule}/${DocType}/${clientId}`);
    const requests = kinds.map(({ Values }) => {
      // Any member can speak for its group, since the key makes module, type and company equal
      // throughout.
      const [{ DocModule: docModule, DocType: docType, clientId }] = Values;
      // Documents without an id yet are dropped here instead of being asked for.
      const ids = Values.flatMap(({ Id }) => Id ?? []);
      // `false` bypasses the cache; otherwise a status read just after sending could be the old
      // one.
      return this.getDocumentByIds(new DocumentDetailsRequestModel({ docModule, docType, ids, clientId }), false);
    });
    // The result is ordered by kind, not by the order of the input, so match documents by id. One
    // failed request fails the whole read. An empty input, or a group without ids, makes it
    // complete without a value.
    return forkJoin(requests).pipe(map((found) => found.flat()));
  }

  /** Without ids it completes without a value. */
  getDtoByIds(options: DocumentDetailsRequestModel, isUseCache = true): Observable<DocumentBaseDto[]> {
    // EMPTY rather than an empty list: `map` and `switchMap` further down don't run, and a caller
    // that needs a value has to supply a default.
    if (!options.Ids.length) return EMPTY;
    const url = this._endPoints.GetDocumentActions;
    const request = { params: options.getParams(), headers: ofCompany(options.ClientId) };
    const answer = isUseCache ? this._request.getLocked(url, request) : this._request.get(url, request);
    return answer.pipe(map(({ Data }) => options.unwrapResponse<DocumentBaseDto>(Data)));
  }

  getNextDocNumber(docType?: DocumentTypes): Observable<unknown> {
    // Only the currency payment has its own module here. Any other type, or none, is asked for
    // under the ordinary one, and a missing type falls back to `doc_platpor`.
    const isCurrency = docType === DocumentTypes.doc_platpor_curr;
    const params = {
      doc_module: isCurrency ? DocumentModules.rozuvoz_curr : DocumentModules.rozuvoz,
      doc_type: docType ?? DocumentTypes.doc_platpor,
    };
    return this._request.getLocked(this._endPoints.nextPlatporDocNumber, { params }).pipe(map(readAnswer<unknown>));
  }

  loadDocumentForTemplate(template?: { Id?: DocumentId } | null): Observable<DocumentBaseModel | null> {
    // Without a template the caller still gets a value, null, at once and without a request.
    if (!template) return of(null);
    const url = TemplateEndPoints.Instance.TemplateGetById;
    return this._request
      .getLocked(url, { params: { id: template.Id } })
      .pipe(map((response) => this.createDocumentFromDto(readAnswer<DocumentBaseDto>(response))));
  }

  getDocumentFromGisGmp(id: DocumentId): Observable<unknown> {
    const url = this.getDocTypeString(DocumentTypes.gis_gmp_request);
    return this._request.getLocked(url, { params: { platpor_id: id } }).pipe(map(readAnswer<unknown>));
  }

  /** Creates or changes a document of that type. With `clientUuid` the server creates only one, also when the request is repeated. */
  saveDocument(docType: DocumentTypes, dto: object): Observable<SavedDocumentDto> {
    return this.saveDocumentwhithFullUrl(dto, this.getDocTypeString(docType)) as Observable<SavedDocumentDto>;
  }

  /**
   * Posts to the same path as `saveDocument`, with the mode in the query string selecting the
   * saving of commissions. The answer has its own `success` and `message` besides the amounts.
   */
  saveDocumentReceiveCommissions(docType: DocumentTypes, dto: object): Observable<SavedCommissionsDto> {
    return this._request
      .post(`${this.getDocTypeString(docType)}?mode=save_commission`, dto)
      .pipe(map((response) => readAnswer<SavedCommissionsDto>(response)));
  }

  /**
   * For callers that already have the complete address. `saveDocument` also ends here, without a
   * company.
   */
  saveDocumentwhithFullUrl(data: object, url: string, clientId?: string): Observable<unknown> {
    return this._request.post(url, data, { headers: ofCompany(clientId) }).pipe(map((response) => readAnswer(response)));
  }

  copyDocument(id: DocumentId): Observable<unknown> {
    // The name contains the id, so copies of documents 4 and 5 are separate writes. The server
    // takes the id from the path, and the body stays empty.
    return this._writes
      .run(`copy ${id}`, (headers) => this._request.postLocked(`${this._endPoints.CopyDocument}/${id}`, {}, { headers }))
      .pipe(map((response) => readAnswer(response)));
  }

  /** Yields the request for revocation that the server has made: a document that has to be signed and sent. */
  cancelDocument(request: DocumentCancelRequest): Observable<DocumentIdentity> {
    return this._request.postLocked(this._endPoints.CancelDocument, request.toDto()).pipe(
      map(({ Data }) => {
        // An answer without data is treated as an empty object, so reading the fields can't throw.
        const { errorCode, errorText = '' } = (Data ?? {}) as { errorCode?: number | string | null; errorText?: string };
        const code = parseInt(String(errorCode), 10);
        // Here zero is an error too, unlike the usual convention. The code may be a number or
        // text: '0' becomes 0 and throws, -1 goes on to the identity, and a missing code becomes
        // NaN, which is not >= 0 and goes on as well.
        if (code >= 0) throw ErrorModel.create(errorText, code);
        return DocumentIdentity.fromDto((Data ?? {}) as DocumentIdentityDto);
      }),
    );
  }

  /** Yields one result for each kind of document. Failed requests are reported there, so check every result. */
  sendDocuments(identities: DocumentIdentity | DocumentIdentity[]): Observable<OperationActionResultModel[]> {
    // Documents without a company add nothing to the set, so one named company and several unnamed
    // documents still count as one company.
    const companies = new Set([identities].flat().flatMap(({ clientId }) => clientId ?? []));
    const groups = DocumentSendModel.create(identities);
    if (companies.size > 1) {
      const mixed = ErrorModel.create('Документы разных компаний отправляются отдельно');
      // Keeps the shape of a normal result, one entry per group, so callers handle this refusal
      // like one from the server. No request is made.
      return of(groups.map(() => new OperationActionResultModel().error(mixed)));
    }
    // The single company found applies to every group, including documents that don't name it
    // themselves.
    const headers = ofCompany([...companies][0]);
    // Each request catches its own failure. Without that, one failed kind would make `forkJoin`
    // drop the results of the kinds that were sent.
    const requests = groups.map((group) =>
      this._request.put(this._endPoints.SendDocument, {}, { params: { ...group.toDto() }, headers }).pipe(
        map((response) => OperationActionResultModel.handleResponse(response)),
        catchError((failure) => of(new OperationActionResultModel().error(ErrorModel.safeCast(failure)))),
      ),
    );
    // With no documents there are no requests, and `forkJoin` completes without a value.
    // `DocumentRoad` relies on a default for that case.
    return forkJoin(requests);
  }

  getCommission(document: DocumentBaseModel): Observable<ComissionTransferResponse> {
    // A shallow copy, so deleting the id below leaves the object returned by `toDto` as it was.
    // The commission is calculated from the document's content, without reference to a saved
    // document.
    const dto: Record<string, unknown> = { ...document.toDto() };
    delete dto['id'];
    return this._calculate<ComissionTransferDto>(document.DocType, 'commission', dto).pipe(
      map((data) => new ComissionTransferResponse(data)),
    );
  }

  /**
   * Uses the document's separate rate form of the data, not the full `toDto` that the commission
   * needs.
   */
  getRate(document: DocumentTransferBaseModel): Observable<RateTransferResponse> {
    return this._calculate<RateTransferDto>(document.DocType, 'rate', document.toDtoForRate()).pipe(
      map((data) => new RateTransferResponse(data)),
    );
  }

  /**
   * Accepts anything with a `toDto`; the spread turns its result into a plain object for the query
   * parameters.
   */
  getConversion(params: { toDto(): object }): Observable<ConversionTransferResponse> {
    return this._request
      .get(this._endPoints.Conversion, { params: { ...params.toDto() } })
      .pipe(map((response) => new ConversionTransferResponse(readAnswer<ConversionTransferDto>(response))));
  }

  getP2PTransferInfo(data: object): Observable<P2PTransferInfoModel> {
    return this._request
      .putLocked(`${EndPoints.ClientRestPath}p2p/transfer_info`, data)
      .pipe(map((response) => new P2PTransferInfoModel(readAnswer<P2PTransferInfoDto>(response))));
  }

  /**
   * The server packs the list into the first row as text separated by commas: 'a,b' becomes ['a',
   * 'b']. Without a row the result is an empty list.
   */
  getElectronicCheckbookRequiredClarifications(): Observable<string[]> {
    return this._request
      .get(this._endPoints.ClaimElectronicCheckbookClarification)
      .pipe(map(({ Data }) => unwrapResponse<string>(Data)[0]?.split(',') ?? []));
  }

  importContragentsDocuments(file: File): Observable<DocumentsImportModel> {
    return this._import(this._endPoints.importContragentsDocument, file);
  }

  importConf181Documents(file: File): Observable<DocumentsImportModel> {
    return this._import(this._endPoints.ImportConf181Document, file);
  }

  /**
   * Uploads one file to a document. The kind selects the address and the extra fields, while the
   * module's options decide whether the file travels as form data or as base64 inside an ordinary
   * body.
   */
  addAttachFile(
    file: File,
    docId: DocumentId,
    kind = DocumentAttachmentUploadEndpointEnum.Main,
    docTypeCode?: string,
  ): Observable<ResponseModel> {
    const { AttachFile, DeveloperDocumentAttachment, AttachmentInBase64 } = this._endPoints;
    // Every kind except Main goes to the developer address; `getAdditionalAttachmentType` then
    // tells those kinds apart.
    const url = kind === DocumentAttachmentUploadEndpointEnum.Main ? AttachFile : DeveloperDocumentAttachment;
    // Spreading an undefined `docTypeCode` adds no field, so the server doesn't see an empty one.
    const more = { ...this.getAdditionalAttachmentType(kind), ...(docTypeCode && { docTypeCode }) };
    // Document and file together name the write, so different files for one document are kept
    // apart.
    return this._writes.run(`attach ${docId} ${nameFile(file)}`, (headers) => {
      if (!AttachmentInBase64) return this._request.post(url, { file, id: docId, ...more }, { ...form, headers });
      // The file has to be read completely before the request can be built, so the post follows in
      // `switchMap`. A failed read means that nothing is posted.
      return readAsBase64(file).pipe(
        switchMap((content) => {
          // The type is whatever follows the last dot: 'scan.final.pdf' gives 'pdf'. A name
          // without a dot gives the whole name.
          const body = { id: docId, fileName: file.name, fileType: file.name.split('.').at(-1), file: content, ...more };
          return this._request.post(url, body, { headers });
        }),
      );
    });
  }

  /** Tells the server whether an attachment belongs to a developer's payment or to a claim. */
  getAdditionalAttachmentType(kind: DocumentAttachmentUploadEndpointEnum): object {
    return kind === DocumentAttachmentUploadEndpointEnum.DeveloperPlatPor ? { type: DocumentTypes.doc_platpor } : {};
  }

  addStatementFile(docId: DocumentId, group: string, index: number, field: string, file: File): Observable<ResponseModel> {
    // Each part is encoded by itself, so a slash inside a part can't add a level to the path: 7,
    // 'a/b', 0, 'c' gives '7/a%2Fb/0/c'.
    const place = [docId, group, index, field].map((part) => encodeURIComponent(part)).join('/');
    // The whole place is in the name, so the same file attached to two fields makes two separate
    // writes.
    return this._writes.run(`attach ${place} ${nameFile(file)}`, (headers) =>
      this._request.post(`${EndPoints.ClientRestPath}doc_maker/attach/${place}`, { file }, { ...form, headers }),
    );
  }

  /**
   * `outlet_id` keeps this spelling because the shorthand below makes the parameter's name the
   * name of the form field.
   */
  acquiringOutletAttachFile(outlet_id: DocumentId, file: File, type: string): Observable<unknown> {
    const url = `${this.getDocTypeString(DocumentTypes.acquiring_request)}/attachment`;
    return this._request.post(url, { outlet_id, file, type }, form).pipe(map(readAnswer<unknown>));
  }

  getAttachFiles(docId: DocumentId, clientId?: string): Observable<AttachmentDto[]> {
    return this._request
      .get(`${this._endPoints.GetAttachFile}/${docId}`, { headers: ofCompany(clientId) })
      .pipe(map(({ Data }) => unwrapResponse<AttachmentDto>(Data)));
  }

  /**
   * Uses the address of the attachment list with the attachment's id appended, so a change to
   * `GetAttachFile` affects both listing and deleting.
   */
  deleteAttachFile(docId: DocumentId, attachmentId: DocumentId): Observable<OperationActionResultModel> {
    return this._request
      .delete(`${this._endPoints.GetAttachFile}/${docId}/${attachmentId}`)
      .pipe(map((response) => OperationActionResultModel.handleResponse(response)));
  }

  documentConfirmation(documentId: DocumentId): Observable<DocumentConfirmationModel> {
    return this._request
      .getLocked(ConfirmationEndPoints.GetConfirmationTypes, { params: { doc_id: documentId } })
      .pipe(map((response) => new DocumentConfirmationModel(readAnswer<ConfirmDataDto>(response))));
  }

  sendDocumentToEmail(
    docId: DocumentId,
    email: string,
    config: SendToEmailConfig = {},
    clientId?: string,
  ): Observable<ResponseModel> | undefined {
    // Returns undefined, not an empty observable, when there is nothing to send or nobody to send
    // it to. Check the result before subscribing.
    if (!docId || !email) return undefined;
    const { SendStatementToEmail, SendQrCodeToEmail, SendPaymentLinkToEmail, GetSendOnEmail } = StatementHistoryEndPoints.Instance;
    const { isStatement, isQrCode, isPaymentLink, qrCodeId } = config;
    // The order of these conditions sets which flag wins. Without any flag the document itself is
    // mailed.
    const url = isStatement ? SendStatementToEmail : isQrCode ? SendQrCodeToEmail : isPaymentLink ? SendPaymentLinkToEmail : GetSendOnEmail;
    // QR codes and payment links are identified by `qrcIds`, everything else by the document's id,
    // and the address has a different field name in each form. Keep this choice in step with the
    // address chosen above.
    const body = isQrCode || isPaymentLink ? { qrcIds: String(qrCodeId), emails: email } : { documentId: docId, address: email };
    return this._request.post(url, body, { headers: ofCompany(clientId) });
  }

  /**
   * Sends the whole list of addresses in one request. Like `sendDocumentToEmail`, it returns
   * undefined when the id or the addresses are missing.
   */
  sendDocumentToEmails(documentId: DocumentId, emails: string[], comments = ''): Observable<ResponseModel> | undefined {
    if (!documentId || !emails?.length) return undefined;
    return this._request.post(StatementHistoryEndPoints.Instance.GetSendOnEmails, { documentId, emails, comments });
  }

  /**
   * The id is joined directly to the address, so `DeleteDocument` has to end with its own
   * separator. The answer still goes through `readAnswer`, and only its result is discarded.
   */
  deleteDocumentById(id: DocumentId, clientId?: string): Observable<void> {
    return this._request
      .deleteLocked(this._endPoints.DeleteDocument + encodeURIComponent(id), { headers: ofCompany(clientId) })
      .pipe(map((response) => void readAnswer(response)));
  }

  /**
   * One request for all ids, joined by semicolons: 4 and 9 become `doc_ids=4;9`.
   */
  deleteDocumentsByIds(ids: DocumentId[]): Observable<void> {
    return this._request
      .delete(`${this._endPoints.DeleteDocuments}?doc_ids=${ids.join(';')}`)
      .pipe(map((response) => void readAnswer(response)));
  }

  /** Declines a claim for a regular statement. */
  cancelSatementOrder(docId: DocumentId): Observable<unknown> {
    return this._request
      .post(`${this.getDocTypeString(DocumentTypes.scheduled_statement_request)}/${docId}/decline`, {})
      .pipe(map((response) => readAnswer(response)));
  }

  getAffordableProducts(docType: DocumentTypes): Observable<AffordableProductModel> {
    return this._request.getLocked(`${this.getDocTypeString(docType)}/products`).pipe(
      map((response) => {
        const products = new AffordableProductModel(readAnswer<AffordableProductDto>(response));
        // Both lists, `AccIdProducts` and `CorrAccIdProducts`, get their images before the model
        // is handed out. The image service is optional, so null may be passed here.
        setImages(products.AccIdProducts, this._images);
        setImages(products.CorrAccIdProducts, this._images);
        return products;
      }),
    );
  }

  /** The bank's settings for documents of a type. */
  getSettings(docType: DocumentTypes, clientId?: string): Observable<DocSettings> {
    return this._request
      .getLocked(`${this.getDocTypeString(docType)}/settings`, { headers: ofCompany(clientId) })
      .pipe(map((response) => new DocSettings(readAnswer<{ docSettings?: DocSettingDto[] }>(response).docSettings)));
  }

  getPayerInfo(): Observable<unknown> {
    return this._request.getLocked(`${this.getDocTypeString(DocumentTypes.doc_platpor_curr)}/payer_info`).pipe(map(readAnswer<unknown>));
  }

  /** The server's path for documents of a type. */
  getDocTypeString(docType?: DocumentTypes): string {
    // Callers append to this path, for example '/settings' or '?mode=rate', so it must end without
    // a slash or a query.
    return `${EndPoints.ClientRestPath}documents/${docType}`;
  }

  createDocumentFromDto(dto: DocumentBaseDto): DocumentBaseModel {
    // A type this client doesn't know gives undefined. Such a document is still built, as a plain
    // model without a type.
    const type = findEnumValue(DocumentTypes, dto.docType);
    const factory = type && this.documentFactory.find(({ Types }) => Types.includes(type));
    // The second call is the imported function of the same name, not this method, so there is no
    // recursion. It serves the types for which no factory is registered.
    const model = factory ? factory.createDocumentFromDto(dto) : createDocumentFromDto(dto);
    // Actions are extended only if the server allowed at least one. An empty list means that
    // nothing is allowed, and it stays empty.
    if (model && this._actions && model.Actions.length) model.Actions = this._actions.getDocumentActions(model);
    return model;
  }

  /** Adds the factories of a module that has just been loaded. If a type already has a factory, that one stays. */
  concatDocumentFactory(factories: DocumentFactoryService[]): void {
    for (const factory of factories ?? []) {
      // One shared type is enough to reject the whole factory, including types that nobody else
      // serves: with A registered, a factory for A and B is skipped and B stays without one.
      // Factories added earlier in the same call count too.
      const isKnown = this.documentFactory.some(({ Types }) => Types.some((type) => factory.Types.includes(type)));
      if (!isKnown) this.documentFactory.push(factory);
    }
  }

  /**
   * Emits once the user has answered and then completes, so a caller can hold back its own result
   * until the message has been read. An empty message is replaced by the general text.
   */
  showModalErrrorSend(message?: string): Observable<void> {
    const text = message || 'Не удается отправить один или более документов в банк';
    return of(undefined).pipe(
      // Waits until the signing's own modal has closed.
      delay(400),
      switchMap(() => this._modalService.ask({ title: 'Недостаточно прав', text, yes: 'Продолжить', no: null })),
      map(() => undefined),
    );
  }

  /** For a document that is signed but wasn't sent, or may not have been; the text tells which. */
  showSendError(error?: ErrorModel, title?: string): void {
    // `isHere` stays false, so an error without a usable text is shown as an unknown outcome. An
    // error already explained by `explainSendError` keeps its meaning: one with a text passes
    // through, and the silent one is built again with the same text.
    this._modalService.showError(this.explainSendError(error), title);
  }

  /** The server's reason. Without one, the text depends on whether the document certainly hasn't been sent (`isHere`). */
  explainSendError(error?: ErrorModel, isHere = false): ErrorModel {
    // A silent error is replaced even if it has a text.
    if (error?.ErrorText && !error.IsSilent) return error;
    const unknown = 'Банк не ответил. Проверьте статус документа, прежде чем отправлять его снова';
    const refused = 'Документ подписан, но не отправлен в банк. Повторите отправку';
    // The two texts give opposite advice: repeat the sending, or check the status first. Pass
    // `isHere` only when it is certain that the document wasn't sent, or the user may send it
    // twice. The unknown case is marked silent.
    return isHere ? ErrorModel.create(refused) : Object.assign(ErrorModel.create(unknown), { IsSilent: true });
  }

  /**
   * The shared path of `getCommission` and `getRate`: the mode tells the server what to calculate
   * from the posted document.
   */
  private _calculate<T extends object>(docType: DocumentTypes | undefined, mode: string, dto: object): Observable<T> {
    return this._request.postLocked(`${this.getDocTypeString(docType)}?mode=${mode}`, dto).pipe(map((response) => readAnswer<T>(response)));
  }

  /**
   * Both imports differ only in their address. The answer may be null, which is handed to the
   * model as it is.
   */
  private _import(url: string, file: File): Observable<DocumentsImportModel> {
    return this._request
      .post(url, { file }, form)
      .pipe(map((response) => new DocumentsImportModel(readAnswer<DocumentsImportDto | null>(response))));
  }
}

/**
 * Without a company it returns undefined instead of empty headers, so the request names none. The
 * id is converted to text because `HttpHeaders` works with strings and an id could be a number at
 * run time.
 */
function ofCompany(clientId?: string): HttpHeaders | undefined {
  return clientId ? new HttpHeaders({ clientId: String(clientId) }) : undefined;
}

import { catchError, forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { createIndex, filterUnique } from 'corvane/core/utils/array.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { mapInSlices } from 'corvane/core/utils/map-in-slices';
import { parseDateHuman } from 'corvane/core/utils/date-parse.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses, toSignStatus } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { unwrapDocumentBaseResponse } from 'corvane/document/create-document';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { DocumentHistory, documentKey } from './document-history';
import { HistoryListMultiRequestModel } from './history-list-multi-request.model';
import { DocumentListParams, HistoryListRequestModel } from './history-list-request.model';
import { HistoryListModel } from './history-list.model';

export interface LastDocumentsRequest<T> {
  DocParams: DocumentIdentity[];
  DateRange: DateRangeModel;
  OnlyFields?: string[];
  filter: (documents: DocumentBaseModel[]) => T;
}

/** The `ChangeType` of a claim to stop using faster payments. */
const endOfFasterPayments = '8';

const { authorization_code, decline, draft, end, for_send, new: isNew, send } = DocumentStatuses;

/** Claims that the server creates before the user has confirmed them. They are hidden in these statuses. */
const unconfirmed: Partial<Record<string, string[]>> = {
  [DocumentTypes.approved_credit]: [isNew],
  [DocumentTypes.change_email]: [authorization_code, isNew],
  [DocumentTypes.change_contact_rko]: [authorization_code, draft],
  [DocumentTypes.connection_employee_ul]: [isNew],
  [DocumentTypes.disconnecting_employee_ul]: [isNew],
  [DocumentTypes.extension_powers]: [isNew],
};

/** Claims of these types are only shown in these statuses: when the bank has them, or when they are about to be sent. */
const shownStatuses: Partial<Record<string, string[]>> = {
  // Steps of a claim for a credit, which is itself in the list.
  [DocumentTypes.approved_credit_offer]: [],
  [DocumentTypes.credit_req_express_sign]: [],
  [DocumentTypes.express_credit_offer_nkk]: [],
  [DocumentTypes.change_number]: [end, decline, send, for_send],
  [DocumentTypes.change_secret_word]: [end, decline, send, for_send],
};

/** The lists of the company's documents. They are cached until a document changes. */
export abstract class DocumentLists extends DocumentHistory {
  protected get _endPoints() {
    return HistoryModuleOptions.Instance.EndPoints;
  }

  static getDocumentListKey(range: DateRangeModel, type?: DocumentTypes): string {
    return `DOCUMENT_LIST_KEY_${type}_${range}`;
  }

  static getDocumentListMultiKey(range: DateRangeModel, types: (DocumentTypes | undefined)[]): string {
    return `DOCUMENT_LIST_MULTI_KEY_${types.join(',')}_${range}`;
  }

  /** The documents of one type in a period. */
  getDocumentList(request: HistoryListRequestModel, refresh = false): Observable<HistoryListModel> {
    const { DateRange, DocIdentity, OnlyFields } = request;
    const key = documentKey([DocumentLists.getDocumentListKey(DateRange, DocIdentity.DocType), ...(OnlyFields ?? [])].join('_'));
    if (refresh) this._data.resetCache(key);
    return this._data.runCached(key, () =>
      this.getDocumentListWithAction(request.toDto()).pipe(
        map((documents) => this.filterDocumentList(documents, DocIdentity.DocType)),
        map((documents) => new HistoryListModel(DocIdentity, DateRange).withDocuments(documents)),
      ),
    );
  }

  getDocumentListWithAction(params: DocumentListParams): Observable<DocumentBaseModel[]> {
    return this._request
      .getLocked(this._endPoints.GetDocumentListWithAction, { params })
      .pipe(switchMap((response) => this._toDocuments(readAnswer<object | null>(response))));
  }

  filterDocumentList(documents: DocumentBaseModel[], docType?: DocumentTypes): DocumentBaseModel[] {
    if (docType === DocumentTypes.service_sbp_b2b_request)
      return documents.filter((document) => {
        const { ChangeType } = document as { ChangeType?: string };
        return !ChangeType || ChangeType === endOfFasterPayments;
      });
    if (docType === DocumentTypes.cash_order) return documents.filter((document) => !hasCheck(document));
    return documents;
  }

  getDocuments<T extends DocumentBaseModel = DocumentBaseModel>(params: DocumentListParams, visual = false): Observable<T[]> {
    const { GetDocumentList, GetDocumentVisualList } = this._endPoints;
    return this._request
      .getLocked(visual ? GetDocumentVisualList : GetDocumentList, { params })
      .pipe(switchMap((response) => this._convertAll<T>(unwrapDocumentBaseResponse(readAnswer<object | null>(response)))));
  }

  /** All documents of one module and type, without a period. */
  getDocumentVisualList<T extends DocumentBaseModel = DocumentBaseModel>(
    { DocModule, DocType }: DocumentIdentity,
    refresh = false,
  ): Observable<T[]> {
    const key = documentKey(`doc_module:${DocModule}_doc_type:${DocType}`, DocType);
    if (refresh) this._data.resetCache(key);
    return this._data.runCached(key, () => this.getDocuments<T>({ doc_module: DocModule, doc_type: DocType }, true));
  }

  /** Reads several types with one request. */
  getDocumentListMulti(request: HistoryListMultiRequestModel, refresh = false): Observable<HistoryListModel[]> {
    const { DateRange, DocIdentities } = request;
    const types = DocIdentities.map(({ DocType }) => DocType);
    const params = request.getParams();
    const key = documentKey(`${DocumentLists.getDocumentListMultiKey(DateRange, types)}_${params?.number_of_entries ?? ''}`);
    if (refresh) this._data.resetCache(key);
    return this._data.runCached(key, () =>
      this._request.post(this._endPoints.GetHistoryListWhithFilterVisual, request.toDto(), { params }).pipe(
        switchMap((response) => {
          const records = unwrapDocumentBaseResponse(readAnswer<object | null>(response));
          const lists = DocIdentities.length
            ? DocIdentities.map((identity) => new HistoryListModel(identity, DateRange))
            : this.getModelsFromResponse(records, DateRange);
          return mapInSlices(records.filter(Boolean), (dto) => ({ type: dto.docType, document: this._create(withWireDate(dto)) })).pipe(
            map((found) => {
              const documentsOf = createIndex(found, ({ type }) => [type]);
              return lists.map((list) => list.withDocuments(documentsOf(list.DocIdentity.DocType).map(({ document }) => document)));
            }),
          );
        }),
      ),
    );
  }

  /** Creates an empty list for each type that occurs. */
  getModelsFromResponse(records: DocumentBaseDto[], range: DateRangeModel): HistoryListModel[] {
    return filterUnique(records.map(({ docType }) => docType)).map((docType) => {
      const identity = DocumentIdentity.fromDto({ docModule: DocumentModules.ibankfl, docType });
      return new HistoryListModel(identity, range);
    });
  }

  /** Types that can't be read count as empty; it fails only if none can be read. */
  getDocumentListForIdenties(
    docIds: DocumentIdentity[],
    dateRange: DateRangeModel,
    multiMode = false,
    refresh = false,
    number_of_entries?: number,
    onlyFields?: string[],
  ): Observable<HistoryListModel[]> {
    if (multiMode) {
      const params = number_of_entries ? { number_of_entries } : undefined;
      return this.getDocumentListMulti(new HistoryListMultiRequestModel(docIds, dateRange, params), refresh);
    }
    return readEach(
      docIds,
      (identity) => this.getDocumentList(new HistoryListRequestModel(identity, dateRange, onlyFields), refresh),
      (identity) => new HistoryListModel(identity, dateRange),
    );
  }

  getLastDocumentsWhithParams<T>({ DateRange, DocParams, OnlyFields, filter }: LastDocumentsRequest<T>): Observable<T> {
    return this.getDocumentListForIdenties(DocParams, DateRange, false, false, undefined, OnlyFields).pipe(
      map((lists) => filter(lists.flatMap(({ Documents }) => Documents))),
    );
  }

  /** For one page of a list. */
  protected _convert(records: DocumentBaseDto[]): DocumentBaseModel[] {
    return records.filter(Boolean).map((dto) => this._create(dto));
  }

  /** For a list of any length. */
  private _convertAll<T extends DocumentBaseModel>(records: DocumentBaseDto[]): Observable<T[]> {
    return mapInSlices(records.filter(Boolean), (dto) => this._create(dto) as T);
  }

  private _create(dto: DocumentBaseDto): DocumentBaseModel {
    return this._documents.createDocumentFromDto(dto);
  }

  private _toDocuments(answer?: object | null): Observable<DocumentBaseModel[]> {
    const records = unwrapDocumentBaseResponse(answer).filter(({ docType, signStatus, status }) =>
      isShown(docType, status, toSignStatus(signStatus)),
    );
    return this._convertAll(records);
  }
}

function isShown(type = '', status = '', signStatus?: DocumentSignStatuses): boolean {
  const isUnsigned = !signStatus || signStatus === DocumentSignStatuses.unknown;
  // A pre-approved credit is still new while it waits for its second signature.
  if (type === DocumentTypes.approved_credit && !isUnsigned) return true;
  return !unconfirmed[type]?.includes(status) && (shownStatuses[type]?.includes(status) ?? true);
}

function hasCheck(order: object): boolean {
  return Boolean((order as { CheckId?: string }).CheckId);
}

/** Hides unconfirmed claims, and cash orders that belong to a cheque, in lists where the server doesn't. */
export function isToBeShown(claim: Pick<DocumentBaseModel, 'DocType' | 'Status'>): boolean {
  const { DocType, Status } = claim;
  return isShown(DocType, Status.Status, Status.SignStatus) && !(DocType === DocumentTypes.cash_order && hasCheck(claim));
}

/** Reads all keys at the same time. A failed one yields its `empty` value; if all fail, the whole fails. */
export function readEach<K, T>(keys: K[], read: (key: K) => Observable<T>, empty: (key: K) => T): Observable<T[]> {
  if (!keys.length) return of([]);
  const failures: unknown[] = [];
  const reads = keys.map((key) =>
    read(key).pipe(
      catchError((failure) => {
        failures.push(failure);
        return of(empty(key));
      }),
    ),
  );
  return forkJoin(reads).pipe(
    map((values) => {
      if (failures.length === keys.length) throw failures[0];
      return values;
    }),
  );
}

/**
 * Converts the date, which this list contains in the format for users. `Object.assign` instead of a spread, as builds for zone.js compile
 * spreads to slow code, and there are thousands of records.
 */
function withWireDate(record: DocumentBaseDto): DocumentBaseDto {
  const date = parseDateHuman(record.docDate);
  return date ? Object.assign({}, record, { docDate: formatDateOnlyString(date) }) : record;
}

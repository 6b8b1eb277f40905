/*
 * Fetches pages of documents and tab counters from the server and turns them into history list
 * models. A request model supplies both the cache key and the request body; the answer goes
 * through _readPage, becomes a PageOfDocuments, and toPageableList wraps that for the caller. The
 * two methods that combine lists with counters join both with forkJoin and hand them to setItems
 * of an OperationListPageableModel. Statement lines find their product in _productAll, which
 * getDocumentPageableWithCountV2 fills before it asks for the lists, so that order must stay. A
 * counter that fails is dropped, while a null page answer becomes an error in the stream.
 */
import { HttpHeaders } from '@angular/common/http';
import { catchError, forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { assertArray } from 'corvane/core/utils/array.utils';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import type { CompanyModel } from 'corvane/user/models/company.model';
import { documentKey } from './document-history';
import { DocumentLists, readEach } from './document-lists';
import {
  HistoryListPageableRequestModel,
  PageableFilter,
  PageableRequestDto,
  PageDto,
  PageResultDto,
  SortingDto,
} from './history-list-pageable-request.model';
import { HistoryListPageableModel } from './history-list.model';
import { DocumentCount, OperationListPageableModel } from './operation-list.model';
import { StatementModel } from './statement.model';
import type { TransactionDto } from './transaction.dto';
import { TransactionModel } from './transaction.model';

/**
 * One page can mix documents with statement lines, so a record has the fields of both; docType
 * tells which of the two it is.
 */
type PageableRecord = DocumentBaseDto & TransactionDto;

export interface PageableAnswerDto {
  /**
   * May be a single record instead of an array, or missing when nothing was found, so readers pass
   * it through assertArray first.
   */
  list?: PageableRecord | PageableRecord[];
  page?: PageResultDto;
}

export interface DocumentCountDto {
  docType?: string;
  docModule?: string;
  dateFrom?: string;
  dateTo?: string;
  /** The server's filter expression. */
  filter?: string;
}

/** `statusType` is the tab for which the documents are counted; it is returned with the number. */
export interface DocumentCountRequest extends DocumentCountDto {
  statusType?: string;
}

/** Counts documents of several types. The answer is cached by `filter`, so everything that distinguishes two requests must be in there. */
export interface MultipleCountRequest extends DocumentCountRequest {
  /**
   * Only this list is sent to the server; the dates, filter and statusType beside it serve the
   * cache key and the result.
   */
  documentsCountList: DocumentCountDto[];
  refresh?: boolean;
}

export interface PageableOptions {
  /**
   * The chosen products. Without them the operations cover productAll.
   */
  account?: ProductBaseModel | ProductBaseModel[];
  productAll?: ProductBaseModel[];
  docIdentity: DocumentIdentity | DocumentIdentity[];
  dateRange: DateRangeModel;
  filter?: PageableFilter;
  page?: PageDto;
  refresh?: boolean;
}

export interface ApproveRequest {
  docIdentity: DocumentIdentity | DocumentIdentity[];
  dateRange: DateRangeModel;
  clientId?: string;
}

export interface ApproveGroupDto {
  docModule: string;
  docType: string;
  docs?: { doc: DocumentBaseDto }[];
}

/**
 * The form in which pages are cached, before toPageableList adds the type and period of the
 * request.
 */
interface PageOfDocuments {
  documents?: DocumentBaseModel[];
  transactions?: TransactionModel[];
  page?: PageResultDto;
}

/** Lists that the server filters, sorts and divides into pages, and the counters of their tabs. */
export abstract class DocumentPages extends DocumentLists {
  /** The products to which operations are assigned. */
  private _productAll: ProductBaseModel[] = [];

  static getDocumentPageableListKey({ DateRange, DocIdentity, Filter, Pages, Code }: HistoryListPageableRequestModel): string {
    const page = `number_${Pages.number}_size_${Pages.size}`;
    // A filter replaces the date range here just as it does in toDto, so the key follows the dates
    // that are really sent.
    const period = Filter ? `${Filter.dateFrom}-${Filter.dateTo}` : DateRange;
    // join writes a missing value as nothing but keeps its separator: type T with the filter
    // 2024-03-01 to 2024-03-31, no expression and no code gives
    // "DOCUMENT_PAGEABLE_KEY_T_2024-03-01-2024-03-31__number_0_size_20_".
    return ['DOCUMENT_PAGEABLE_KEY', DocIdentity.DocType, period, Filter?.additional, page, Code].join('_');
  }

  /**
   * The mapping stands outside runCached, so callers get a list object and a Documents array of
   * their own, and adding to or sorting that array leaves the cached one alone.
   */
  getDocumentPageableList(request: HistoryListPageableRequestModel, companies?: CompanyModel[]): Observable<HistoryListPageableModel> {
    const key = documentKey(DocumentPages.getDocumentPageableListKey(request));
    return this._data
      .runCached(key, () => this.getDocumentListPageableWithAction(request.toDto(), companies))
      .pipe(map((page) => toPageableList(request, page)));
  }

  /** The same, but also with statement lines that have no document. */
  getDocumentPageableListV2(
    request: HistoryListPageableRequestModel,
    _companies?: CompanyModel[],
    refresh = false,
  ): Observable<HistoryListPageableModel> {
    // The prefix keeps these pages, which also hold transactions, apart from the plain pages
    // cached for the same request.
    const key = documentKey(`V2_${DocumentPages.getDocumentPageableListKey(request)}`);
    if (refresh) this._data.resetCache(key);
    return this._data
      .runCached(key, () => this.getPageableLastDocInfo(request.toDto()), refresh)
      .pipe(map((page) => toPageableList(request, page)));
  }

  getDocumentListPageableWithAction(params: PageableRequestDto, companiesList?: CompanyModel[]): Observable<PageOfDocuments> {
    // An empty list counts as not given, and the companies are then read from the user service.
    // The page is requested only after they are known, because the documents are marked with them.
    const companies = companiesList?.length ? of(companiesList) : this._user.getCompanies();
    return companies.pipe(
      switchMap((known) => {
        // Both sides are compared as text, so the id 17 matches a clientId of "17". A document of
        // an inactive or unknown company gets selfDocument = false.
        const active = known.filter(({ Active }) => Active).map(({ Id }) => String(Id));
        return this._readPage(params).pipe(
          map(({ list, page }) => {
            const documents = this._convert(assertArray(list));
            for (const document of documents) document.selfDocument = active.includes(String(document.clientId));
            // An empty page yields no page data either, which leaves Page undefined in the list
            // model.
            return documents.length ? { documents, page } : {};
          }),
        );
      }),
    );
  }

  /**
   * Splits one page into documents and statement lines, each in the server's order. Unlike
   * getDocumentListPageableWithAction, it keeps the page data when there are no records and
   * doesn't set selfDocument.
   */
  getPageableLastDocInfo(params: PageableRequestDto): Observable<PageOfDocuments> {
    return this._readPage(params).pipe(
      map(({ list, page }) => {
        const records = assertArray(list);
        const isLine = ({ docType }: PageableRecord) => docType === DocumentTypes.online_statement_lines;
        const transactions = records.filter(isLine).map((record) => {
          // The product is looked up when the answer arrives. An account number that isn't in
          // _productAll gives undefined, and the transaction is still created.
          const transaction = new TransactionModel(this._productAll.find(({ Number }) => Number === record.accNumber));
          transaction.fromDocument(record);
          return transaction;
        });
        return { documents: this._convert(records.filter((record) => !isLine(record))), transactions, page };
      }),
    );
  }

  getDocumentListPageableForIdenties(
    docIds: DocumentIdentity[],
    dateRange: DateRangeModel,
    filter?: PageableFilter,
    pages?: PageDto,
    companies?: CompanyModel[],
    sort?: SortingDto[],
  ): Observable<HistoryListPageableModel[]> {
    // Where filter, pages or sort is undefined, the defaults of the request model apply: page 0
    // with 20 documents, newest first. The last callback builds a list without documents for the
    // same type and period.
    return readEach(
      docIds,
      (id) => this.getDocumentPageableList(new HistoryListPageableRequestModel(id, dateRange, filter, pages, sort), companies),
      (id) => new HistoryListPageableModel(id, dateRange),
    );
  }

  getDocumentListPageableForIdentiesV2(
    docIds: DocumentIdentity[],
    dateRange: DateRangeModel,
    filter: PageableFilter,
    pages?: PageDto,
    companies?: CompanyModel[],
    sort?: SortingDto[],
    refresh = false,
  ): Observable<HistoryListPageableModel[]> {
    return readEach(
      docIds,
      (id) => {
        // The code is passed separately because toDto sends it beside the filter, not inside it;
        // this also puts it into the cache key.
        const request = new HistoryListPageableRequestModel(id, dateRange, filter, pages, sort, filter.code);
        return this.getDocumentPageableListV2(request, companies, refresh);
      },
      (id) => new HistoryListPageableModel(id, dateRange),
    );
  }

  /** A page of each type, with the counters of the tabs. */
  getDocumentPageableWithCount(
    options: PageableOptions,
    countOptionsList: DocumentCountRequest[] = [],
    companies?: CompanyModel[],
  ): Observable<OperationListPageableModel> {
    const { dateRange, docIdentity, filter, page } = options;
    const lists = this.getDocumentListPageableForIdenties(assertArray(docIdentity), dateRange, filter, page, companies);
    const counts = countOptionsList.map((request) => this.getGetDocumentCount(request));
    return forkJoin([lists, readCounts(counts)]).pipe(
      map(([history, countList]) => {
        const operations = new OperationListPageableModel(dateRange);
        operations.setItems(history, [], assertArray(options.account), chosenOrAll(options), countList);
        return operations;
      }),
    );
  }

  getDocumentPageableWithCountV2(
    options: PageableOptions & { filter: PageableFilter },
    countOptionsList: MultipleCountRequest[] = [],
    companies?: CompanyModel[],
  ): Observable<OperationListPageableModel> {
    const { dateRange, docIdentity, filter, page, refresh } = options;
    // Must come before the lists are requested, since getPageableLastDocInfo searches these
    // products by account number.
    this._productAll = assertArray(options.productAll);
    const identities = assertArray(docIdentity);
    const lists = this.getDocumentListPageableForIdentiesV2(identities, dateRange, filter, page, companies, undefined, refresh);
    const counts = countOptionsList.map((request) => this.getGetDocumentCountMultiple(request));
    return forkJoin([lists, readCounts(counts)]).pipe(
      map(([history, countList]) => {
        const products = chosenOrAll(options);
        const transactions = history.flatMap(({ Transactions }) => Transactions ?? []);
        // Products without lines still get a statement, with an empty array. With products 1, 2
        // and 3 and account 2 chosen, there is one statement, for 2, and lines of the others
        // appear in none.
        const statements = products.map((product) => {
          const statement = new StatementModel(dateRange, product);
          statement.Transactions = transactions.filter(({ Product }) => Product?.Id === product.Id);
          return statement;
        });
        const operations = new OperationListPageableModel(dateRange);
        operations.setItems(history, statements, assertArray(options.account), products, countList);
        return operations;
      }),
    );
  }

  /**
   * statusType is taken out of the request and added after the cache, so tabs that ask for the
   * same type, dates and filter share one number but keep their own label.
   */
  getGetDocumentCount({ statusType, ...request }: DocumentCountRequest): Observable<DocumentCount> {
    const { dateFrom, dateTo, docType, filter } = request;
    const key = documentKey(`DOCUMENT_COUNT_KEY_${docType}_${dateFrom}_${dateTo}_${filter}`);
    return this._data
      .runCached(key, () => this._count(this._endPoints.GetDocumentCount, request))
      .pipe(map((count) => ({ statusType, count, docType })));
  }

  getGetDocumentCountMultiple(request: MultipleCountRequest): Observable<DocumentCount> {
    const { dateFrom, dateTo, documentsCountList, filter, refresh, statusType } = request;
    // The order of the types matters: "A,B" and "B,A" are cached separately.
    const types = documentsCountList.map(({ docType }) => docType).join(',');
    const key = documentKey(`DOCUMENT_COUNT_KEY_${statusType}_${dateFrom}_${dateTo}_${filter}_${types}`);
    if (refresh) this._data.resetCache(key);
    return this._data
      .runCached(key, () => this._count(this._endPoints.GetDocumentCountMultiple, { documentsCountList }))
      .pipe(map((count) => ({ statusType, count })));
  }

  /** Yields the server's answer unchanged. */
  getProductNotSignetCount(data: { documentsCountList: DocumentCountDto[] }): Observable<{ count?: number | string }> {
    // The whole list is in the key, so a difference in a single date or filter leads to a separate
    // entry.
    const key = documentKey(`DOCUMENT_COUNT_MULTIPLE_${JSON.stringify(data.documentsCountList)}`);
    return this._data.runCached(key, () => this._request.queryLocked(this._endPoints.GetDocumentCountMultiple, data).pipe(map(readCount)));
  }

  /** The documents that wait for the user's approval, also in a company for which they only approve. */
  getApproveRequirements({ clientId, dateRange, docIdentity }: ApproveRequest): Observable<HistoryListPageableModel> {
    // Needs at least one identity: the first one builds the request model below and labels the
    // resulting list, even when that list holds several types.
    const identities = assertArray(docIdentity);
    const client = clientId ? `_CLIENT_ID=${clientId}` : '';
    const types = identities.map(({ DocType }) => DocType).join(';');
    const key = documentKey(`DOCUMENT_APPROVE_REQUIREMENT${client}_DOC_TYPE=${types}_${dateRange}`);
    // Only the two dates are taken from this request, so the type of the first identity doesn't
    // narrow the search; docTypes names them all.
    const params = new HistoryListPageableRequestModel(identities[0], dateRange).toDto().filter;
    const read = () =>
      this._request
        .getLocked(this._endPoints.GetApproveRequirements, {
          params: { docTypes: types, ...params },
          ...(clientId && { headers: new HttpHeaders({ clientId }) }),
        })
        .pipe(
          map((response) => {
            const groups = assertArray(readAnswer<{ docs?: ApproveGroupDto[] } | null>(response)?.docs);
            // Documents follow the order of the requested identities, not that of the server's
            // groups.
            return identities.flatMap((identity) => this._getWaiting(identity, groups));
          }),
        );
    return this._data
      .runCached(key, read)
      .pipe(map((documents) => toPageableList({ DocIdentity: identities[0], DateRange: dateRange }, { documents })));
  }

  /**
   * Passes the records on as they came, without conversion or caching.
   */
  getDealDraftFromParams(params: PageableRequestDto): Observable<{ dealDraftList: object[] }> {
    return this._readPage(params).pipe(map(({ list }) => ({ dealDraftList: assertArray(list) })));
  }

  private _readPage(params: PageableRequestDto): Observable<PageableAnswerDto> {
    return this._request.queryLocked(this._endPoints.GetPageableDocument, params).pipe(
      map((response) => {
        const answer = readAnswer<PageableAnswerDto | null>(response);
        // A null answer is an error, whereas an answer without a list is just an empty page.
        if (!answer) throw ErrorModel.create('');
        return answer;
      }),
    );
  }

  private _count(url: string, body: object): Observable<number> {
    // The count may come as text: "12" becomes 12, and a missing count becomes 0.
    return this._request.queryLocked(url, body).pipe(map((response) => Number(readCount(response).count ?? 0)));
  }

  /**
   * A group must match in both module and type. Records without a signStatus stay in.
   */
  private _getWaiting({ DocModule, DocType }: DocumentIdentity, groups: ApproveGroupDto[]): DocumentBaseModel[] {
    const records = groups
      .filter(({ docModule, docType }) => docModule === DocModule && docType === DocType)
      .flatMap(({ docs }) => assertArray(docs).map(({ doc }) => doc));
    // Partly signed documents are left out.
    return this._convert(records.filter(({ signStatus }) => signStatus !== 1));
  }
}

function toPageableList(
  { DateRange, DocIdentity }: Pick<HistoryListPageableRequestModel, 'DateRange' | 'DocIdentity'>,
  { documents = [], transactions, page }: PageOfDocuments,
): HistoryListPageableModel {
  const list = new HistoryListPageableModel(DocIdentity, DateRange);
  return Object.assign(list, { Documents: [...documents], Transactions: transactions, Page: page });
}

function chosenOrAll({ account, productAll }: PageableOptions): ProductBaseModel[] {
  // Only null or undefined falls back to all products; an empty array counts as a choice of none.
  return assertArray(account ?? productAll);
}

/** If the documents of a tab can't be counted, it shows no number. */
function readCounts(counts: Observable<DocumentCount>[]): Observable<DocumentCount[]> {
  // Errors are caught per counter, because a single one would otherwise end the whole forkJoin and
  // the lists with it.
  const reads = counts.map((count) => count.pipe(catchError(() => of(undefined))));
  // When one of three counters fails, two results remain, so match them by statusType and not by
  // position. Without counters, forkJoin would complete without a value and the operations would
  // never be emitted; hence the empty array.
  return reads.length ? forkJoin(reads).pipe(map((results) => results.filter((result) => result !== undefined))) : of([]);
}

/** This request reports errors in a format of its own. */
function readCount(response: ResponseModel): { count?: number | string } {
  const answer = readAnswer<{ count?: number | string; StatusCode?: number } | null>(response);
  // The mere presence of StatusCode marks an error, whatever its value.
  if (!answer || 'StatusCode' in answer) throw new ErrorModel(answer);
  return answer;
}

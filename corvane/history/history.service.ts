import { HttpHeaders } from '@angular/common/http';
import { Injectable, isDevMode } from '@angular/core';
import { catchError, concatMap, delayWhen, forkJoin, from, map, Observable, of, reduce, tap, throwError, timer } from 'rxjs';

import { ResponseModel } from 'corvane/core/http-requests/models/response.model';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { assertArray } from 'corvane/core/utils/array.utils';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import type { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { documentKey } from './data/document-history';
import { DocumentPages } from './data/document-pages';
import { HistoryFilterDto, SavedFiltersDto } from './data/history-filter.dto';
import type { HistoryListModel } from './data/history-list.model';
import { concatHistory, concatStatement } from './data/merge-pieces';
import { OperationListModel } from './data/operation-list.model';
import { StatementRequestModel } from './data/statement-request.model';
import type { StatementDto } from './data/statement.dto';
import { StatementModel } from './data/statement.model';
import { HistoryModuleOptions } from './options/history-module.options';
import { joinCompanyKeys, nameCompanies } from './statements/name-companies';

export interface OperationsOptions {
  /** Without accounts no statements are read. */
  account?: ProductBaseModel | ProductBaseModel[];
  docIdentity: DocumentIdentity | DocumentIdentity[];
  dateRange: DateRangeModel;
  /** Statements that can't be read count as empty. */
  catchErrors?: boolean;
  productAll: ProductBaseModel[];
  /** The statements also contain the balance of each day. */
  getBalancesByDay?: boolean;
  refresh?: boolean;
}

/** The answers for one part of a period. */
interface Piece {
  statements: StatementModel[];
  lists: HistoryListModel[];
}

/** The name under which the server saves the filter of the operations. */
const savedFilterName = 'historyList';
/** Parsing an answer with more lines blocks the page noticeably. */
const manyLines = 2500;

/** Reads the company's documents and the operations on its accounts, and reports when they have changed. */
@Injectable({ providedIn: 'root' })
export class HistoryService extends DocumentPages {
  /**
   * The documents and statements of a period as one list. `refresh` only reads the documents anew; `options.refresh` also
   * the statements.
   */
  getDocumentWithStatements(options: OperationsOptions, refresh = false): Observable<OperationListModel> {
    const { PeriodQueuing, PeriodSplit } = HistoryModuleOptions.Instance.Basic;
    if (PeriodSplit) {
      return PeriodQueuing ? this.getDocumentWithStatementsSplitPeriodQueuing(options) : this.getDocumentWithStatementsSplitPeriod(options);
    }
    return this._readPiece(options, options.dateRange, options.refresh, refresh || options.refresh).pipe(
      map((piece) => toOperations(options, [piece])),
    );
  }

  /** Reads all parts of the period at the same time. */
  getDocumentWithStatementsSplitPeriod(options: OperationsOptions): Observable<OperationListModel> {
    const pieces = splitPeriod(options).map((range) => this._readPiece(options, range, options.refresh));
    return forkJoin(pieces).pipe(
      map((read) => toOperations(options, read)),
      tap(() => tellDeveloper('История прочитана')),
    );
  }

  /** Reads one part after the other: slower, but with only one request at a time. */
  getDocumentWithStatementsSplitPeriodQueuing(options: OperationsOptions): Observable<OperationListModel> {
    return from(splitPeriod(options)).pipe(
      concatMap((range, index) => {
        tellDeveloper(`История, часть ${index + 1}`);
        return this._readPiece(options, range);
      }),
      reduce<Piece, Piece[]>((read, piece) => [...read, piece], []),
      map((read) => toOperations(options, read)),
      tap(() => tellDeveloper('История прочитана')),
    );
  }

  /** Yields a statement for each product that has one. */
  getStatementsForProducts(
    products: ProductBaseModel[],
    dateRange: DateRangeModel,
    catchErrors = false,
    refresh = false,
    params?: { only_stmnt?: number },
    _reserved?: undefined,
    getBalancesByDay = false,
  ): Observable<StatementModel[]> {
    if (!products.length) return of([]);
    const request = new StatementRequestModel({
      AccountId: products.map(({ Id }) => Id),
      DateRange: dateRange,
      OnlyStmnt: params?.only_stmnt,
      WithBalances: getBalancesByDay,
    });
    // Also dropped with the accounts' statements, as money can move without a document.
    const key = documentKey(
      `STATEMENTS_${request.getToken()}_${params?.only_stmnt ?? ''}_${getBalancesByDay}`,
      ProductService.ACCOUNT_STATEMENTS,
    );
    if (refresh) this._data.resetCache(key);
    const read = () =>
      this._request
        .getLocked(this._endPoints.GetStatements, { params: request.getParamsCorporate(), ...nameCompanies(joinCompanyKeys(products)) })
        .pipe(
          map(({ Data }) => unwrapResponse<StatementDto>(Data)),
          // Parsing a long answer has blocked the page, so it may react to the user before the lines are converted.
          delayWhen((records) => (records.some(({ lines }) => (lines?.length ?? 0) > manyLines) ? timer(0) : of(0))),
        );
    return this._data.runCached(key, read).pipe(
      map((records) =>
        records.flatMap((record) => {
          const product = products.find(({ Id }) => Id === String(record.acc_id));
          if (!product) return [];
          const statement = new StatementModel(dateRange, product);
          statement.fromDto(record);
          return statement;
        }),
      ),
      catchError((failure) => (catchErrors ? of([]) : throwError(() => failure))),
    );
  }

  /** The bank's limits for the periods of statements. Only the subclass reads them. */
  getStatementSetup(): Observable<unknown> {
    return of(true);
  }

  /** Checks the file's address before the download, if the bank's options say so. */
  checkStatementBeforeDownload(url: string, clientId?: string): Observable<ResponseModel> {
    if (!HistoryModuleOptions.Instance.Basic.CheckStatementBeforeDownload) return of(Object.assign(new ResponseModel(), { Data: {} }));
    return this._request.get(url, { responseType: 'text', ...(clientId && { headers: new HttpHeaders({ clientId }) }) });
  }

  /** The filter that the user has saved; `undefined` if there is none. */
  getHistoryFilterValues(): Observable<HistoryFilterDto | undefined> {
    return this._request.getLocked(this._endPoints.GetFiltersBack).pipe(
      map((response) => {
        const filters = assertArray(readAnswer<SavedFiltersDto | null>(response)?.filterOperationDocument);
        return filters.find(({ filterName }) => filterName === savedFilterName);
      }),
    );
  }

  setHistoryFilterValues(filters: HistoryFilterDto): Observable<boolean> {
    return this._request.post(this._endPoints.SetFiltersBack, { ...filters, filterName: savedFilterName }).pipe(
      map((response) => {
        readAnswer(response);
        this._modals.showSuccess('Фильтры успешно сохранены!');
        return true;
      }),
      catchError(() => of(false)),
    );
  }

  /** The statuses by which documents of these types can be filtered. */
  getFilterDocumentStatuses(docParams: DocumentIdentity[]): Observable<unknown> {
    const types = docParams.map(({ DocModule, DocType }) => ({ docModule: DocModule, docType: DocType }));
    return this._request
      .post(this._endPoints.GetFilterDocumentStatuses, types)
      .pipe(map((response) => readAnswer<{ filterStatusVelmora?: unknown } | null>(response)?.filterStatusVelmora));
  }

  private _readPiece(
    { account, catchErrors, docIdentity, getBalancesByDay }: OperationsOptions,
    range: DateRangeModel,
    refresh = false,
    refreshDocuments = refresh,
  ): Observable<Piece> {
    const products = assertArray(account);
    return forkJoin({
      statements: this.getStatementsForProducts(products, range, catchErrors, refresh, undefined, undefined, getBalancesByDay),
      lists: this.getDocumentListForIdenties(assertArray(docIdentity), range, false, refreshDocuments),
    });
  }
}

function splitPeriod({ dateRange }: OperationsOptions): DateRangeModel[] {
  const pieces = dateRange.splitDateRange(HistoryModuleOptions.Instance.Basic.PeriodOfDays);
  tellDeveloper(`История в частях: ${pieces.length}`);
  return pieces;
}

function tellDeveloper(text: string): void {
  if (isDevMode()) console.debug(text);
}

function toOperations({ account, dateRange, productAll }: OperationsOptions, pieces: Piece[]): OperationListModel {
  const statements = pieces.reduce<StatementModel[]>((known, piece) => concatStatement(known, piece.statements), []);
  const lists = pieces.reduce<HistoryListModel[]>((known, piece) => concatHistory(known, piece.lists), []);
  for (const statement of statements) statement.DateRange = dateRange;
  const operations = new OperationListModel(dateRange);
  operations.setItems(lists, statements, assertArray(account), productAll);
  return operations;
}

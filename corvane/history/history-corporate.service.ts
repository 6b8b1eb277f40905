/*
 * Reads statements and single statement lines for a company, and yields the addresses of printed
 * statements. Whole statements come through the inherited `getStatementsForProducts`; single lines
 * come through one private request, whose answer becomes either a transaction or a document.
 * Printing asks for the statement ids first and then picks the address by the kind of product and
 * the format. Missing statements aren't raised as errors: a stream completes empty, yields
 * undefined or yields a result with an `error` text.
 */
import { Injectable } from '@angular/core';
import { defaultIfEmpty, EMPTY, map, Observable, of, Subscriber, switchMap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { ISecurityStorageService } from 'corvane/core/platform/security-storage.service';
import { DataService } from 'corvane/core/storage/data.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ProductService } from 'corvane/products/core/product.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { StatementRequestModel } from './data/statement-request.model';
import type { StatementModel } from './data/statement.model';
import type { SingleLineDto } from './data/transaction.dto';
import { TransactionModel } from './data/transaction.model';
import { HistoryService } from './history.service';
import type { HistoryPrintModel, PrintStatementResult } from './statements/history-print.model';
import { PrintMods, PrintStatementsTypeEnum, PrintTypes, SignFormats } from './statements/print-types';
import { createCardStatementUrls, createStatementUrl } from './statements/statement-addresses';
import type { StatementSettingDto } from './statements/statement-setting.dto';

export type { StatementSettingDto } from './statements/statement-setting.dto';

const noStatement = 'За указанный период сформировать выписку невозможно. Возможно, выбранный счет еще не был открыт.';

/** The history of a company, which can also read single lines of statements. In the cabinet this class is provided as `HistoryService`. */
@Injectable({ providedIn: 'root' })
export class HistoryCorporateService extends HistoryService {
  /** A bank can replace the common error text with this one. */
  protected _possibleStatementErrorText?: string;

  constructor(
    request: AuthorizedRequestService,
    documents: DocumentService,
    data: DataService,
    protected readonly productService: ProductService,
    protected readonly globalEventService: GlobalEventService,
    protected readonly modalService: IModalService,
    protected readonly secureStorage: ISecurityStorageService,
    user: UserCorporateService,
  ) {
    super(request, documents, data, user, modalService);
  }

  /** Completes without a value when the company has no such product, or when it has no operations in the period. */
  getStatements(accountId: DocumentId, _isAccountNumber: boolean, period: DateRangeModel): Observable<StatementModel> {
    return this.productService.getProductListSeparately().pipe(
      switchMap(({ AllProducts }) => {
        // `accountId` becomes text for the strict comparison, so a numeric 15 finds the product
        // with the id '15'.
        const product = AllProducts.find(({ Id }) => Id === String(accountId));
        return product ? this.getStatementsForProducts([product], period) : EMPTY;
      }),
      switchMap(([statement]) => (statement ? of(statement) : EMPTY)),
    );
  }

  /**
   * Searches the account's whole statement for the period. An unknown account, a period without a
   * statement and an id that isn't in the statement all give undefined, because `defaultIfEmpty`
   * supplies a value when `getStatements` completes without one. Failed requests still fail.
   */
  getStatementsById(transactionId: DocumentId, accountId: DocumentId, period: DateRangeModel): Observable<TransactionModel | undefined> {
    return this.getStatements(accountId, false, period).pipe(
      map(({ Transactions }) => Transactions.find(({ Id }) => String(Id) === String(transactionId))),
      defaultIfEmpty(undefined),
    );
  }

  getStatementLineById(lineId: DocumentId): Observable<TransactionModel> {
    return this._readLine<SingleLineDto>(lineId).pipe(
      map((dto) => {
        const transaction = new TransactionModel();
        transaction.fromSingleLine(dto);
        return transaction;
      }),
    );
  }

  /** A payment back to the payer of the statement line, filled in by the bank. */
  getStatementDocumentById<T extends DocumentBaseModel = DocumentBaseModel>(lineId: DocumentId): Observable<T> {
    // The cast only informs the type checker. Nothing verifies `T` at run time, so the caller must
    // know which kind of document to expect.
    return this._readLine<DocumentBaseDto>(lineId).pipe(map((dto) => this._documents.createDocumentFromDto(dto) as T));
  }

  override getStatementSetup(): Observable<StatementSettingDto[]> {
    const read = () =>
      this._request.getLocked(this._endPoints.GetStatementSetup).pipe(map(({ Data }) => unwrapResponse<StatementSettingDto>(Data)));
    // The answer of the base class decides whether the settings are requested. If it is false, the
    // result is an empty list and `read` isn't called.
    return super.getStatementSetup().pipe(switchMap((isLimited) => (isLimited ? read() : of([]))));
  }

  /**
   * Yields the address of the file, which the caller then downloads. For every format the heads of the statements are read first: an
   * account that wasn't open yet has none.
   */
  printStatements(model: HistoryPrintModel): Observable<PrintStatementResult> {
    // The outer Observable exists to pass its own `subscriber` to the check for statements, which
    // can then answer with an error result in place of an address. In that case the subscriber has
    // already completed, so the completion of the empty inner stream has no further effect.
    return new Observable((subscriber) =>
      this.handlerStatementsForProducts(subscriber, model)
        .pipe(map((ids) => ({ url: this._createUrl(model, ids) })))
        .subscribe(subscriber),
    );
  }

  /** The ids of the statements. If there are none, `subscriber` gets the reason, and the returned stream completes without a value. */
  handlerStatementsForProducts(
    subscriber: Subscriber<PrintStatementResult>,
    { DateRange, Products }: HistoryPrintModel,
  ): Observable<string[]> {
    // Only the number of statements and their ids are used from this answer.
    return this.getStatementsForProducts(Products, DateRange, false, false, { only_stmnt: 1 }).pipe(
      switchMap((statements) => {
        if (statements.length) return of(statements.map(({ Id }) => Id));
        this.throwStatementDoesNotExist(subscriber);
        return EMPTY;
      }),
    );
  }

  throwStatementDoesNotExist(subscriber: Subscriber<PrintStatementResult>): void {
    // The reason is sent as an ordinary value, so callers must look at `error` in the result;
    // their error callback doesn't run. It has to come before `complete`, after which values are
    // dropped.
    subscriber.next({ error: this._possibleStatementErrorText || noStatement });
    subscriber.complete();
  }

  createUrlForPrintStatements(ids: string[], type: PrintTypes, mode: PrintMods, isSigned = false, signFormat?: SignFormats): string {
    return createStatementUrl(ids, type, mode, isSigned, signFormat);
  }

  /**
   * `OneCV2` has an endpoint of its own, while `OneC` and `OneCV1` share the other one and pass
   * `true` for the parameters. For any other type the result is an empty string, which callers
   * must expect.
   */
  createUrlForPrintStatementsOneC(productIds: string[], period: DateRangeModel, type: PrintTypes): string {
    const { GetStatementsOnline1C, GetStatementsOnline1CV2 } = this._endPoints;
    const request = new StatementRequestModel({ AccountId: productIds, DateRange: period });
    if (type === PrintTypes.OneCV2) return GetStatementsOnline1CV2 + request.getUrlParams();
    return type === PrintTypes.OneC || type === PrintTypes.OneCV1 ? GetStatementsOnline1C + request.getUrlParams(true) : '';
  }

  getStatementOneCV({ DateRange, Products }: HistoryPrintModel, endPoint: string): string {
    return endPoint + new StatementRequestModel({ AccountId: Products.map(({ Id }) => Id), DateRange }).getUrlParams(true);
  }

  getStatementForCard(model: HistoryPrintModel): string[] {
    return createCardStatementUrls(model);
  }

  /**
   * The order of the checks matters. Any type but `AccNumbers` gets card addresses, possibly
   * several, whatever its print type: a card with `OneC` never reaches the second check. For
   * accounts, `OneC` builds the request from the product ids and the period. Only the last case
   * uses `ids`, the statement ids that were read before.
   */
  private _createUrl(model: HistoryPrintModel, ids: string[]): string | string[] {
    if (model.Type !== PrintStatementsTypeEnum.AccNumbers) return this.getStatementForCard(model);
    if (model.PrintType === PrintTypes.OneC) return this.getStatementOneCV(model, this._endPoints.GetStatementsOnline1C);
    return this.createUrlForPrintStatements(ids, model.PrintType, model.PrintMode, model.Sign, model.SignFormat);
  }

  /**
   * Shared by both methods for single lines, which send the same request and differ only in the
   * shape they expect. `T` names that shape without checking it.
   */
  private _readLine<T>(lineId: DocumentId): Observable<T> {
    return this._request
      .getLocked(this._endPoints.GetPlatPorStatementById, { params: { stm_line_id: lineId } })
      .pipe(map((response) => readAnswer<T>(response)));
  }
}

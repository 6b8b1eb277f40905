import { Injectable } from '@angular/core';
import { defaultIfEmpty, EMPTY, map, Observable, of, switchMap } from 'rxjs';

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
import type { StatementModel } from './data/statement.model';
import type { SingleLineDto } from './data/transaction.dto';
import { TransactionModel } from './data/transaction.model';
import { HistoryService } from './history.service';

/** What the bank says of its statements, such as how many days one may hold. */
export interface StatementSettingDto {
  name: string;
  value: string[];
}

/** The history of a company: it also knows the lines of its statements one by one. The cabinet's `HistoryService` is this one. */
@Injectable({ providedIn: 'root' })
export class HistoryCorporateService extends HistoryService {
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

  /** Ends without a value when the company has no such product, or nothing happened on it. */
  getStatements(accountId: DocumentId, _isAccountNumber: boolean, period: DateRangeModel): Observable<StatementModel> {
    return this.productService.getProductListSeparately().pipe(
      switchMap(({ AllProducts }) => {
        const product = AllProducts.find(({ Id }) => Id === String(accountId));
        return product ? this.getStatementsForProducts([product], period) : EMPTY;
      }),
      switchMap(([statement]) => (statement ? of(statement) : EMPTY)),
    );
  }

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

  /** The payment that answers the line, as the bank fills it in. */
  getStatementDocumentById<T extends DocumentBaseModel = DocumentBaseModel>(lineId: DocumentId): Observable<T> {
    return this._readLine<DocumentBaseDto>(lineId).pipe(map((dto) => this._documents.createDocumentFromDto(dto) as T));
  }

  override getStatementSetup(): Observable<StatementSettingDto[]> {
    const read = () =>
      this._request.getLocked(this._endPoints.GetStatementSetup).pipe(map(({ Data }) => unwrapResponse<StatementSettingDto>(Data)));
    return super.getStatementSetup().pipe(switchMap((isLimited) => (isLimited ? read() : of([]))));
  }

  private _readLine<T>(lineId: DocumentId): Observable<T> {
    return this._request
      .getLocked(this._endPoints.GetPlatPorStatementById, { params: { stm_line_id: lineId } })
      .pipe(map((response) => readAnswer<T>(response)));
  }
}

/*
 * Talks to the bank's endpoints for ordered statements: it reads pages of them, places orders,
 * builds the address of a file and asks for a file to be emailed. Both lists go through one
 * private method, which first gets the keys of the companies and then turns each item of the
 * answer into a model. New orders go through a shared `NamedWrites`, which supplies the headers
 * for the request.
 */
import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { map, Observable, switchMap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer, readFields } from 'corvane/core/http-requests/read-answer';
import { hasNextPage } from 'corvane/core/lists/day-list';
import type { PageAnswer, PageRequest } from 'corvane/core/lists/paged-list';
import type { DateRangeModel } from 'corvane/core/models/date-range.model';
import { assertArray } from 'corvane/core/utils/array.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { nameCompanies } from 'corvane/history/statements/name-companies';
import {
  AccountStatementDto,
  HistoryAccountStatementsItemModel,
  RequestedStatementStatus,
} from 'corvane/statement/account-numbers/history-account-statements-item.model';
import { SelfInkassOperation, SelfInkassOperationDto } from 'corvane/statement/self-collection/self-inkass-operation.model';
import { StatementCompaniesService } from 'corvane/statement/statement-companies.service';
import { StatementEndPoints } from 'corvane/statement/statement.end-points';

export interface RequestedStatementsFilter {
  period: DateRangeModel;
  /** If empty, statements of any status. */
  statuses: RequestedStatementStatus[];
  accountId?: string;
}

/** A page of a list; `total` counts the pages. An empty page may come without items, and one with a single item without a list. */
export interface PageDto<T> {
  items?: T | T[];
  page: { number: number; size: number; total: number };
}

/** Statements by account numbers, which the user orders and the bank prepares. */
@Injectable({ providedIn: 'root' })
export class HistoryPrintAccountNumbersService {
  /**
   * One instance for the whole service, so all orders pass through the same `NamedWrites`.
   */
  private readonly _writes = new NamedWrites();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _companies: StatementCompaniesService,
  ) {}

  /**
   * The period is always sent. A status or account filter that is empty is left out of the
   * parameters altogether: with no statuses the length is 0, and spreading 0 adds no field, while
   * two statuses are joined by a comma into one parameter.
   */
  getList(filter: RequestedStatementsFilter, page: PageRequest): Observable<PageAnswer<HistoryAccountStatementsItemModel>> {
    const params = {
      ...page,
      date_from: formatDateOnlyString(filter.period.From),
      date_to: formatDateOnlyString(filter.period.To),
      ...(filter.statuses.length && { statuses: filter.statuses.join(',') }),
      ...(filter.accountId && { account_id: filter.accountId }),
    };
    // The arrow function hands on the item alone, so the index that `Array.map` also passes
    // doesn't reach `fromDto`.
    return this._readPage<AccountStatementDto, HistoryAccountStatementsItemModel>(StatementEndPoints.Requests, params, (dto) =>
      HistoryAccountStatementsItemModel.fromDto(dto),
    );
  }

  /** Yields the id of the order. */
  create(statement: HistoryAccountStatementsItemModel): Observable<string> {
    // Built once, outside `send`, so the body given to `_writes.run` and the body that is posted
    // are the same object.
    const dto = statement.toDto();
    // `HttpHeaders` is immutable and `set` returns a copy, so the result has to be used. The
    // headers that `run` supplies are kept in both cases, and the company is added only if the
    // statement names one.
    const send = (headers: HttpHeaders) =>
      this._request.post(StatementEndPoints.Requests, dto, {
        headers: statement.clientId ? headers.set('clientId', statement.clientId) : headers,
      });
    return this._writes.run(dto, send).pipe(map((response) => readAnswer<{ id: string }>(response).id));
  }

  /**
   * Makes no request itself. The id is encoded so that a character such as `&` can't end the
   * parameter early.
   */
  getFileUrl(id: string): string {
    return `${StatementEndPoints.RequestFile}?id=${encodeURIComponent(id)}`;
  }

  /** Without `emails` the bank uses the user's own address. */
  sendToEmail(id: string, emails?: string[], clientId?: string): Observable<unknown> {
    return this._request.post(StatementEndPoints.RequestEmail, { id, emails }, nameCompanies(clientId)).pipe(map(readAnswer));
  }

  /** Cash payments into the company's own account whose purpose can still be changed. */
  getSelfInkassOperations(page: PageRequest): Observable<PageAnswer<SelfInkassOperation>> {
    return this._readPage<SelfInkassOperationDto, SelfInkassOperation>(StatementEndPoints.SelfCollection, { ...page }, (dto) =>
      SelfInkassOperation.fromDto(dto),
    );
  }

  /**
   * If the keys are emitted again while a page is loading, `switchMap` drops that request and asks
   * with the new keys.
   */
  private _readPage<TDto, T>(url: string, params: object, toModel: (dto: TDto) => T): Observable<PageAnswer<T>> {
    return this._companies.getKeys().pipe(
      switchMap((keys) => this._request.getLocked(url, { params, ...nameCompanies(keys) })),
      map((response) => {
        const { items, page } = readFields<PageDto<TDto>>(response);
        // `items` may be missing or a single object, so it goes through `assertArray` before it is
        // mapped.
        return { items: assertArray<TDto>(items).map(toModel), hasMore: hasNextPage(page) };
      }),
    );
  }
}

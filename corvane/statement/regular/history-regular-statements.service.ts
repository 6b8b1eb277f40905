/*
 * Reads regular statements and their sending times from the server and sends the claims. The list
 * and the single statement share one request, _read, which first obtains the company keys and then
 * asks for the data on behalf of those companies. A saved claim gets its id from the answer and is
 * reported to the history. save doesn't emit changed$ itself, so the list is read again only when
 * a caller emits it.
 */
import { Injectable } from '@angular/core';
import { map, Observable, Subject, switchMap } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { readAnswer, readFields } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { hasNextPage } from 'corvane/core/lists/day-list';
import type { PageAnswer, PageRequest } from 'corvane/core/lists/paged-list';
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentService } from 'corvane/document/document.service';
import { HistoryService } from 'corvane/history/history.service';
import { nameCompanies } from 'corvane/history/statements/name-companies';
import type { PageDto } from 'corvane/statement/requested/history-print-account-numbers.service';
import { StatementCompaniesService } from 'corvane/statement/statement-companies.service';
import { StatementEndPoints } from 'corvane/statement/statement.end-points';
import { HistoryRegularStatementModel, RegularStatementDto } from './history-regular-statement.model';
import type { TimeIntervalDto } from './history-regular-statement-form-modal.view-model';

/** The statements that the bank sends regularly by e-mail. */
@Injectable({ providedIn: 'root' })
export class HistoryRegularStatementsService {
  /** Emits after a claim, when the list of regular statements must be read again. */
  readonly changed$ = new Subject<void>();

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _companies: StatementCompaniesService,
    private readonly _documents: DocumentService,
    private readonly _history: HistoryService,
  ) {}

  getList(page: PageRequest): Observable<PageAnswer<HistoryRegularStatementModel>> {
    return this._read({ ...page }).pipe(
      map(({ items, page: info }) => ({ items: items.map((dto) => new HistoryRegularStatementModel(dto)), hasMore: hasNextPage(info) })),
    );
  }

  /**
   * Uses the same request as the list, narrowed by id, and takes the first item. An empty answer
   * becomes an error of the observable, so subscribers never receive an undefined statement.
   */
  getById(id: string): Observable<HistoryRegularStatementModel> {
    return this._read({ id }).pipe(
      map(({ items: [dto] }) => {
        if (!dto) throw ErrorModel.create('Регулярная выписка не найдена');
        return new HistoryRegularStatementModel(dto);
      }),
    );
  }

  getTimeIntervals(): Observable<TimeIntervalDto[]> {
    return this._request.getLocked(StatementEndPoints.RegularTimes).pipe(map(({ Data }) => unwrapResponse<TimeIntervalDto>(Data)));
  }

  /** When the request is repeated after a lost answer, the same `clientUuid` keeps the bank from making a second claim. */
  save(claim: HistoryRegularStatementModel, clientUuid: string): Observable<DocumentIdentity> {
    // The address of the request follows from the claim's document type.
    const url = this._documents.getDocTypeString(claim.DocType);
    // The request is made for claim.clientId, which the form sets only for an account of a company
    // that isn't the user's own. clientUuid is spread in last, next to the claim's data, and has
    // to stay the same when a caller repeats the request.
    return this._request.post(url, { ...claim.toDto(), clientUuid }, nameCompanies(claim.clientId)).pipe(
      map((response) => {
        // Changes the claim that was passed in: it has its id from here on, and both the history
        // and the returned identity are produced after that.
        claim.Id = readAnswer<{ id: string }>(response).id;
        this._history.updateDocument({ id: claim.Id, docType: claim.DocType });
        return claim.toIdentity();
      }),
    );
  }

  /**
   * switchMap drops a running request if new keys arrive, so an answer for the former companies
   * can't replace the current one. The items are passed through assertArray before callers map
   * over them.
   */
  private _read(params: object): Observable<{ items: RegularStatementDto[]; page?: PageDto<RegularStatementDto>['page'] }> {
    return this._companies.getKeys().pipe(
      switchMap((keys) => this._request.getLocked(StatementEndPoints.Regular, { params, ...nameCompanies(keys) })),
      map((response) => readFields<PageDto<RegularStatementDto>>(response)),
      map(({ items, page }) => ({ items: assertArray<RegularStatementDto>(items), page })),
    );
  }
}

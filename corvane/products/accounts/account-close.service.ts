/*
 * Reads the claims through a personal cache and derives the single-claim search from that same
 * list, so looking up one claim sends no request of its own while the list is cached. The cache
 * entry and the change signal use the same key, `ACCOUNT_CLOSURE`, which is what ties a
 * notification to the stored list.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { findList } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AccountClosureDto, AccountCloseModel } from './models/account-close.model';

/** The company's claims to close accounts. Call `setAccountCloureListChange` after a claim has been made or taken back. */
@Injectable({ providedIn: 'root' })
export class AccountCloseService {
  static readonly ACCOUNT_CLOSURE = 'ACCOUNT_CLOSURE';

  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _data: DataService,
  ) {}

  /**
   * `readAnswer` comes before `findList`, so an answer with an error code fails the stream instead
   * of passing for an empty list.
   */
  getAccClosureDocumentsList(): Observable<AccountCloseModel[]> {
    const params = { doc_module: DocumentModules.rozuvoz, doc_type: DocumentTypes.account_closure };
    return this._data.runCached(
      { type: CacheTypes.Personal, key: AccountCloseService.ACCOUNT_CLOSURE, tags: DataService.DOCUMENT_TAG },
      () =>
        this._request
          .getLocked(`${EndPoints.ClientRestPath}document/fordates`, { params })
          .pipe(map((response) => findList<AccountClosureDto>(readAnswer(response)).map((dto) => new AccountCloseModel(dto)))),
    );
  }

  /** Finds a claim by its own id or by the id of its account. */
  getDocumentById(id: DocumentId): Observable<AccountCloseModel | undefined> {
    // Ids are compared as text because callers may pass a number or a string: for a claim with Id
    // 5 and AccId '12', both 5 and '12' find it. The result is undefined when neither id matches.
    return this.getAccClosureDocumentsList().pipe(
      map((claims) => claims.find(({ AccId, Id }) => [AccId, String(Id)].includes(String(id)))),
    );
  }

  setAccountCloureListChange(): void {
    this._data.dataChange(AccountCloseService.ACCOUNT_CLOSURE);
  }
}

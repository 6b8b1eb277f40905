/*
 * Asks the bank for search results or default offers and reports the user's choice, using one
 * `platform` value that all users of this single instance share.
 */
import { Injectable } from '@angular/core';
import { EMPTY, map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { assertArray } from 'corvane/core/utils/array.utils';
import { MainEndPoints } from '../main.end-points';
import { SearchAnswerDto } from './search.dto';

/** The bank's search for pages of the app. */
@Injectable({ providedIn: 'root' })
export class DboSearchService {
  /**
   * Sent with the next request for items, so `setPlatform` has to be called before it.
   */
  platform = 'WEB';

  constructor(private readonly _request: AuthorizedRequestService) {}

  setPlatform(platform: string): void {
    this.platform = platform;
  }

  /**
   * Without a text the parameter is left out altogether. A null answer stays null, while in any
   * other answer both lists go through `assertArray`.
   */
  getItems(text?: string | null): Observable<SearchAnswerDto | null> {
    const params = { limit: 25, offset: 0, platform: this.platform, ...(text ? { text } : {}) };
    return this._request.get(MainEndPoints.Searching, { params }).pipe(
      map(readAnswer<SearchAnswerDto | null>),
      map((answer) => answer && { ...answer, result: assertArray(answer.result), popular: assertArray(answer.popular) }),
    );
  }

  /** Reports the result that the user has chosen. */
  sendPatch(searchId?: string | null, dataId?: string | null): Observable<unknown> {
    // A recent query may have no `dataId`; then nothing is sent and the stream completes without a
    // value.
    if (!searchId || !dataId) return EMPTY;
    return this._request.patch(`${MainEndPoints.Searching}/${encodeURIComponent(searchId)}`, { dataId }).pipe(map(readAnswer<unknown>));
  }
}

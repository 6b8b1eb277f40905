/*
 * Sends the user's message to the bank. The request goes through NamedWrites, which gets the
 * message and a function that posts it with the headers it is given. The caller receives no data,
 * only completion or an error.
 */
import { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { NamedWrites } from 'corvane/core/http-requests/named-writes';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { FeedbackEndPoints } from './bank-contacts.end-points';

@Injectable({ providedIn: 'root' })
export class FeedbackMessageService {
  private readonly _writes = new NamedWrites();

  constructor(private readonly _request: AuthorizedRequestService) {}

  sendMessage(params: { body: string }): Observable<void> {
    const send = (headers?: HttpHeaders) => this._request.post(FeedbackEndPoints.GetCreateMessageAPIUrl, params, { headers });
    // The result of readAnswer is dropped, but an exception from it still reaches the caller as an
    // error.
    return this._writes.save(params, send).pipe(map((response) => void readAnswer(response)));
  }
}

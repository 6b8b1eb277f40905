import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { FeedbackEndPoints } from './bank-contacts.end-points';

@Injectable({ providedIn: 'root' })
export class FeedbackMessageService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  sendMessage(params: { body: string }): Observable<void> {
    return this._request.post(FeedbackEndPoints.GetCreateMessageAPIUrl, params).pipe(map((response) => void readAnswer(response)));
  }
}

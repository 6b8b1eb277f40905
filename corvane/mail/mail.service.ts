import { Injectable } from '@angular/core';
import { catchError, map, Observable, of, tap } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { companySubject } from 'corvane/core/storage/company-holder';
import { UnreadMailDto, UnreadMailModel } from './unread-mail.model';

/** The letters between the company and the bank. */
@Injectable({ providedIn: 'root' })
export class MailService {
  readonly unreadMail$ = companySubject<UnreadMailModel | null>(null);

  constructor(private readonly _request: AuthorizedRequestService) {}

  getUnreadMessages(): Observable<UnreadMailModel> {
    return this._request.getLocked(`${EndPoints.ClientRestPath}message/unread`).pipe(
      map((response) => new UnreadMailModel(readAnswer<UnreadMailDto>(response))),
      tap((unread) => this.unreadMail$.next(unread)),
      catchError(() => of(new UnreadMailModel())),
    );
  }
}
